#pragma once

#include "combat/shooters/SmartScanner.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"

/// The targets of a lock-on weapon and the locks on them. It tells the HUD of each change.
class SmartLocks
{
public:
    /// What one homing shot needs; a target can have several.
    struct Lock
    {
        uint8_t PhotonNumber;
        Ref<BaseAvatar> Avatar;
        BodyPart Limb = BodyPart::Body;
        bool IsReady = false;
        float LockingTime = 0; ///< seconds for which it has charged
    };

    /// The locks, the oldest first.
    const std::vector<Lock>& All() const { return m_Locks; }

    /// The place of the oldest lock that is ready, or none.
    std::optional<std::size_t> FirstReady() const;

    /// Drops the targets that are gone or can't be aimed at any more; all of them while the weapon is blind.
    void RemoveInvalidTargets(const SmartScanner& scanner, bool isBlind);

    /// Takes on at most one new target.
    void AcquireTarget(const SmartScanner& scanner);

    /// Places a lock when it is time for one, and now and then one on the best target if that has none.
    void AcquireLocks(const SmartScanner& scanner);

    /// Charges the locks for some seconds and aims them; the HUD hears of their progress if it is to be shown.
    void UpdateLocks(const SmartScanner& scanner, float seconds, bool showProgress);

    /// Drops the lock at a place.
    void RemoveLock(std::size_t index);

    /// Drops all targets and locks.
    void RemoveAllTargets();

private:
    /// The target that most deserves a lock, or none; unless damage is ignored, not one whose locks will kill it.
    Ref<BaseAvatar> GetTarget(const SmartScanner& scanner, bool ignoreDamage) const;

    void AddLock(const SmartScanner& scanner, const Ref<BaseAvatar>& target);
    void RemoveTarget(uint8_t photonNumber);
    int LockCount(uint8_t photonNumber) const;

    OrderedMap<uint8_t, Ref<BaseAvatar>> m_Targets;
    std::vector<Lock> m_Locks;
    double m_CooldownTimer = 0; ///< the time from which the next lock is being acquired
    double m_NextLockCheckTime = 0;
};
