#include "combat/shooters/SmartScanner.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/camera/GameCamera.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/bullets/Targets.h"
#include "core/settings/Settings.h"
#include "core/util/MathUtil.h"
#include "core/util/Spatial.h"
#include "engine/world/Camera.h"

static constexpr float HEADSHOT_LOCK_THRESHOLD = 0.99875f; ///< the least heading of a head that is aimed at
static constexpr float HEADSHOT_LOCK_MAX = 0.0005f;        ///< what any cone's heading lacks of 1 at full zoom
static constexpr float DEFAULT_MAX_ZOOM = 10;              ///< the field of view then, in degrees

/// The least heading within a cone, which narrows as the camera zooms.
static float Threshold(float usualHeading)
{
    return 1 - MathUtil::Remap(GameCamera::Instance()->Camera()->FieldOfView, DEFAULT_MAX_ZOOM,
                               Settings::Camera()->FpsDefaultFOV, HEADSHOT_LOCK_MAX, 1 - usualHeading);
}

bool SmartScanner::IsAvatarTargetable(const BaseAvatar& candidate) const
{
    if (!Targets::IsFightOn() || !Targets::IsEnemy(Player, candidate))
        return false;
    const float heading =
        candidate.Character()->HasHead() ? HeadingOf(candidate) : HeadingOf(candidate, BodyPart::Body);
    return heading >= Threshold(Properties.ScannerLockHeading) && Targets::IsInSight(Player, candidate);
}

bool SmartScanner::IsWithinRange(const BaseAvatar& avatar) const
{
    const float distance = Targets::Distance(Player, avatar);
    return distance >= Properties.ScannerMinDistance && distance <= Properties.ScannerMaxDistance;
}

float SmartScanner::HeadingOf(const BaseAvatar& avatar) const
{
    if (!avatar.GetLimb(BodyPart::Body) && !avatar.GetLimb(BodyPart::Head))
        return HeadingTo(avatar.Body->Position());
    return std::max(HeadingOf(avatar, BodyPart::Body), HeadingOf(avatar, BodyPart::Head));
}

BodyPart SmartScanner::AimedPart(const BaseAvatar& avatar) const
{
    const float least = Threshold(std::max(HEADSHOT_LOCK_THRESHOLD, Properties.ScannerLockHeading));
    return avatar.Character()->HasHead() && HeadingOf(avatar, BodyPart::Head) > least ? BodyPart::Head : BodyPart::Body;
}

float SmartScanner::HeadingTo(const glm::vec3& point) const
{
    return glm::dot(Player.Head->Forward(), Spatial::Normalized(point - Player.Head->Position()));
}

float SmartScanner::HeadingOf(const BaseAvatar& avatar, BodyPart part) const
{
    const auto limb = avatar.GetLimb(part);
    return limb ? HeadingTo(limb->Object().Position()) : -1;
}
