#pragma once

#include "engine/ui/Widget.h"

/// Fades the widgets on and below its object together, and can take them out of reach.
class CanvasGroup : public Widget
{
public:
    /// The opacity, from 0 to 1.
    float Alpha() const { return m_Alpha; }
    void SetAlpha(float alpha);

    /// Whether the controls below can be used.
    bool IsInteractable() const { return m_IsInteractable; }
    void SetInteractable(bool isInteractable) { m_IsInteractable = isInteractable; }

    /// Whether the widgets below take touches; else those go to what lies behind.
    bool IsTouchable() const { return m_IsTouchable; }

    DESCRIBE_AFTER(Widget, CanvasGroup, m_Alpha, m_IsInteractable, m_IsTouchable)

private:
    /// Moves nothing, whatever it changes.
    void OnAnimated() override { Component::OnAnimated(); }

    float m_Alpha = 1;
    bool m_IsInteractable = true;
    bool m_IsTouchable = true;
};
