#include "core/text/IconAtlas.h"

#include "core/util/ExtensionsCollection.h"
#include "engine/scene/ComponentClass.h"

void IconAtlas::OnCreate()
{
    MonoSingleton::OnCreate();
    m_Atlas["default"] = m_DefaultIcon;
    for (const auto& icon : m_Icons)
    {
        const std::string_view path = icon->Name;
        const auto name = path.substr(path.rfind('/') + 1);
        if (!m_Atlas.emplace(name, icon).second)
            Log::Error("There already is an icon with the name of " + icon->Name, this);
    }
}

Asset<Texture> IconAtlas::GetIcon(std::string_view name)
{
    const auto atlas = Instance();
    return ExtensionsCollection::GetValueOrDefault(atlas->m_Atlas, name, atlas->m_DefaultIcon);
}

COMPONENT(IconAtlas)
