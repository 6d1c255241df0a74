#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

#include <functional>
#include <glm/vec2.hpp>
#include <string>

class Label;
class Template;

/// A number that counts to its new value, while the difference rises from it.
class TimedCounterUIItem : public Component
{
public:
    /// Counts from one value to another, then calls back. It gives up what it still counts.
    void Setup(int valueFrom, int valueTo, std::function<void()> onCountdownDone = {});

    DESCRIBE_AFTER(Component, TimedCounterUIItem, m_TextLabel, m_CounterTime, m_Popup, m_PopupSpeed)

private:
    /// What shows a difference. It is used again once it has disappeared.
    struct PopupData
    {
        Ref<SceneObject> Object;
        float LifeTime = 0; ///< in seconds
    };

    void OnUpdate() override;
    void Count();
    void MovePopups();
    void ShowPopup(std::string text);

    Ref<Label> m_TextLabel;
    float m_CounterTime = 1;       ///< how many seconds a count takes and a popup is seen
    Asset<Template> m_Popup;       ///< a label, or what has one below it
    glm::vec2 m_PopupSpeed{0, 40}; ///< in units a second

    bool m_IsCounting = false;
    float m_CurrentTime = 0; ///< since the count began
    int m_CurrentValue = 0;  ///< where it began
    int m_TargetValue = 0;
    std::function<void()> m_OnCountdownDone;
    std::vector<PopupData> m_Popups;
};
