#include "engine/world/PointLight.h"

#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

static constexpr float LIGHT_PER_INTENSITY = 0.4f; ///< so that 4 is about as bright as the sun

void PointLight::AddTo(WorldDrawing& drawing) const
{
    const glm::vec3 shown(Tint.r, Tint.g, Tint.b);
    const float left = Lifetime > 0 ? 1 - static_cast<float>(Time::Now - m_Start) / Lifetime : 1;
    drawing.AddLight(
        {Object().Position(), shown * shown * std::max(Intensity * left, 0.0f) * LIGHT_PER_INTENSITY, Range});
}

void PointLight::OnEnable()
{
    Visual::OnEnable();
    m_Start = Time::Now;
}

COMPONENT(PointLight)
