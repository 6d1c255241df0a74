#include "combat/scenery/ScrollTexture.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/ModelRenderer.h"

void ScrollTexture::OnUpdate()
{
    if (const auto renderer = Object().Get<ModelRenderer>())
        renderer->PatternOffset = m_ScrollSpeed * static_cast<float>(Time::Now);
}

COMPONENT(ScrollTexture)
