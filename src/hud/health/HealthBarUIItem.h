#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

class Image;

/// A bar of health, whose colour tells how much is left. A second one behind it lingers, so that a loss can be seen.
class HealthBarUIItem : public Component
{
public:
    static constexpr float WAIT_TIME = 0.25f;   ///< seconds for which the second bar stays
    static constexpr float CATCHUP_TIME = 0.5f; ///< in which it follows then

    /// Shows another player's health.
    void Setup(float amount, float max);

    /// Shows a change.
    void SetProgress(float amount, float max);

    DESCRIBE_AFTER(Component, HealthBarUIItem, m_ForegroundHealthBar, m_MiddlegroundHealthBar, m_HealthBar,
                   m_HealthBarStroke, m_High, m_Medium, m_Low)

private:
    void OnUpdate() override;

    void CatchUp();

    Ref<Image> m_ForegroundHealthBar;
    Ref<Image> m_MiddlegroundHealthBar; ///< may be none
    Ref<Image> m_HealthBar;             ///< takes the colour
    Ref<Image> m_HealthBarStroke;       ///< likewise; may be none
    Colour m_High;
    Colour m_Medium;
    Colour m_Low;
    float m_FillAmount = 0;
    std::optional<double> m_LastHitTime; ///< while the second bar is behind
};
