#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "net/protocol/MatchEnumerations.h"

/// Makes a switch the choice of a mode.
class GameModeUIItem : public Component
{
public:
    /// The mode that it stands for.
    ::GameMode GameMode() const { return m_GameMode; }

    Event<::GameMode> OnToggleEvent; ///< it was switched on

    DESCRIBE_AFTER(Component, GameModeUIItem, m_GameMode, OnToggleEvent, OnToggle)

private:
    void OnToggle(bool isOn);

    ::GameMode m_GameMode{};
};
