#pragma once

#include "engine/base/Enumeration.h"
#include "engine/base/Event.h"
#include "engine/render/Colour.h"
#include "engine/ui/TouchTarget.h"

#include <glm/vec2.hpp>

/// How a control shows its state.
enum class ControlLook
{
    Tint,      ///< pressed its graphic lights up, selected it has a frame, and out of use it fades
    Animation, ///< by the parameters `Pressed`, `Selected` and `Disabled` of the animator on its object
    None
};
ENUMERATION(ControlLook, Tint, Animation, None)

/// A control that the player uses by touch or with a gamepad.
class Selectable : public TouchTarget
{
public:
    /// Whether the control itself may be used.
    bool IsInteractable() const { return m_IsInteractable; }
    void SetInteractable(bool isInteractable);

    /// Whether the player can use it now: it may be used and is shown, and no group around it is out of use.
    bool IsUsable() const;

    ControlLook Look() const { return m_Look; }

    Event<> Selected; ///< it became the control that a gamepad acts on

    DESCRIBE_AFTER(TouchTarget, Selectable, m_IsInteractable, m_Look, Selected)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnPress(const Touch& touch) override;
    void OnRelease(const Touch& touch) override;
    void OnSlide(bool isOver) override;
    void OnClick(const Touch& touch) override;

    /// When the player taps it or chooses it with a gamepad.
    virtual void OnUse() {}

    /// When it becomes the selected control, in every frame while it is, and when another one does.
    virtual void OnSelect();
    virtual void WhileSelected() {}
    virtual void OnDeselect();

    /// Whether it uses a gamepad's step itself, instead of letting it go to the next control.
    virtual bool TakeStep(glm::ivec2) { return false; }

private:
    friend class EventSystem;

    /// Uses it with a gamepad.
    void Submit();

    /// Brings its look up to date.
    void ShowState();
    void Animate(bool isPressed, bool isSelected) const;

    /// Lights the graphic up, from 0 to 1.
    void LightUp(float strength);
    Task FadeLight();

    bool m_IsInteractable = true;
    ControlLook m_Look = ControlLook::Tint;
    bool m_IsFaded = false;
    float m_Light = 0;
    TaskHandle m_Fading; ///< of the light
    Colour m_OwnTint;    ///< the graphic's, without the light
    Colour m_ShownTint;  ///< with it; the graphic has another one once game code has changed it
};
