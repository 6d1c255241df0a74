#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/world/Gradient.h"
#include "net/protocol/RoomEnumerations.h"

class BaseAvatar;
class LineRenderer;
struct Hit;

/// What a gun fires. It decides its whole way and all its hits at once, and only then is seen to fly: straight and off
/// the walls, or in a curve to a locked target. When its trail has faded it goes back to its pool.
class GeneralBullet : public Component
{
public:
    /// Sets out from where its object is. A simulated one flies straight ahead and reports no hit; the local player's
    /// goes where he looks, within the spread in degrees.
    void Initialize(bool isSimulated, float rangeInMeters, float spread, Ref<BaseAvatar> target, BodyPart bodyPart);

    /// Lets the trail fade, or holds it as it is.
    void Activate() { m_Active = true; }
    void Deactivate() { m_Active = false; }

    DESCRIBE_AFTER(Component, GeneralBullet, m_ImpactSounds, m_Ricochets, m_BulletTravelTime, m_PiercingBullet,
                   m_TrailFadeTime, m_InFlight, m_OnArrival)

protected:
    /// When the local player's bullet has hit an avatar.
    virtual void OnAvatarHit(BaseAvatar&) {}

private:
    struct Trail
    {
        Ref<LineRenderer> Line;
        Gradient Colours; ///< before it fades
    };

    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override { m_TargetAvatar = {}; }

    Task StartBullet();
    Task StartHitscanBullet();
    Task StartSmartBullet();

    /// Strikes all that lies on the bullet's way, and gives the end of each straight piece of it.
    std::vector<glm::vec3> DoHitscan();

    /// Strikes what lies on one piece, each avatar and each prop once.
    void HitTargets(const std::vector<Hit>& hits);
    bool Spares(const BaseAvatar& avatar) const;

    /// Strikes the locked target, and gives where the bullet is to be seen to arrive.
    glm::vec3 HitLockedTarget();

    void PlayImpactSound();
    void ShowFlying(bool isFlying) const;

    /// Moves the bullet and the end of its trail; and makes that end a corner.
    void MoveTo(const glm::vec3& position);
    void BendTrail();

    std::vector<Asset<AudioClip>> m_ImpactSounds;
    int32_t m_Ricochets = 1;
    float m_BulletTravelTime = 1000; ///< how fast it is seen to fly, in metres a second
    bool m_PiercingBullet = false;   ///< it hits all in its way, not only the first
    float m_TrailFadeTime = 0;
    Ref<SceneObject> m_InFlight; ///< shown while it flies, and from then on; either may be missing
    Ref<SceneObject> m_OnArrival;

    std::vector<Trail> m_Trails;
    Ref<AudioSource> m_Audio;
    bool m_IsSimulated = false;
    float m_Spread = 0;
    float m_Range = 0;
    Ref<BaseAvatar> m_TargetAvatar;
    BodyPart m_BodyPart = BodyPart::Body;
    bool m_Active = false;   ///< the trail fades
    float m_CurrentTime = 0; ///< seconds for which it has
};
