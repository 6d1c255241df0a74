#include "hud/aim/ReticleUIViewController.h"

#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/shooters/BaseShooter.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"

static BaseGameState& Game()
{
    return *GameManager::GameState();
}

void ReticleUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    m_ReticleHuds = Object().GetAllBelow<BaseReticleHUD>(Which::All);
    SetOutOfRangeActive(false);
}

void ReticleUIViewController::Open(bool skipAnimation)
{
    if (const auto me = Game().MyAvatar; !me || me->IsFiringEnabled())
        BaseUIViewController::Open(skipAnimation);
}

void ReticleUIViewController::SetReticle(ReticleType type, float size)
{
    m_CurrentReticle = 0;
    for (std::size_t i = 0; i < m_ReticleHuds.size(); ++i)
    {
        if (m_ReticleHuds[i]->GetReticleType() == type)
            m_CurrentReticle = i;
        m_ReticleHuds[i]->Activate(false);
    }
    Current().Activate(true);
    Current().SetSize(size);
}

void ReticleUIViewController::SetReticleEnabled(bool isEnabled) const
{
    Current().Activate(isEnabled && ValidateReticle());
}

bool ReticleUIViewController::ValidateReticle() const
{
    return m_BaseAvatar && m_BaseAvatar->Mode != AvatarMode::ThirdPerson && Game().IsPlayingPlayerState();
}

void ReticleUIViewController::SetReticleActive(bool isActive) const
{
    const auto& colour = isActive ? m_ActivateState : m_NormalState;
    Current().SetColor(colour);
    m_TargetHitIndicator->SetTint(colour);
}

void ReticleUIViewController::ShowTargetHit(bool isShown)
{
    m_TargetHitIndicator->SetEnabled(isShown);
    m_HitIndicatorTimer = isShown ? HIT_INDICATOR_SHOW_TIME : 0;
}

void ReticleUIViewController::OnLateUpdate()
{
    BaseUIViewController::OnLateUpdate();
    if (const auto motor = CharacterMotor::Instance(); motor && motor->IsMoving())
        UpdateReticle(motor->Speed());
    if (m_HitIndicatorTimer > 0 && (m_HitIndicatorTimer -= Time::Delta) <= 0)
        ShowTargetHit(false);
}

void ReticleUIViewController::OnOpenStart()
{
    SetReticleActive(false);
    ShowTargetHit(false);
    if (GameManager::IsMultiplayer() && Game().MyAvatar)
        SetReticleEnabled(Game().MyAvatar->Team() != TeamID::Infected);
}

void ReticleUIViewController::OnPlayerStateChanged(const PlayerStateChangedEvent& event)
{
    SetReticleEnabled(event.PlayerState == PlayerStateId::Playing);
}

void ReticleUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    if (Game().IsMe(event.PhotonNumber))
        m_BaseAvatar = Game().FindAvatar(event.PhotonNumber);
}

void ReticleUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    if (Game().IsMe(event.PhotonNumber))
        CleanLocks();
}

void ReticleUIViewController::OnPlayerHealth(const PlayerHealthEvent& event)
{
    if (!Game().IsMe(event.PhotonNumber) && Game().IsMe(event.DealerPhotonNumber))
        ShowTargetHit(true);
}

void ReticleUIViewController::OnWeaponEquip(const WeaponEquipEvent& event)
{
    const auto avatar = Game().FindAvatar(event.PhotonNumber);
    if (!avatar || !Game().IsMe(event.PhotonNumber))
        return;
    LoseTargets();
    if (!event.IsEquipped || !avatar->WeaponShooter)
        return;
    const auto& weapon = avatar->WeaponShooter->Properties();
    const auto type = EnumValue<ReticleType>(weapon.ReticleType.value_or(""), true);
    if (!type)
        return Log::Error(Format("'{0}' is no kind of reticle", weapon.ReticleType), this);
    SetReticle(*type, weapon.ScannerLockHeading);
    SetReticleActive(false);
}

void ReticleUIViewController::OnWeaponFire(const WeaponFireEvent& event)
{
    if (Game().IsMe(event.PhotonNumber))
        UpdateReticle(1);
}

void ReticleUIViewController::OnWeaponReticle(const WeaponReticleEvent& event)
{
    if (event.LockChange == ReticleChange::AddLock)
        AddLock(event.PhotonNumber);
    else if (event.LockChange == ReticleChange::RemoveLock)
        RemoveLock(event.PhotonNumber);
    else
        SetReticleActive(event.LockChange == ReticleChange::OnSight);
}

void ReticleUIViewController::OnWeaponLockProgress(const WeaponLockProgressEvent& event)
{
    if (!ShowsLocks() || !m_Locks.contains(event.PhotonNumber))
        return;
    auto& lock = *m_Locks.at(event.PhotonNumber);
    lock.Setup(event.Target);
    lock.SetProgress(event.Progress);
    lock.SetOutOfRange(event.LockState == LockState::OutOfRange);
}

bool ReticleUIViewController::ShowsLocks() const
{
    return m_BaseAvatar && m_BaseAvatar->WeaponShooter && !m_BaseAvatar->WeaponShooter->Scoping();
}

void ReticleUIViewController::AddLock(uint8_t photonNumber)
{
    const auto avatar = Game().FindAvatar(photonNumber);
    if (avatar && ShowsLocks() && !m_Locks.contains(photonNumber))
        (m_Locks[photonNumber] = GetLock())->Setup(avatar->Body);
}

Ref<LockUIItem> ReticleUIViewController::GetLock()
{
    if (m_StoredLocks.empty())
        return m_LockTemplate->Object().Copy(m_LockContainer)->Get<LockUIItem>();
    const auto lock = m_StoredLocks.front();
    m_StoredLocks.erase(m_StoredLocks.begin());
    return lock;
}

void ReticleUIViewController::RemoveLock(uint8_t photonNumber)
{
    if (const auto entry = m_Locks.extract(photonNumber))
        m_StoredLocks.emplace_back(entry.mapped())->Reset();
}

void ReticleUIViewController::CleanLocks()
{
    while (!m_Locks.empty())
        RemoveLock(m_Locks.begin()->first);
}

void ReticleUIViewController::LoseTargets()
{
    CleanLocks();
    SetReticleActive(false);
    SetOutOfRangeActive(false);
}

COMPONENT(ReticleUIViewController)
