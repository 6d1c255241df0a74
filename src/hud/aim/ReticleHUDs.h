#pragma once

#include "combat/shooters/ReticleType.h"
#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

class Image;
class Rect;

/// The crosshair of one kind of weapon.
class BaseReticleHUD : public Component
{
public:
    static constexpr float SIZE_SCALE = 350;

    ReticleType GetReticleType() const { return m_ReticleType; }

    /// Shows or hides it.
    void Activate(bool isActive) const;

    /// Takes its size from the least cosine between the view and what the weapon locks on to.
    void SetSize(float lockHeading);

    void SetColor(const Colour& colour) const;
    void EnableRecticleCenter(bool isEnabled) const;

    /// Spreads it, from 0 to 1; it settles by itself.
    void UpdateReticle(float amount) { m_TargetProgress = std::clamp(amount, 0.0f, 1.0f); }

    DESCRIBE_AFTER(Component, BaseReticleHUD, m_ReticleType, m_ReticleCenter, m_Sprites, m_MaxState, m_CooldownSpeed)

protected:
    /// Shows so much more than its size at rest.
    virtual void Spread(glm::vec2) {}

    float m_ReticleSize = 1;

private:
    void OnUpdate() override;

    ReticleType m_ReticleType{};
    Ref<Image> m_ReticleCenter; ///< may be none
    std::vector<Ref<Image>> m_Sprites;
    glm::vec2 m_MaxState{0}; ///< the widest spread
    float m_CooldownSpeed = 0;
    float m_TargetProgress = 0;
    float m_CurrentProgress = 0;
};

/// Two brackets that move apart.
class PositionReticleHUD : public BaseReticleHUD
{
public:
    DESCRIBE_AFTER(BaseReticleHUD, PositionReticleHUD, m_LeftBracet, m_RightBracet)

private:
    void OnStart() override;
    void Spread(glm::vec2 extra) override;

    Ref<Rect> m_LeftBracet;
    Ref<Rect> m_RightBracet; ///< may be none
    glm::vec2 m_LeftBracetPosition{0};
    glm::vec2 m_RightBracetPosition{0};
};

/// A frame that grows.
class SizeReticleHUD : public BaseReticleHUD
{
public:
    DESCRIBE_AFTER(BaseReticleHUD, SizeReticleHUD, m_Bracet)

private:
    void OnStart() override;
    void Spread(glm::vec2 extra) override;

    Ref<Rect> m_Bracet;
    glm::vec2 m_OriginalSize{0};
};
