#pragma once

#include "core/flow/GameManager.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "net/wire/RoomMessage.h"
#include "web/cache/GameDataManager.h"

using Events = GameRoomEvents;

/// Stands for the server of a room, for a player who is logged in: it says what it is told to, and keeps what he sends.
class ScriptedRoom
{
public:
    static constexpr uint8_t ME = 1; ///< the number of the local player

    /// Begins a new match, with the player in its room.
    explicit ScriptedRoom(GameMode mode, RoomType type = RoomType::Matchmaking)
    {
        Loadout.Kit = PhotonKit::None();
        GameManager::Initialize<MultiplayerGameState>();
        Room = BaseGameRoom::Create(EnumName(mode), "scripted", GameServerManager::FindClient()->ServerTime());
        Room->CustomProperties = {{CustomRoomProperties::GameMode, mode}, {CustomRoomProperties::RoomType, type}};
        Room->SendOperation.Add([this](uint8_t code, const Realtime::Parameters& content, bool) {
            if (code != RoomMessage<&IGameRoom::SendUpdateCharacterState>::CODE)
                Sent.push_back({code, content});
        });
        Tell({Realtime::Join, {{Realtime::ActorNr, GameServerManager::FindClient()->LocalPlayer.ActorNumber}}});
    }

    /// The account of a player.
    static std::string IdOf(uint8_t number) { return number == ME ? GameDataManager::PlayerId : NameOf(number); }
    static std::string NameOf(uint8_t number) { return "Player" + std::to_string(number); }

    void Tell(const Realtime::EventData& event) const { Room->OnEvent(event); }

    /// A player comes in with the local player's weapons, comes to life, dies, and leaves.
    void Join(uint8_t number, TeamID team = TeamID::None) const
    {
        Tell(RoomMessage<&Events::OnPlayerJoinedGame>(
            {number, ActorOf(number), IdOf(number), NameOf(number), HEALTH, HEALTH, team, Loadout}));
        Tell(RoomMessage<&Events::OnSetLoadout>(number, team, Loadout));
    }

    void Spawn(uint8_t number, const glm::vec3& position, TeamID team = TeamID::None) const
    {
        Tell(RoomMessage<&Events::OnPlayerRespawned>({number, "", HEALTH, HEALTH, position, 0, team, Loadout}));
    }

    void Kill(uint8_t victim, uint8_t attacker, PlayerDeathType type = PlayerDeathType::Killed) const
    {
        Tell(RoomMessage<&Events::OnPlayerDied>({type, victim, attacker}));
    }

    void Leave(uint8_t number) const { Tell({Realtime::Leave, {{Realtime::ActorNr, ActorOf(number)}}}); }

    /// The warm-up begins, to last for some milliseconds.
    void WarmUp(int32_t milliseconds = 3000) const
    {
        Tell(RoomMessage<&Events::OnSetWarmupMatchState>(MultiplayerGameState::Current()->RoomTime() + milliseconds));
    }

    /// The phase begins in which a mode is played.
    void Play(GameMode mode) const
    {
        static const std::map<GameMode, Realtime::EventData> PHASES{
            {GameMode::Training, RoomMessage<&Events::OnSetTrainingMatchState>()},
            {GameMode::Scavenge, RoomMessage<&Events::OnSetScavengeMatchState>()},
            {GameMode::Elimination, RoomMessage<&Events::OnSetEliminationMatchState>()},
            {GameMode::Mayhem, RoomMessage<&Events::OnSetMayhemMatchState>()},
            {GameMode::TeamDeathmatch, RoomMessage<&Events::OnSetTeamDeathmatchMatchState>()},
            {GameMode::Infected, RoomMessage<&Events::OnSetInfectedMatchState>()}};
        Tell(PHASES.at(mode));
    }

    std::shared_ptr<BaseGameRoom> Room;
    PhotonLoadout Loadout = GameDataManager::Loadout()->GetPhotonLoadout();
    std::vector<Realtime::EventData> Sent; ///< all but his movements

private:
    static constexpr int16_t HEALTH = 100;

    static int32_t ActorOf(uint8_t number) { return 100 + number; }
};
