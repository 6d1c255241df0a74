#include "journeys/Companion.h"

#include "core/util/AngleConversion.h"
#include "engine/scene/Frame.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "net/wire/RoomMessage.h"
#include "server/Services.h"
#include "web/records/RecordKeys.h"
#include "web/records/Session.h"

#include <httplib.h>

using Events = GameRoomEvents;

static constexpr uint32_t MOVEMENT_INTERVAL_MS = 50;

Companion::Companion(Services& services, std::string roomName, std::optional<Realtime::RoomOptions> options)
    : Companion(services.Web(), services.Rooms(), std::move(roomName), std::move(options))
{
}

Companion::Companion(const WebServer& web, const RoomService& rooms, std::string roomName,
                     std::optional<Realtime::RoomOptions> options)
    : m_RoomName(std::move(roomName))
    , m_RoomOptions(std::move(options))
{
    const auto reply = httplib::Client(web.Address()).Post("/sessions", httplib::Params());
    const auto session = ReadWebJson<Models::PlayerSession>(reply->body, RECORD_KEYS).value();
    m_Client.MasterServerAddress = rooms.Regions().front().Server;
    m_Client.AuthValues = {*session.PlayerId, {{"session_token", *session.SessionToken}}};
    m_Client.LocalPlayer.CustomProperties[CustomPlayerProperties::PlayerId] = *session.PlayerId;
    m_Client.LocalPlayer.CustomProperties[CustomPlayerProperties::SpawnPointType] =
        SpawnPointType::TrainingShootingRange;
    m_Client.OnEvent.Add(this, &Companion::OnEvent);
    m_Client.Connect();
    m_KeepAlive = std::jthread([peer = m_Client.Peer](const std::stop_token& end) {
        for (; !end.stop_requested(); std::this_thread::sleep_for(std::chrono::milliseconds(100)))
            peer->SendOutgoingCommands();
    });

    SendOperation.Add([this](uint8_t code, const Realtime::Parameters& content, bool isReliable) {
        m_Client.OpRaiseEvent(code, content, isReliable);
    });
    Frame::Add(FrameStep::Results, [self = Ref(this)] {
        if (self)
            self->OnFrame();
    });
}

void Companion::OnFrame()
{
    m_Client.Service();
    if (!m_RoomName.empty() && m_Client.IsConnectedAndReady())
    {
        const auto name = std::exchange(m_RoomName, {});
        m_RoomOptions ? m_Client.OpJoinOrCreateRoom(name, *m_RoomOptions, GameServerManager::MatchmakingLobby())
                      : m_Client.OpJoinRoom(name);
    }
    if (IsAlive && m_Client.CurrentRoom() && RoomTime() >= m_NextMovement)
        TellPlace();
}

uint32_t Companion::RoomTime() const
{
    const auto created = m_Client.CurrentRoom()->CustomProperties.Get<int32_t>(CustomRoomProperties::CreationTime);
    return m_Client.Peer->ServerTime() - static_cast<uint32_t>(created);
}

void Companion::TellPlace()
{
    m_NextMovement = RoomTime() + MOVEMENT_INTERVAL_MS;
    SendUpdateCharacterState(Position, AngleConversion::Angle2Byte(Yaw), 0, PlayerStates::Grounded, RoomTime());
}

void Companion::JumpTo(const glm::vec3& place)
{
    Position = place;
    TellPlace();
}

/// The value of a message that calls a hook with one, or none for another message.
template <auto HOOK, class Value> static std::optional<Value> Read(const Realtime::EventData& event)
{
    if (event.Code != RoomMessage<HOOK>::CODE)
        return {};
    PayloadReader payload(std::get<Realtime::Bytes>(event.Parameters.at(PAYLOAD_KEY)));
    return Proxy<Value>::Deserialize(payload);
}

void Companion::OnEvent(const Realtime::EventData& event)
{
    if (event.Code == RoomMessage<&Events::OnGameStarted>::CODE)
        SendJoinGame();
    if (const auto player = Read<&Events::OnPlayerJoinedGame, PhotonPlayerState>(event); player && Number == 0)
        Number = player->PhotonNumber;
    if (const auto command = Read<&Events::OnPlayerCommand, PhotonPlayerCommand>(event))
        Commands.push_back(command->Command);
    if (const auto states = Read<&Events::OnSetCharacterStates, std::vector<PhotonCharacterState>>(event))
        std::ranges::copy_if(*states, std::back_inserter(Movements),
                             [&](const auto& state) { return state.PhotonNumber != Number; });

    if (Read<&Events::OnPlayerEquippedFuelRod, uint8_t>(event) == Number)
        CarriesRod = !CarriesRod;

    const auto respawn = Read<&Events::OnPlayerRespawned, PhotonPlayerRespawn>(event);
    if (respawn && respawn->PhotonNumber == Number)
    {
        IsAlive = true;
        Position = respawn->Position;
    }
    const auto death = Read<&Events::OnPlayerDied, PhotonPlayerDeath>(event);
    if (death && death->VictimPhotonNumber == Number)
    {
        IsAlive = false;
        ++Deaths;
    }
}

void Companion::Shoot(uint8_t victim, BodyPart bodyPart)
{
    SendPlayerCommand({Number, PlayerCommandType::Fire});
    SendHitPlayer({{victim, bodyPart, 1}});
}

void Companion::Leave()
{
    IsAlive = false;
    m_Client.Disconnect();
}
