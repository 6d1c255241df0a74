/*
 * Holds the states of the other players by number and drives them in two steps:
 * UpdateCharacterStates hands arriving samples to the matching states, and Update later moves them
 * all to one room time. Players must be added before their samples come, as a sample with an
 * unknown number is logged and dropped. The local player takes another path, where a correction
 * teleports his avatar.
 */
#include "avatar/state/RemoteCharacterStateManager.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/base/Format.h"

void RemoteCharacterStateManager::Update(uint32_t roomTime)
{
    for (const auto& [number, state] : m_RemoteCharacterStates)
        state->InterpolateMovement(roomTime);
}

void RemoteCharacterStateManager::UpdateCharacterStates(const std::vector<PhotonCharacterState>& states)
{
    const auto game = GameManager::GameState();
    if (!game->MyAvatar)
        return;
    for (const auto& state : states)
    {
        // The batch may include the local player, who has no entry here and would otherwise be
        // logged as missing.
        if (game->IsMe(state.PhotonNumber))
            continue;
        if (const auto* player = m_RemoteCharacterStates.Find(state.PhotonNumber))
            (*player)->Update(state);
        else
            LogMissing(state.PhotonNumber);
    }
}

void RemoteCharacterStateManager::CorrectMovement(const glm::vec3& position, uint8_t horizontalRotation)
{
    // Does nothing until there is an avatar; false keeps the player's vertical view as it is.
    if (const auto avatar = GameManager::GameState()->MyAvatar)
        avatar->TeleportPlayer(position, horizontalRotation, false);
}

void RemoteCharacterStateManager::LogMissing(uint8_t photonNumber) const
{
    Log::Warning(Format("Received updated character state for player with photon number {0} but player was not found "
                        "in RemoteCharacterStates",
                        photonNumber));
    // Lists the players that are known, to set beside the number that wasn't found.
    int index = 0;
    for (const auto& [number, state] : m_RemoteCharacterStates)
        Log::Info(Format("[{0}] Found RemoteCharacterState PlayerNumber:{1}, PlayerName:{2}", ++index, state->PlayerId,
                         state->PlayerName));
}

bool RemoteCharacterStateManager::ContainsRemoteCharacterState(const RemoteCharacterState& state) const
{
    return m_RemoteCharacterStates.Contains(state.PhotonNumber);
}

void RemoteCharacterStateManager::AddRemoteCharacterState(const std::shared_ptr<RemoteCharacterState>& state)
{
    m_RemoteCharacterStates[state->PhotonNumber] = state;
}
