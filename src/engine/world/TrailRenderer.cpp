#include "engine/world/TrailRenderer.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

static constexpr float LEAST_STEP = 0.02f; ///< in metres

void TrailRenderer::Clear()
{
    Points.clear();
    m_Times.clear();
}

void TrailRenderer::OnDisable()
{
    LineRenderer::OnDisable();
    Clear();
}

void TrailRenderer::OnLateUpdate()
{
    LineRenderer::OnLateUpdate();
    std::erase_if(m_Times, [this](double time) { return Time::Now - time >= Lifetime; });
    Points.resize(m_Times.size());

    const auto position = Object().Position();
    if (!Points.empty() && glm::distance(position, Points.front()) < LEAST_STEP)
        return;
    Points.insert(Points.begin(), position);
    m_Times.insert(m_Times.begin(), Time::Now);
}

COMPONENT(TrailRenderer)
