#pragma once

#include "combat/shooters/BaseShooter.h"
#include "engine/scene/Template.h"

class MuzzleFlash;
class RecycableSmokeTrail;

/// What the shooters of all guns share: muzzles that flash and smoke, and bullets from a pool. A gun has a flash at
/// each of its weapon's muzzles, in the same order.
class GunShooter : public BaseShooter
{
public:
    DESCRIBE_AFTER(BaseShooter, GunShooter, m_Bullet, m_MuzzleSmokeEffect)

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    void Clear() override;

    std::size_t MuzzleCount() const { return m_Muzzles.size(); }
    void ShowMuzzleFlash(std::size_t muzzle) const;

    /// Lets a muzzle smoke from now until a second after its last shot.
    void ShowMuzzleSmoke(std::size_t muzzle);

    /// Casts the bullets of one shot: straight ahead within the spread, or at a part of a target.
    void SpawnShotProjectiles(std::size_t muzzle, Ref<BaseAvatar> target = {}, BodyPart bodyPart = BodyPart::Body);

    /// All three, from one muzzle.
    void Discharge(std::size_t muzzle, Ref<BaseAvatar> target = {}, BodyPart bodyPart = BodyPart::Body);

    /// Gives the muzzle whose turn it is, and passes the turn on.
    std::size_t GetNextMuzzle();

private:
    struct Muzzle
    {
        Ref<MuzzleFlash> Flash;
        Lease<RecycableSmokeTrail> Smoke;
        float SmokeTimer = 0; ///< seconds left
    };

    /// False when the pool has no bullet.
    bool ShootProjectile(const Transform& muzzle, const Ref<BaseAvatar>& target, BodyPart bodyPart) const;

    static void FreeSmoke(Muzzle& muzzle);

    Asset<Template> m_Bullet;        ///< its pool bears its name
    std::string m_MuzzleSmokeEffect; ///< a pool; empty for none
    std::vector<Muzzle> m_Muzzles;
    std::size_t m_CurrentMuzzle = 0;
};
