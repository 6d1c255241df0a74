/*
 * Picks a random place in the noise for each frame and shifts the object from where it stood at
 * creation, so the shifts never add up to a drift.
 */
#include "avatar/camera/PerlinShake.h"

#include "core/util/Noise.h"
#include "engine/base/Random.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static constexpr float NOISE_RANGE = 1000;

void PerlinShake::OnCreate()
{
    Component::OnCreate();
    m_OriginalLocalPosition = Object().LocalPosition;
}

void PerlinShake::OnUpdate()
{
    Component::OnUpdate();
    const float place = Random::Range(-NOISE_RANGE, NOISE_RANGE);
    const glm::vec2 noise(Noise::GetNoise(place, 0, 0), Noise::GetNoise(0, place, 0));
    // Spreads noise from 0 to 1 over -1 to 1: a value of 0.75 at a magnitude of 0.1 shifts by
    // 0.05.
    Object().LocalPosition = m_OriginalLocalPosition + glm::vec3((2.0f * noise - 1.0f) * m_Magnitude, 0);
}

COMPONENT(PerlinShake)
