#pragma once

#include "avatar/input/SwipeDirection.h"
#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/render/Area.h"

#include <glm/gtc/quaternion.hpp>
#include <map>

class Rect;

/// Makes one walk, one look and one trigger of what fingers, gamepad and mouse do. Angles are in degrees.
class InputManager : public MonoSingleton<InputManager>
{
public:
    static constexpr int ORDER = UpdateOrder::PlayerInput;

    /// The seconds of the frame for which the sticks are tuned; they are as fast at every other frame rate.
    static constexpr float USUAL_FRAME = 1.0f / 60;

    /// Where in the world the player wants to walk, and how much.
    glm::vec3 Direction() const;

    /// Where he looks.
    glm::quat Rotation() const;

    /// Whether the match gives the player a say; a change ends all that he was doing.
    bool IsInputEnabled() const { return m_IsInputEnabled; }
    void SetInputEnabled(bool isEnabled);

    /// Whether what he does now is meant for the match: he has a say, and looks at nothing else.
    bool IsListening() const;

    /// Ends all that he was doing.
    void LetGo();

    /// Whether he taps or clicks in this frame, and whether he holds on; a finger that holds on also taps.
    bool HasTap() const;
    bool HasTouchAndHold() const;

    /// Whether the mouse or the space key pulls the trigger, which needs no taps to shoot.
    bool HasClick() const;

    /// Whether the looking finger presses hard.
    bool HasPressureTouch() const;

    /// Whether the left button of the mouse went down, or is down, outside of the ignored areas.
    bool HasMouseClick() const;
    bool HasMousePress() const;

    /// Whether he holds the trigger in any way; and that he holds the one on the screen.
    bool IsShooting() const;
    void SetShooting(bool isShooting) { m_IsShooting = isShooting; }

    /// Make the look finer: while he shoots, and by a factor while he looks through a scope.
    void EnablePrecisionAim(bool isEnabled) { m_PrecisionAiming = isEnabled; }
    void EnableScoping(bool isEnabled, float modifier);

    /// Turns the look and the head at once: so far to the right and so far down, or as high as before.
    void ResetRotation(float hAngle, float vAngle);
    void ResetHorizontalRotation(float hAngle) { ResetRotation(hAngle, -m_Look.y); }

    /// Turns the look quickly to the left or right.
    void QuickLook(SwipeDirection direction);

    /// In first person, lets the look come back to the horizon some seconds after the last input.
    void CheckResetVerticalLook(bool hasInput);

    /// An angle within its limits, after one full turn too many has been taken off it.
    static float ClampAngle(float angle, float min, float max);

    /// What the player has chosen.
    bool TapToShoot() const { return m_TapToShoot; }
    float ScopeSensitivity() const { return m_ScopeSensitivity; }
    float PrecisionSensitivity() const { return m_PrecisionSensitivity; }
    float PrecisionAccelerationAmount() const { return m_PrecisionAccelerationAmount; } ///< from 0 to 100
    bool PressureTouchToggle() const { return m_PressureTouchToggle; }
    float PressureTouchSensitivity() const { return m_PressureTouchSensitivity; }

    /// Change these, and keep them for the next runs.
    void SetTapToShootEnabled(bool isEnabled);
    void SetScopeSensitivity(float sensitivity);
    void SetPrecisionSensitivity(float sensitivity);
    void SetAimAccelerationAmount(float amount);
    void SetPressureTouchToggle(bool isEnabled);
    void SetPressureTouchSensitivity(float sensitivity);

    /// The areas in which a touch or click is none of the player's body, in pixels from the upper left corner.
    const std::map<int32_t, Area>& IgnoredRects() const { return m_IgnoredRects; }
    void AddIgnoreRect(int32_t id, const Area& area) { m_IgnoredRects[id] = area; }
    void AddIgnoreRect(int32_t id, Rect& widget);
    void RemoveIgnoreRect(int32_t id) { m_IgnoredRects.erase(id); }

    /// Whether a place, in pixels from the lower left corner, lies in none of them.
    bool ValidArea(glm::vec2 position) const;

    DESCRIBE_AFTER(MonoSingleton, InputManager)

private:
    friend class InputWindow;

    void OnCreate() override;
    void OnUpdate() override;
    void OnGUI() override;

    bool IsMouseOnBody() const;
    void UpdateMouse();
    void UpdateMove();
    void UpdateLook();
    void Turn(float angle);
    Task StartQuickLook(float amount, SwipeDirection direction);

    bool m_IsInputEnabled = false;
    glm::vec2 m_Look{0}; ///< to the right, and up
    glm::vec3 m_Move{0}; ///< as the player sees it
    glm::vec2 m_MouseDelta{0};
    glm::vec2 m_MouseDeltaSmooth{0};
    double m_ResetVerticalAxis = 0; ///< the game time from which the look may come back
    bool m_IsShooting = false;
    bool m_PrecisionAiming = false;
    bool m_IsScoping = false;
    float m_ScopeSensitivityModifier = 1;
    std::map<int32_t, Area> m_IgnoredRects;

    bool m_TapToShoot = true;
    float m_ScopeSensitivity = 1;
    float m_PrecisionSensitivity = 1;
    float m_PrecisionAccelerationAmount = 0;
    bool m_PressureTouchToggle = false;
    float m_PressureTouchSensitivity = 0.5f;
};
