#pragma once

#include "engine/ui/Selectable.h"

/// Does one thing whenever the player uses it.
class Button : public Selectable
{
public:
    Event<> Click;

    /// Whether a gamepad's cancel button presses it, too.
    bool IsBack() const { return m_IsBack; }

    DESCRIBE_AFTER(Selectable, Button, Click, m_IsBack)

private:
    void OnUse() override { Click(); }

    bool m_IsBack = false;
};
