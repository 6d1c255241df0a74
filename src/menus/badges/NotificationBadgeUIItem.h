#pragma once

#include "engine/scene/Component.h"
#include "ui/events/UIGroup.h"

class Label;

/// When a marker looks whether it should light up.
enum class BadgeUpdateType
{
    None,         ///< when it is shown
    AutoUpdate,   ///< also once a second
    ActivateOnly, ///< the same, but it stays lit while it is shown
    Manual        ///< once a second, and it uses no badge up
};
ENUMERATION(BadgeUpdateType, None, AutoUpdate, ActivateOnly, Manual)

/// The small mark that tells the player where there is something new. On the friends' page of the dock it counts the
/// messages that he hasn't read.
class NotificationBadgeUIItem : public Component
{
public:
    using UpdateType = BadgeUpdateType;

    std::string BadgeId; ///< what it stands for; empty for all that has its tag

    /// Lets it stand for something in a part of the menus.
    void Setup(std::string id, UITag tag);

    /// Leaves it to its owner to remove the badge.
    void SetToManual();

    /// Lets it wait for its badge, and then stay lit.
    void WaitActivation() { m_AutoUpdate = UpdateType::ActivateOnly; }

    /// Lights up if there is a badge for it, and else goes dark. Unless it only checks, that uses the badge up.
    void StatusCheck(bool checkOnly);

    /// Lights up, or goes dark.
    void Activate();
    void Deactivate();

    /// Whether it answers to the badges with a tag.
    bool HasTag(UITag tag) const;

    DESCRIBE_AFTER(Component, NotificationBadgeUIItem, m_BadgeIndicator, m_Count, BadgeId, m_TargetTag, m_AutoUpdate,
                   OnToggled)

private:
    void OnEnable() override;
    void OnUpdate() override;

    void OnToggled(bool isOn);
    bool HasBadge(bool checkOnly);
    int32_t CountMessages() const;

    Ref<SceneObject> m_BadgeIndicator;
    Ref<Label> m_Count;
    UITag m_TargetTag{}; ///< None for the tags of the view around it
    UpdateType m_AutoUpdate{};

    float m_TimeTilUpdate = 0; ///< in seconds
};
