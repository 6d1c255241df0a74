/*
 * Moves a capsule by sweeping it against a list of solids and sliding along what it meets. Move
 * first frees the capsule from solids, then splits the way into short strides; each goes up, then
 * across, then down. Advance does the actual moving for all three and stops at the skin width. The
 * flags carry over between strides, as whether the last one ended on the ground decides if the
 * next is held to it.
 */
#include "engine/physics/Walk.h"

static const glm::vec3 UP(0, 1, 0);
static constexpr int MOST_TURNS = 8; ///< of each search
static constexpr float SLACK = PlacedShape::SLACK;
static constexpr float FOOTHOLD = 0.1f; ///< metres of free room that make an edge a step

static glm::vec3 Level(const glm::vec3& vector)
{
    return {vector.x, 0, vector.z};
}

Walk::Walk(const CharacterController& walker, const PlacedShape::Probe& capsule, std::vector<const PlacedShape*> solids)
    : m_Walker(walker)
    , m_Capsule(capsule)
    , m_Solids(std::move(solids))
    , m_Flags{.Below = walker.IsGrounded()}
{
}

CollisionFlags Walk::Move(const glm::vec3& displacement)
{
    LeaveSolids();
    // In a long stride, a low edge would be a ramp on to a high one.
    const int strides = 1 + static_cast<int>(length(Level(displacement)) / (m_Capsule.Radius / 2));
    // With a radius of 0.4, a level way of 0.5 makes 1 + 2 = 3 strides, so none is longer than
    // half the radius.
    for (int i = 0; i < strides; ++i)
        Stride(displacement / static_cast<float>(strides));
    return m_Flags;
}

void Walk::LeaveSolids()
{
    for (int turn = 0; turn < MOST_TURNS; ++turn)
    {
        const auto before = m_Capsule.Centre;
        // With a skin of 0.02, a capsule 0.05 deep is moved by 0.07, while one at 0.015 is left
        // alone. Leaving one solid may push it into another, hence the turns.
        for (const auto* solid : m_Solids)
            if (const auto contact = solid->Nearest(m_Capsule); contact.Distance < m_Walker.SkinWidth / 2)
                m_Capsule.Centre += contact.Normal * (m_Walker.SkinWidth - contact.Distance);
        if (m_Capsule.Centre == before)
            return;
    }
}

void Walk::Stride(const glm::vec3& way)
{
    if (way.y > 0 && Advance(UP * way.y))
        m_Flags.Above = true;
    const float height = m_Capsule.Centre.y;
    Cross(Level(way));
    const bool keepsToGround = m_Flags.Below && way.y < 0;
    // What Cross climbed is added to the fall, so that riding over an edge gains no lasting
    // height.
    m_Flags.Below = Fall(std::max(m_Capsule.Centre.y - height, 0.0f) + std::max(-way.y, 0.0f));
    if (m_Flags.Below || !keepsToGround)
        return;
    // Ground that drops away by up to a step is followed, as on stairs going down. Where there is
    // none, the capsule returns to where the plain fall ended.
    const auto inAir = m_Capsule.Centre;
    m_Flags.Below = Fall(m_Walker.StepOffset);
    if (!m_Flags.Below)
        m_Capsule.Centre = inAir;
}

std::optional<Walk::Contact> Walk::Advance(const glm::vec3& motion)
{
    std::optional<Contact> first;
    for (const auto* solid : m_Solids)
        if (const auto contact = solid->Sweep(m_Capsule, motion, m_Walker.SkinWidth))
            if (!first || contact->Fraction < first->Fraction)
                first = contact;
    m_Capsule.Centre += motion * (first ? first->Fraction : 1);
    return first;
}

void Walk::Cross(const glm::vec3& wish)
{
    auto way = wish;
    glm::vec3 rise(0); // of the ground, per metre along x and z
    for (int turn = 0; turn < MOST_TURNS && length(way) > SLACK && dot(way, wish) > 0; ++turn)
    {
        // A way of 1 along x on a rise of 0.75 becomes 0.8 along and 0.6 up, which is still 1
        // long.
        const auto contact = Advance(normalize(way + UP * dot(way, rise)) * length(way));
        if (!contact)
            return;
        way *= 1 - contact->Fraction;
        if (IsGround(*contact))
        {
            rise = Level(contact->Normal) / -contact->Normal.y;
            continue;
        }
        m_Flags.Sides = true;
        // This is the level vector whose product with the way tells how fast the tilted motion
        // runs into the surface.
        const auto wall = Level(contact->Normal) + rise * contact->Normal.y;
        way -= wall * (dot(way, wall) / std::max(dot(wall, wall), std::numeric_limits<float>::epsilon()));
    }
}

bool Walk::Fall(float depth)
{
    auto motion = -UP * depth;
    std::optional<glm::vec3> lastNormal;
    for (int turn = 0; turn < MOST_TURNS; ++turn)
    {
        const auto contact = Advance(motion);
        if (!contact || IsGround(*contact))
            return contact.has_value();
        motion *= 1 - contact->Fraction;
        motion -= contact->Normal * dot(motion, contact->Normal);
        if (lastNormal && dot(motion, *lastNormal) < -SLACK)
        {
            const auto groove = normalize(cross(contact->Normal, *lastNormal));
            // Written as a negation, this also stops at a groove that isn't a number, which
            // parallel normals give.
            if (!(std::abs(groove.y) > std::sin(glm::radians(m_Walker.SlopeLimit))))
                return true;
            motion = groove * dot(motion, groove);
        }
        if (motion.y > 0)
            return true;
        lastNormal = contact->Normal;
    }
    return true; // wedged
}

bool Walk::IsGround(const Contact& contact) const
{
    if (IsGentle(contact.Normal))
        return true;
    // This is the contact's height above the tip: radius 0.4, skin 0.02 and a normal with y = 0.5
    // give 0.21.
    if ((m_Capsule.Radius + m_Walker.SkinWidth) * (1 - contact.Normal.y) > m_Walker.StepOffset)
        return false;
    // A probe without radius, just above the contact, finds whether there is free room over a
    // gentle top or the wall goes on.
    Contact top;
    for (const auto* solid : m_Solids)
        if (const auto each = solid->Nearest({contact.Point + UP * FOOTHOLD}); each.Distance < top.Distance)
            top = each;
    return top.Distance > 0 && IsGentle(top.Normal);
}

bool Walk::IsGentle(const glm::vec3& normal) const
{
    return normal.y >= std::max(std::cos(glm::radians(m_Walker.SlopeLimit)), SLACK);
}
