#include "hud/life/KillerUIViewController.h"

#include "avatar/camera/states/RangedKillcamCameraState.h"
#include "avatar/players/BaseAvatar.h"
#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "hud/health/HealthBarUIItem.h"
#include "match/states/ModeRules.h"
#include "social/common/PortraitUIItem.h"

void KillerUIViewController::ChangeTarget(Ref<BaseAvatar> avatar)
{
    if (!m_IsMatchOn || !avatar)
        return;
    const auto& player = *avatar->CharacterState;
    m_CurrentTarget = player.PhotonNumber;
    m_KillerName->SetText(player.PlayerName);
    m_KillerHealthBar->Setup(static_cast<float>(player.Health), static_cast<float>(player.MaxHealth));
    m_Portrait->Show(player.PlayerId);

    const bool isLast = ModeRules::OfRound().HasOneLife() && m_CurrentTarget == m_LastManStanding;
    SetLabel(LocalisationManager::Get(isLast                        ? "hud.last_man_standing"
                                      : m_CurrentTarget == m_Killer ? "hud.killed_by"
                                                                    : "hud.following"));
    m_Panel->SetActive(true);
}

void KillerUIViewController::SetLabel(const std::string& text) const
{
    m_PlayerLabel->SetText(text);
}

void KillerUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    RangedKillcamCameraState::OnEnemyShown.Add(this, &KillerUIViewController::ChangeTarget);
    RangedKillcamCameraState::OnTargetChanged.Add(this, &KillerUIViewController::ChangeTarget);
}

void KillerUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    if (!GameManager::GameState()->IsMe(event.PhotonNumber))
        return;
    m_Killer = event.DeathData.AttackerPhotonNumber;
    m_CurrentTarget = 0;
    m_Panel->SetActive(false);
}

void KillerUIViewController::OnPlayerHealth(const PlayerHealthEvent& event)
{
    if (m_CurrentTarget != 0 && event.PhotonNumber == m_CurrentTarget)
        m_KillerHealthBar->SetProgress(static_cast<float>(event.Health), static_cast<float>(event.MaxHealth));
}

void KillerUIViewController::OnRoundComplete(const RoundCompleteEvent& event)
{
    if (ModeRules::OfRound().HasOneLife() && !event.WinningPhotonNumbers.empty())
        SetLastManStanding(event.WinningPhotonNumbers.front());
}

COMPONENT(KillerUIViewController)
