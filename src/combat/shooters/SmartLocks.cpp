#include "combat/shooters/SmartLocks.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/bullets/Targets.h"
#include "core/flow/GameManager.h"
#include "engine/base/Random.h"
#include "engine/scene/Time.h"
#include "ui/events/UIEventManager.h"

static constexpr float LOCK_CHECK_INTERVAL = 0.1f; ///< in seconds
static constexpr float CLEARLY_BETTER_HEADING = 0.005f;

std::optional<std::size_t> SmartLocks::FirstReady() const
{
    const auto found = std::ranges::find_if(m_Locks, &Lock::IsReady);
    return found == m_Locks.end() ? std::nullopt : std::optional<std::size_t>(found - m_Locks.begin());
}

void SmartLocks::RemoveInvalidTargets(const SmartScanner& scanner, bool isBlind)
{
    for (const auto& [number, avatar] : OrderedMap(m_Targets))
        if (isBlind || !avatar || !scanner.IsAvatarTargetable(*avatar))
            RemoveTarget(number);
}

void SmartLocks::AcquireTarget(const SmartScanner& scanner)
{
    for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
    {
        if (!avatar || avatar == &scanner.Player || m_Targets.Contains(number) || !scanner.IsAvatarTargetable(*avatar))
            continue;
        if (m_Targets.empty())
            m_CooldownTimer = Time::Now;
        m_Targets.Insert(number, avatar);
        return;
    }
}

void SmartLocks::AcquireLocks(const SmartScanner& scanner)
{
    const auto& weapon = scanner.Properties;
    const bool hasRoom = std::ssize(m_Locks) < std::min(weapon.ScannerMaxLocks, scanner.Player.GetCurrentMagazine());
    if (hasRoom && Time::Now >= m_CooldownTimer + weapon.ScannerAcquireSecs)
        if (const auto target = GetTarget(scanner, false))
        {
            AddLock(scanner, target);
            m_CooldownTimer = Time::Now + weapon.ScannerCooldownSecs;
        }

    if (Time::Now <= m_NextLockCheckTime)
        return;
    m_NextLockCheckTime = Time::Now + LOCK_CHECK_INTERVAL;
    if (const auto best = GetTarget(scanner, true); best && LockCount(best->PhotonNumber()) == 0)
        AddLock(scanner, best);
}

Ref<BaseAvatar> SmartLocks::GetTarget(const SmartScanner& scanner, bool ignoreDamage) const
{
    const int32_t damage = scanner.Properties.DamagePerProjectile * scanner.Properties.ProjectilesPerShot;
    const auto isBetter = [&](const BaseAvatar& candidate, const BaseAvatar& best) {
        const float lead = scanner.HeadingOf(candidate) - scanner.HeadingOf(best);
        if (!scanner.IsWithinRange(candidate) || (lead < 0 && scanner.IsWithinRange(best)))
            return false;
        return lead > CLEARLY_BETTER_HEADING ||
               Targets::Distance(scanner.Player, candidate) < Targets::Distance(scanner.Player, best);
    };

    Ref<BaseAvatar> best;
    for (const auto& [number, avatar] : m_Targets)
    {
        const bool isDoomed = avatar->CharacterState->Health - LockCount(number) * damage < 1;
        if ((ignoreDamage || !isDoomed) && (!best || isBetter(*avatar, *best)))
            best = avatar;
    }
    return best;
}

void SmartLocks::AddLock(const SmartScanner& scanner, const Ref<BaseAvatar>& target)
{
    const auto count = static_cast<int>(m_Locks.size());
    if (count > 0 && (count > scanner.Player.GetCurrentMagazine() || count >= scanner.Properties.ScannerMaxLocks))
        RemoveLock(Random::Range(0, count));
    m_Locks.push_back({target->PhotonNumber(), target});
    UIEventManager::OnWeaponReticle({ReticleChange::AddLock, target->PhotonNumber()});
}

void SmartLocks::UpdateLocks(const SmartScanner& scanner, float seconds, bool showProgress)
{
    const float lockSecs = scanner.Properties.ScannerLockSecs;
    auto change = ReticleChange::None;
    for (auto& lock : m_Locks)
    {
        const bool isInRange = scanner.IsWithinRange(*lock.Avatar);
        if (isInRange && std::ssize(m_Locks) > scanner.Player.GetCurrentMagazine())
            break;
        lock.LockingTime = isInRange ? lock.LockingTime + seconds : 0;
        lock.IsReady = isInRange && lock.LockingTime >= lockSecs;
        if (isInRange)
            lock.Limb = scanner.AimedPart(*lock.Avatar);

        if (lock.IsReady)
            change = ReticleChange::OnSight;
        else if (!isInRange && change == ReticleChange::None)
            change = ReticleChange::OutOfRange;
        if (!showProgress)
            continue;
        const auto state = !isInRange ? LockState::OutOfRange : lock.IsReady ? LockState::Locked : LockState::Locking;
        const auto limb = lock.Avatar->GetLimb(lock.Limb);
        UIEventManager::OnWeaponLockProgress({state, lock.PhotonNumber,
                                              limb ? &limb->Object() : lock.Avatar->Body.Get(),
                                              lockSecs > 0 ? lock.LockingTime / lockSecs : lock.IsReady});
    }
    UIEventManager::OnWeaponReticle({change});
}

void SmartLocks::RemoveLock(std::size_t index)
{
    const uint8_t number = m_Locks.at(index).PhotonNumber;
    m_Locks.erase(m_Locks.begin() + static_cast<std::ptrdiff_t>(index));
    if (LockCount(number) == 0)
        UIEventManager::OnWeaponReticle({ReticleChange::RemoveLock, number});
}

void SmartLocks::RemoveTarget(uint8_t photonNumber)
{
    m_Targets.Erase(photonNumber);
    std::erase_if(m_Locks, [=](const Lock& lock) { return lock.PhotonNumber == photonNumber; });
    UIEventManager::OnWeaponReticle({ReticleChange::RemoveLock, photonNumber});
}

void SmartLocks::RemoveAllTargets()
{
    m_Targets.clear();
    for (const auto& lock : std::exchange(m_Locks, {}))
        UIEventManager::OnWeaponReticle({ReticleChange::RemoveLock, lock.PhotonNumber});
    UIEventManager::OnWeaponReticle({ReticleChange::None});
}

int SmartLocks::LockCount(uint8_t photonNumber) const
{
    return static_cast<int>(std::ranges::count(m_Locks, photonNumber, &Lock::PhotonNumber));
}
