#pragma once

#include "engine/scene/Component.h"
#include "web/records/Maps.h"

class Image;
class Label;
class Toggle;

/// The choice of a map for the match of a party.
class CreateGameMapUIItem : public Component
{
public:
    /// Offers a map, or with null any. One that is only announced can't be chosen.
    void SetMapInfo(std::shared_ptr<const Models::Map> map);

    /// What it offers, and how far that map is; null and empty for any.
    const std::shared_ptr<const Models::Map>& MapData() const { return m_Map; }
    std::string Status() const { return m_Map ? m_Map->Status.value_or("") : ""; }

    /// Whether it is chosen.
    bool IsSelected() const;

    /// Chooses it.
    void PreEnable();

    DESCRIBE_AFTER(Component, CreateGameMapUIItem, m_MapNameText, m_BackgroundImage, m_ComingSoon, m_Toggler)

private:
    Ref<Label> m_MapNameText;
    Ref<Image> m_BackgroundImage;
    Ref<SceneObject> m_ComingSoon;
    Ref<Toggle> m_Toggler;

    std::shared_ptr<const Models::Map> m_Map;
};
