/*
 * Keeps a figure's pace, step cycle and breath from frame to frame and turns them into clip blends
 * and small corrections of a pose. Advance updates this state from the velocity; Apply, TurnHips
 * and Bob only read it. Settle copies what the last Advance wanted, so it has to come after one.
 */
#include "engine/posing/Gait.h"

#include "engine/posing/Clip.h"

#include <cmath>

// Speeds, in metres a second.
static constexpr float STILL_BELOW = 0.05f;
static constexpr float WALKS_FROM = 0.8f;
static constexpr float WALKS_UP_TO = 2;
static constexpr float RUNS_FROM = 3.5f;

// Degrees between the way and straight ahead. The gap keeps a strafe from flipping to and fro.
static constexpr float BACKWARDS_FROM = 110;
static constexpr float FORWARDS_FROM = 95;
static constexpr float MOST_HIP_TURN = 62;

static constexpr float FOLLOW_RATE = 12;    ///< in a second, of the pace to the velocity
static constexpr float USUAL_STRIDE = 3.6f; ///< in metres, where no clip tells it
static constexpr float BREATH_SECONDS = 3.4f;

static constexpr float BOB_WIDTH = 0.011f; ///< in metres
static constexpr float BOB_HEIGHT = 0.007f;
static constexpr float BREATH_HEIGHT = 0.002f;

static float StrideOf(const Asset<Clip>& clip)
{
    return clip && clip->Stride > 0 ? clip->Stride : USUAL_STRIDE;
}

float Gait::Moving() const
{
    return glm::smoothstep(STILL_BELOW, WALKS_FROM, m_Pace.Speed);
}

float Gait::Running() const
{
    return glm::smoothstep(WALKS_UP_TO, RUNS_FROM, m_Pace.Speed);
}

void Gait::Advance(const Clips& clips, const glm::vec3& velocity, float seconds)
{
    // Without a finite speed above the threshold the pace fades to zero, while the backwards flag
    // stays as it was.
    m_Wanted = {};
    if (const float speed = std::hypot(velocity.x, velocity.z); std::isfinite(speed) && speed > STILL_BELOW)
    {
        const float way = glm::degrees(std::atan2(velocity.x, velocity.z));
        // At 100 degrees a figure keeps the sense it had: it goes backwards only above 110, and
        // forwards again only at 95 or less.
        m_IsBackwards = std::abs(way) > (m_IsBackwards ? FORWARDS_FROM : BACKWARDS_FROM);
        // Backwards at 150 degrees, the hips turn by 150 - 180 = -30 while the steps run in
        // reverse.
        const float hips = m_IsBackwards ? way - std::copysign(180.0f, way) : way;
        m_Wanted = {speed, glm::clamp(hips, -MOST_HIP_TURN, MOST_HIP_TURN)};
    }
    const float share = 1 - std::exp(-FOLLOW_RATE * seconds);
    m_Pace = {glm::mix(m_Pace.Speed, m_Wanted.Speed, share), glm::mix(m_Pace.Hips, m_Wanted.Hips, share)};

    const float distance = (m_IsBackwards ? -m_Wanted.Speed : m_Wanted.Speed) * seconds;
    // Fract wraps reverse steps too: 0.1 - 0.3 gives 0.8. StrideOf is above zero for both clips,
    // so the divisor is as well.
    m_Steps = glm::fract(m_Steps + distance / glm::mix(StrideOf(clips.Walk), StrideOf(clips.Run), Running()));
    m_Breath = glm::fract(m_Breath + seconds / (clips.Stand ? clips.Stand->Seconds : BREATH_SECONDS));
}

void Gait::Settle()
{
    m_Pace = m_Wanted;
}

void Gait::Apply(const Clips& clips, PoseKeys& pose) const
{
    // Each clip starts from the pose as it came in, not from what the clip before it has made of
    // it.
    const auto rest = pose;
    const auto layOver = [&](const Asset<Clip>& clip, float time, float share) {
        if (!clip || share <= 0)
            return;
        auto other = rest;
        clip->Apply(time, other);
        if (share < 1)
            MixPoses(pose, other, share);
        else
            pose = other;
    };
    const float running = clips.Run ? Running() : 0;
    if (running < 1)
    {
        layOver(clips.Stand, m_Breath, 1);
        layOver(clips.Walk, m_Steps, Moving());
    }
    layOver(clips.Run, m_Steps, running);
}

void Gait::TurnHips(PoseKeys& pose) const
{
    auto& hips = pose[Channel::Body].Place.Rotation;
    auto& chest = pose[Channel::UpperBody].Place.Rotation;
    const auto facing = hips * chest;
    hips = glm::angleAxis(glm::radians(m_Pace.Hips * Moving()), glm::vec3(0, 1, 0)) * hips;
    // Solves hips * chest = facing for the chest; the facing has to be taken before the hips turn.
    chest = conjugate(hips) * facing;
}

void Gait::Bob(PoseKeys& pose) const
{
    const float angle = glm::two_pi<float>() * m_Steps;
    // A quarter through the cycle this is 0.011 m aside and 0.014 m down. The hands sway once a
    // cycle but dip twice.
    auto shift = glm::vec3(BOB_WIDTH * std::sin(angle), BOB_HEIGHT * (std::cos(2 * angle) - 1), 0);
    shift *= (Moving() + Running()) / 2;
    shift.y += BREATH_HEIGHT * std::sin(glm::two_pi<float>() * m_Breath);
    pose[Channel::Weapon].Place.Position += shift;
    pose[Channel::LeftGrip].Place.Position += shift;
}
