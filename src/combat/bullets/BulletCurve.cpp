#include "combat/bullets/BulletCurve.h"

#include "core/util/MathUtil.h"
#include "engine/world/Flare.h"

static constexpr float LEAST_CONTROL_METRES = 0.5f;
static constexpr float MOST_CONTROL_METRES = 2;
static constexpr float FAR_METRES = 30; ///< from this distance on, a curve keeps its direction longest
static constexpr int DEBUG_MARKS = 30;
static constexpr float DEBUG_MARK_METRES = 0.05f;

BulletCurve::BulletCurve(const Transform& muzzle, const glm::vec3& target)
    : m_Start(muzzle.Position())
    , m_End(target)
    , m_Control(muzzle.Forward() * MathUtil::Remap(glm::distance(m_Start, m_End), 0, FAR_METRES, LEAST_CONTROL_METRES,
                                                   MOST_CONTROL_METRES))
{
}

glm::vec3 BulletCurve::At(float share) const
{
    return MathUtil::Bezier3(m_Start, m_Start + m_Control, m_End - m_Control, m_End, share);
}

Ref<SceneObject> BulletCurve::DrawDebugTrajectory() const
{
    const auto marks = SceneObject::Create("Trajectory");
    const auto mark = [&](const glm::vec3& point, const Colour& colour, float metres) {
        const auto flare = SceneObject::Create("Mark", marks)->Add<Flare>();
        flare->Object().LocalPosition = point;
        flare->Shape = SpriteShape::Puff;
        flare->Tint = colour;
        flare->Radius = metres / 2;
    };
    for (const auto& end : {m_Start, m_End})
        mark(end, {0, 0, 1}, 2 * DEBUG_MARK_METRES);
    for (const auto& control : {m_Start + m_Control, m_End - m_Control})
        mark(control, {1, 0, 0}, 2 * DEBUG_MARK_METRES);
    for (int i = 0; i < DEBUG_MARKS; ++i)
        mark(At(static_cast<float>(i) / DEBUG_MARKS), {}, DEBUG_MARK_METRES);
    return marks;
}
