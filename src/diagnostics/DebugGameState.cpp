#include "diagnostics/DebugGameState.h"

#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "avatar/state/DebugCharacterState.h"
#include "core/states/MapConfiguration.h"
#include "web/cache/GameDataManager.h"

void DebugGameState::Respawn()
{
    if (!Map || !Map->SinglePlayerSpawnPoint)
        return Log::Error("The map can't be tried alone: it has no single-player spawn point.");

    if (!MyAvatar)
        AddLocalAvatar(std::make_shared<DebugCharacterState>(1, "local_player", GameDataManager::PlayerName(),
                                                             TeamID::None, *GameDataManager::Loadout()));
    MyAvatar->RespawnPlayer(*Map->SinglePlayerSpawnPoint, AvatarMode::FirstPerson);

    // What the phases of a match would see to.
    MyAvatar->SetAvatarMode(AvatarMode::FirstPerson, MyAvatar->ActiveWeaponSlot());
    InputManager::Instance()->SetInputEnabled(true);
    CharacterMotor::Instance()->SetMovementEnabled(true);
}
