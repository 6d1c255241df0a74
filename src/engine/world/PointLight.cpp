#include "engine/world/PointLight.h"

#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static constexpr float LIGHT_PER_INTENSITY = 0.4f; ///< so that 4 is about as bright as the sun

void PointLight::AddTo(WorldDrawing& drawing) const
{
    const glm::vec3 shown(Tint.r, Tint.g, Tint.b);
    drawing.AddLight({Object().Position(), shown * shown * std::max(Intensity, 0.0f) * LIGHT_PER_INTENSITY, Range});
}

COMPONENT(PointLight)
