#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "avatar/state/LocalCharacterState.h"
#include "combat/shooters/BaseShooter.h"
#include "core/reports/StatsManager.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/rooms/ModeGameRoom.h"
#include "ui/events/UIEventManager.h"
#include "web/cache/GameDataManager.h"

void ModeGameRoom::OnPlayerJoinedGame(const PhotonPlayerState& playerState)
{
    if (!Is(GameMode::Scavenge))
        Log::Info(Format("OnPlayerJoinedGame:{0}, Health:{1}, MaxHealth: {2}, Team:{3}", playerState.PlayerId,
                         playerState.Health, playerState.MaxHealth, playerState.TeamID));
    if (playerState.PlayerId == GameDataManager::PlayerId)
        JoinLocalPlayer(playerState);
    else
        m_GameState->AddRemoteAvatar(std::make_shared<RemoteCharacterState>(playerState));
    UIEventManager::OnPlayerJoined({playerState.PhotonNumber});
}

void ModeGameRoom::JoinLocalPlayer(const PhotonPlayerState& playerState)
{
    if (Is(GameMode::Training))
        StatsManager::Instance.Design.FTUE.CompletedLoadingTraining();
    m_GameState->AddLocalAvatar(std::make_shared<LocalCharacterState>(playerState));
    if (!Is(GameMode::Scavenge))
        m_GameState->PlayerStateMachine.SetState(PlayerStateId::OutOfMatch);
}

void ModeGameRoom::OnSetLoadout(uint8_t photonNumber, TeamID team, const PhotonLoadout& loadout)
{
    const auto avatar = m_GameState->FindAvatar(photonNumber);
    if (!avatar)
        return;
    avatar->CharacterState->Team = team;
    const bool isFirstPerson = avatar->IsMe && !Is(GameMode::Training) && team != TeamID::Infected;
    avatar->SetAvatarMode(isFirstPerson ? AvatarMode::FirstPerson : AvatarMode::ThirdPerson,
                          Models::Loadout::FromPhoton(loadout), WeaponSlotType::PrimaryWeapon, false);
    if (!avatar->IsMe)
        return;
    if (const auto properties = GameDataManager::GetCharacterProperties(*avatar->Character()))
        CharacterMotor::Instance()->SetCharacterMobility(properties->Mobility);
    if (avatar->WeaponShooter)
        avatar->WeaponShooter->Reset();
}

void ModeGameRoom::OnSetWeaponSlot(uint8_t photonNumber, WeaponSlotType weaponSlot)
{
    const auto avatar = m_GameState->FindAvatar(photonNumber);
    if (!avatar)
        return Log::Error(Format("Could not find avatar for player {0}", photonNumber));
    avatar->SetWeapon(weaponSlot);
}

void ModeGameRoom::OnSetCharacterStates(const std::vector<PhotonCharacterState>& allCharacterStates)
{
    m_GameState->RemoteCharacterStateManager.UpdateCharacterStates(allCharacterStates);
}

void ModeGameRoom::OnCorrectMovement(const ShortVector3& position, uint8_t horizontalRotation)
{
    RemoteCharacterStateManager::CorrectMovement(position, horizontalRotation);
}

void ModeGameRoom::OnAmmoPoolChanged(const PhotonAmmoPool& pool)
{
    if (const auto avatar = m_GameState->MyAvatar)
        avatar->OnAmmoPoolChanged(pool);
}

void ModeGameRoom::OnPlayerReceivedAmmo(int16_t magazines)
{
    const auto avatar = m_GameState->MyAvatar;
    if (!avatar)
        return;
    avatar->AddMagazines(magazines, WeaponSlotType::PrimaryWeapon);
    avatar->AddMagazines(magazines, WeaponSlotType::SecondaryWeapon);
    UIEventManager::OnWeaponFire({avatar->PhotonNumber()}); // which has the HUD count anew
}

void ModeGameRoom::OnPlayerCommand(const PhotonPlayerCommand& playerCommand)
{
    const auto& [photonNumber, command, value] = playerCommand;
    if (m_GameState->IsMe(photonNumber))
        return Log::Warning("Received a PlayerCommand event from Photon for local player, this is bad because it can "
                            "trigger an infinite loop.");
    const auto avatar = m_GameState->FindAvatar(photonNumber);
    const auto shooter = avatar ? avatar->WeaponShooter : nullptr;
    if (!shooter)
        return;
    if (command == PlayerCommandType::Fire && avatar->IsVisible && !avatar->IsDead)
        shooter->TryFire();
    else if (command == PlayerCommandType::Reload)
        shooter->Reload();
    else if (command == PlayerCommandType::MachinegunFire)
        shooter->IsShooting(value == 1);
}
