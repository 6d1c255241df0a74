#include "combat/shooters/GunShooter.h"

#include "combat/bullets/GeneralBullet.h"
#include "combat/effects/Effects.h"
#include "combat/effects/RecycableSmokeTrail.h"
#include "combat/weapons/BaseWeapon.h"
#include "combat/weapons/MuzzleFlash.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/util/Spatial.h"
#include "engine/base/Random.h"
#include "engine/scene/Time.h"

static constexpr float SMOKE_SECS = 1;

void GunShooter::OnCreate()
{
    BaseShooter::OnCreate();
    for (const auto& flash : Object().GetAllBelow<MuzzleFlash>(Which::All))
        m_Muzzles.push_back({flash});
}

void GunShooter::OnLateUpdate()
{
    for (auto& muzzle : m_Muzzles)
        if (muzzle.SmokeTimer > 0 && (muzzle.SmokeTimer -= Time::Delta) <= 0)
            FreeSmoke(muzzle);
}

void GunShooter::Clear()
{
    std::ranges::for_each(m_Muzzles, FreeSmoke);
}

void GunShooter::Discharge(std::size_t muzzle, Ref<BaseAvatar> target, BodyPart bodyPart)
{
    ShowMuzzleFlash(muzzle);
    ShowMuzzleSmoke(muzzle);
    SpawnShotProjectiles(muzzle, target, bodyPart);
}

std::size_t GunShooter::GetNextMuzzle()
{
    return std::exchange(m_CurrentMuzzle, m_Muzzles.empty() ? 0 : (m_CurrentMuzzle + 1) % m_Muzzles.size());
}

void GunShooter::ShowMuzzleFlash(std::size_t muzzle) const
{
    if (muzzle < m_Muzzles.size())
        m_Muzzles[muzzle].Flash->Show();
}

void GunShooter::ShowMuzzleSmoke(std::size_t muzzle)
{
    if (muzzle >= m_Muzzles.size() || m_MuzzleSmokeEffect.empty())
        return;
    auto& [flash, smoke, timer] = m_Muzzles[muzzle];
    if (!flash->IsRunning() || std::exchange(timer, SMOKE_SECS) > 0)
        return;
    smoke = ObjectPoolManager::Instance()->Spawn<RecycableSmokeTrail>(m_MuzzleSmokeEffect, flash->Object().Position(),
                                                                      Spatial::NO_ROTATION, &flash->Object());
    if (smoke)
        smoke->StartSmoke();
}

void GunShooter::FreeSmoke(Muzzle& muzzle)
{
    muzzle.SmokeTimer = 0;
    if (const auto smoke = std::exchange(muzzle.Smoke, {}))
        smoke->FreeSmoke();
}

void GunShooter::SpawnShotProjectiles(std::size_t muzzle, Ref<BaseAvatar> target, BodyPart bodyPart)
{
    const auto& muzzles = m_BaseWeapon->Muzzles();
    if (muzzle >= muzzles.size() || !m_Bullet)
        return Log::Warning(Format("Every weapon needs a bullet and a muzzle part: {0}", PrefabName()), this);
    for (int i = 0; i < m_Properties.ProjectilesPerShot; ++i)
        if (!ShootProjectile(*muzzles[muzzle], target, bodyPart))
            return;
}

bool GunShooter::ShootProjectile(const Transform& muzzle, const Ref<BaseAvatar>& target, BodyPart bodyPart) const
{
    const auto bullet = Effects::Show(m_Bullet->Name(), muzzle.Position(), muzzle.Rotation());
    if (!bullet)
        return false;
    if (const float spread = m_Properties.Spread; spread > 0)
    {
        bullet->Rotate(Spatial::FORWARD, static_cast<float>(Random::Range(0, 360)));
        bullet->Rotate(Spatial::UP, Random::Range(-spread, spread));
    }
    bullet->Get<GeneralBullet>()->Initialize(m_IsSimulated, m_Properties.Range, m_Properties.Spread, target, bodyPart);
    return true;
}
