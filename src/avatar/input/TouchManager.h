#pragma once

#include "avatar/input/TouchLook.h"
#include "avatar/input/TouchMove.h"
#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"

#include <glm/vec3.hpp>

/// Lets the player walk with a finger on the left half of the screen, and look with one on the right.
class TouchManager : public MonoSingleton<TouchManager>
{
public:
    static constexpr int ORDER = UpdateOrder::Touches;

    TouchLook LookControl;
    TouchMove MoveControl;
    glm::vec2 WishLook{0}; ///< degrees to the right and up, in this frame
    glm::vec3 WishMove{0}; ///< as the player sees it

    /// Lays the zones over a screen of this size, and forgets their fingers.
    void RecalcTouchBoundaries(glm::vec2 screenSize);

    /// Ends all that the fingers were doing.
    void Reset();

    /// How fast the player wants to turn, from 0 to 1; it is kept for the next runs.
    float GetUserLookSensitivity() const;
    void SetUserLookSensitivity(float normalizedValue);

    /// How many degrees a pixel of this device is worth, and taking that on for the look.
    static float GetiOSDevicePPI();
    void SetDeviceLookSensitivity() { m_DeviceLookSensitivity = GetiOSDevicePPI(); }

    DESCRIBE_AFTER(MonoSingleton, TouchManager)

private:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnGUI() override;

    void UpdateLook();
    void UpdateMove();
    static void UpdateTouchController(TouchBaseControl& control, const TouchBaseControl& other);

    glm::vec2 m_ScreenSize{0};
    float m_HalfScreenWidth = 0;
    float m_UserLookSensitivity = 1;
    float m_DeviceLookSensitivity = 1;
};
