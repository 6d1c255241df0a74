#pragma once

#include "engine/scene/Component.h"

class AvatarReporterUIItem;
class Label;
class PortraitUIItem;

/// A player in a list, whom a tap asks to become a friend: once, by switching the row's toggle off.
class PlayerUIItem : public Component
{
public:
    /// Shows a player. The local one can't ask himself.
    void Initialize(const std::string& playerId, const std::string& playerName);

    /// Fetches his picture anew.
    void RefreshProfileIcon() const;

    DESCRIBE_AFTER(Component, PlayerUIItem, m_PlayerName, m_Portrait, m_AvatarReporter, m_Sign, OnSelected)

private:
    void OnSelected(bool isSelected);

    Ref<Label> m_PlayerName;
    Ref<PortraitUIItem> m_Portrait;
    Ref<AvatarReporterUIItem> m_AvatarReporter; ///< may be none
    Ref<SceneObject> m_Sign;                    ///< tells whether he was asked
    std::string m_PlayerId;
};
