#include "match/ScriptedRoom.h"

#include "server/matches/MatchRules.h"

static constexpr int16_t HEALTH = 100;

static int32_t ActorOf(uint8_t number)
{
    return 100 + number;
}

ScriptedRoom::ScriptedRoom(GameMode mode, RoomType type)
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

std::string ScriptedRoom::IdOf(uint8_t number)
{
    return number == ME ? GameDataManager::PlayerId : NameOf(number);
}

void ScriptedRoom::Join(uint8_t number, TeamID team) const
{
    Tell(RoomMessage<&Events::OnPlayerJoinedGame>(
        {number, ActorOf(number), IdOf(number), NameOf(number), HEALTH, HEALTH, team, Loadout}));
    Tell(RoomMessage<&Events::OnSetLoadout>(number, team, Loadout));
}

void ScriptedRoom::Spawn(uint8_t number, const glm::vec3& position, TeamID team) const
{
    Tell(RoomMessage<&Events::OnPlayerRespawned>({number, "", HEALTH, HEALTH, position, 0, team, Loadout}));
}

void ScriptedRoom::Kill(uint8_t victim, uint8_t attacker, PlayerDeathType type) const
{
    Tell(RoomMessage<&Events::OnPlayerDied>({type, victim, attacker}));
}

void ScriptedRoom::Leave(uint8_t number) const
{
    Tell({Realtime::Leave, {{Realtime::ActorNr, ActorOf(number)}}});
}

void ScriptedRoom::WarmUp(int32_t milliseconds) const
{
    Tell(RoomMessage<&Events::OnSetWarmupMatchState>(MultiplayerGameState::Current()->RoomTime() + milliseconds));
}

void ScriptedRoom::Play(GameMode mode) const
{
    Tell(MatchRules::Of(mode).Play());
}
