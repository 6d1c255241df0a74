#include "avatar/players/LocalAvatar.h"
#include "core/text/CatalogueTexts.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/rooms/ModeGameRoom.h"
#include "ui/events/UIEventManager.h"
#include "ui/modals/ScreenFaderUIViewController.h"

static constexpr uint32_t INVULNERABILITY_MS = 3000; // after a respawn
static constexpr float FADE_SEC = 0.5f;
static constexpr float FADE_DELAY_SEC = 0.2f;

Ref<BaseAvatar> ModeGameRoom::FindLiving(uint8_t photonNumber) const
{
    const auto avatar = m_GameState->FindAvatar(photonNumber);
    return avatar && avatar->IsVisible && !avatar->IsDead ? avatar : nullptr;
}

void ModeGameRoom::SetHudInPlay(HUDState state)
{
    if (Is(GameMode::Training) || m_GameState->IsMatchInProgress)
        SetHud(state);
}

void ModeGameRoom::OnPlayerReceivedDamage(uint8_t victimPhotonNumber, uint16_t damage, uint8_t attackerPhotonNumber,
                                          int32_t)
{
    if (const auto avatar = FindLiving(victimPhotonNumber))
        avatar->ReceivedDamage(attackerPhotonNumber, damage);
}

void ModeGameRoom::OnPlayerReceivedHealth(uint8_t photonNumber, int16_t health)
{
    if (const auto avatar = FindLiving(photonNumber))
        avatar->ReceivedHealth(health);
}

void ModeGameRoom::OnPlayerReceivedEffect(uint8_t receiverPhotonNumber, const PhotonActiveEffect& effectActivation)
{
    if (const auto avatar = FindLiving(receiverPhotonNumber))
        avatar->ReceivedEffect(effectActivation);
}

void ModeGameRoom::OnPlayerExpiredEffect(uint8_t receiverPhotonNumber, const std::string& source)
{
    if (const auto avatar = m_GameState->FindAvatar(receiverPhotonNumber))
        avatar->ReceivedEffectExpiration(source);
}

void ModeGameRoom::OnPlayerDied(const PhotonPlayerDeath& playerDeath)
{
    const auto avatar = FindLiving(playerDeath.VictimPhotonNumber);
    if (!avatar)
        return;
    avatar->PlayerDied(playerDeath);
    if (avatar->IsMe)
        SetHudInPlay(HUDState::FollowCam);
    if (avatar->IsMe && Is(GameMode::Training))
        UIEventManager::OnAreaChanged({GameArea::CommonArea});
    if (Is(GameMode::Infected) && playerDeath.DeathType == PlayerDeathType::Infected)
        avatar->CharacterState->Team = TeamID::Infected;
}

void ModeGameRoom::OnPlayerRespawned(const PhotonPlayerRespawn& playerRespawn)
{
    const auto avatar = m_GameState->FindAvatar(playerRespawn.PhotonNumber);
    if (!avatar)
    {
        if (Is(GameMode::Scavenge))
            Log::Error(Format("Tried to spawn non joined peer {0}.", playerRespawn.PhotonNumber));
        return;
    }
    avatar->RespawnPlayer(playerRespawn, avatar->IsMe ? ViewOnRespawn(playerRespawn.Team) : AvatarMode::ThirdPerson);

    const auto& state = avatar->CharacterState;
    if (const auto remote = std::dynamic_pointer_cast<RemoteCharacterState>(state))
        m_GameState->RemoteCharacterStateManager.AddRemoteCharacterState(remote);
    else if (m_Rules.Request != RespawnRequest::Never)
        ResumePlay(playerRespawn.Team);

    if (!Is(GameMode::Infected) && !Models::IsEmpty(playerRespawn.Name))
        state->PlayerName = m_Rules.HasWaves && state->Team == TeamID::Infected
                                ? CatalogueTexts::Name(playerRespawn.Name)
                                : *playerRespawn.Name;
    if (!Is(GameMode::Training) && state->Team != TeamID::Infected)
        avatar->ReceivedEffect(
            {state->PlayerId, EffectType::Invulnerability, 0, m_GameState->RoomTime() + INVULNERABILITY_MS});
}

AvatarMode ModeGameRoom::ViewOnRespawn(TeamID team) const
{
    const bool isThirdPerson =
        m_Rules.View == RespawnView::ThirdPerson || (m_Rules.View == RespawnView::ByTeam && team == TeamID::Infected);
    return isThirdPerson ? AvatarMode::ThirdPerson : AvatarMode::FirstPerson;
}

void ModeGameRoom::ResumePlay(TeamID team)
{
    SetHudInPlay(m_Rules.PlayHud);
    if (const auto fader = ScreenFaderUIViewController::Instance(); fader->IsOn())
        fader->FadeToClear(FADE_SEC, FADE_DELAY_SEC);
    if (Is(GameMode::Training) && team == TeamID::Infected)
        UIEventManager::OnAreaChanged({GameArea::InfectedArea});
}

void ModeGameRoom::OnPlayerSaved(uint8_t savedPhotonNumber, uint8_t savedByPhotonNumber, uint8_t attackerPhotonNumber)
{
    if (!Is(GameMode::Scavenge))
        return Log::Error(Format("Player {0} has been saved by {1} of being attacked by {2} in a PvP game.",
                                 savedPhotonNumber, savedByPhotonNumber, attackerPhotonNumber));
    UIEventManager::OnPlayerSaved({savedPhotonNumber, savedByPhotonNumber, attackerPhotonNumber});
}

void ModeGameRoom::OnPlayerDominated(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber)
{
    UIEventManager::OnPlayerDominated({attackerPhotonNumber, victimPhotonNumber});
}

void ModeGameRoom::OnPlayerRevenged(uint8_t attackerPhotonNumber, uint8_t victimPhotonNumber)
{
    UIEventManager::OnPlayerRevenged({attackerPhotonNumber, victimPhotonNumber});
}
