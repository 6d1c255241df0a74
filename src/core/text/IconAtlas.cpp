/*
 * Fills a table of icons by file name when the component is created; a lookup then tries that
 * table, each folder in order and finally the default icon.
 */
#include "core/text/IconAtlas.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Resources.h"

void IconAtlas::OnCreate()
{
    MonoSingleton::OnCreate();
    m_Atlas["default"] = m_DefaultIcon;
    for (const auto& icon : m_Icons)
    {
        const std::string_view path = icon->Name;
        // Without a slash rfind gives npos, and adding 1 wraps to 0, so the whole path is the
        // name.
        const auto name = path.substr(path.rfind('/') + 1);
        if (!m_Atlas.emplace(name, icon).second)
            Log::Error("There already is an icon with the name of " + icon->Name, this);
    }
}

Asset<Texture> IconAtlas::GetIcon(std::string_view name)
{
    const auto atlas = Instance();
    if (const auto listed = atlas->m_Atlas.find(name); listed != atlas->m_Atlas.end())
        return listed->second;
    for (const auto& folder : atlas->m_Folders)
        if (const auto icon = Resources::Load<Texture>(folder + "/" + std::string(name)))
            return icon;
    return atlas->m_DefaultIcon;
}

COMPONENT(IconAtlas)
