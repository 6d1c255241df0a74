#pragma once

#include "engine/scene/Component.h"
#include "menus/missions/Mission.h"

class Image;
class Label;
class StarRatingUIItem;
class Toggle;

/// The button of a mission on the path through them all.
class MissionMapUIItem : public Component
{
public:
    /// Shows a mission. Only an unlocked one can be chosen.
    void SetMapInfo(Mission mission);

    /// Shows it as unlocked, or as locked.
    void SetAvailable(bool isAvailable);

    /// Chooses it.
    void Select();

    DESCRIBE_AFTER(Component, MissionMapUIItem, m_MapNameText, m_BackgroundImage, m_LockedGroup, m_UnlockedGroup,
                   m_ComingSoon, m_MissionRating, m_Toggle, OnMissionToggle)

private:
    void OnMissionToggle(bool isOn);

    Ref<Label> m_MapNameText;
    Ref<Image> m_BackgroundImage;
    Ref<SceneObject> m_LockedGroup;
    Ref<SceneObject> m_UnlockedGroup;
    Ref<SceneObject> m_ComingSoon;
    Ref<StarRatingUIItem> m_MissionRating;
    Ref<Toggle> m_Toggle;

    Mission m_Mission;
};
