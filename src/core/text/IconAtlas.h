#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/render/Texture.h"

#include <unordered_map>

/// The pictures that code finds by name: items, cards, countries and the like.
class IconAtlas : public MonoSingleton<IconAtlas>
{
public:
    /// The picture whose file has this name, or the default one.
    static Asset<Texture> GetIcon(std::string_view name);

    DESCRIBE_AFTER(MonoSingleton, IconAtlas, m_Icons, m_Folders, m_DefaultIcon)

protected:
    void OnCreate() override;

private:
    std::vector<Asset<Texture>> m_Icons;
    std::vector<std::string> m_Folders; ///< of further pictures, which are loaded when they are asked for
    Asset<Texture> m_DefaultIcon;       ///< also found as `default`

    std::unordered_map<std::string_view, Asset<Texture>> m_Atlas; ///< by the names that the pictures hold
};
