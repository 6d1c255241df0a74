#include "combat/scenery/AnimateTextureUV.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/world/ModelRenderer.h"

void AnimateTextureUV::OnUpdate()
{
    const int32_t columns = std::max(m_UvAnimationTileX, 1);
    const int32_t rows = std::max(m_UvAnimationTileY, 1);
    const auto frame = std::lround(Time::Now * m_FramesPerSecond) % (columns * rows);
    const auto renderer = Object().Get<ModelRenderer>();
    renderer->PatternScale = 1.0f / glm::vec2(columns, rows);
    renderer->PatternOffset = renderer->PatternScale * glm::vec2(frame % columns, rows - 1 - frame / columns);
}

COMPONENT(AnimateTextureUV)
