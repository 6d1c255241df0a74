#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/input/Key.h"

#include <glm/vec2.hpp>
#include <map>

/// What a button of the gamepad can do.
enum class GamepadButtonMapping
{
    Shoot,
    Reload,
    Kit,
    SwitchWeapon,
    ToggleMelee,
    ScopeToggle,
    Use,
    Pause,
    Scoreboard,
    Count
};
ENUMERATION(GamepadButtonMapping, Shoot, Reload, Kit, SwitchWeapon, ToggleMelee, ScopeToggle, Use, Pause, Scoreboard,
            Count)

/// Reads the gamepad's sticks, and its buttons as the player has bound them. All that he chooses is kept for the next
/// runs.
class GamepadManager : public MonoSingleton<GamepadManager>
{
public:
    /// Whether there is a gamepad.
    static bool HasGamepadConnected();

    /// The sticks: how much the player wants to walk to the right and ahead, and to look to the right and up.
    glm::vec2 GetMove() const;
    glm::vec2 GetLook() const;

    /// A stick without the small area round its middle.
    static glm::vec2 ApplyRadialDeadZone(glm::vec2 stick, float deadZoneLow);

    /// Whether the button of an action is down, or its axis moved, while the player looks at what it acts on.
    bool IsPressed(GamepadButtonMapping action) const;

    /// The name of what an action is bound to; and that of its axis, which is empty for a button.
    std::string GetButtonName(GamepadButtonMapping action) const;
    std::string GetAxisName(GamepadButtonMapping action) const;

    /// The name of the key that does an action; empty where the keyboard is no gamepad.
    std::string GetKeyName(GamepadButtonMapping action) const;

    /// Bind an action to a button or to an axis. With the check, another action that has it gets this one's old one.
    void SetButton(GamepadButtonMapping action, Key button, bool switchCheck);
    void SetButton(GamepadButtonMapping action, const std::string& axisName, bool switchCheck);

    /// The sensitivities count from 0 to 1.
    float GetLookSensitivity() const { return m_LookSensitivity; }
    float GetMoveSensitivity() const { return m_MoveSensitivity; }
    bool GetInvertLook() const { return m_InvertLook; }
    void SetLookSensitivity(float sensitivity);
    void SetMoveSensitivity(float sensitivity);
    void SetInvertLook(bool isInverted);

    /// Whether the next button that is pressed will be bound, and so does nothing else.
    static inline bool IsBinding = false;

    /// Takes note of where all axes stand, tells whether one has moved since, and forgets them.
    void StartListening();
    bool HasChanged(const std::string& axisName) const;
    void EndListening() { m_InitialValues.clear(); }

    DESCRIBE_AFTER(MonoSingleton, GamepadManager)

private:
    struct Binding
    {
        Key Button{};
        std::string Axis; ///< holds over the button
    };

    void OnCreate() override;
    void OnGUI() override;

    void SwitchUsedKeys(GamepadButtonMapping action, const std::string& buttonName);

    /// Binds an action to the button or axis of this name; any other name leaves it its button.
    void Bind(GamepadButtonMapping action, const std::string& name);
    void SaveButton(GamepadButtonMapping action) const;
    void LoadButton(GamepadButtonMapping action);

    std::map<GamepadButtonMapping, Binding> m_Bindings;
    float m_LookSensitivity = 0.5f;
    float m_MoveSensitivity = 10;
    bool m_InvertLook = false;
    std::map<std::string, float> m_InitialValues; ///< of the axes, by their names
};
