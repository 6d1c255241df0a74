#include "net/client/GameClient.h"

#include "core/settings/Settings.h"
#include "core/util/Extensions.h"
#include "engine/realtime/Codes.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"
#include "web/cache/GameDataManager.h"
#include "web/records/Session.h"

using namespace Realtime;

GameClient::GameClient(bool isDebug) : IsDebug(isDebug)
{
    if (!Settings::AppConfig())
        throw InvalidOperation("The room service can't be used before the login");
    AppId = Settings::AppConfig()->GameCloudAppId.value_or("");
    AppVersion = Settings::Global()->Version;
    NameServerAddress = Settings::Deployment()->NameServerAddress;
    OnEvent.Add([this](const EventData& event) { m_IsWelcomed |= event.Code == EventCode::Join; });
}

bool GameClient::ConnectToMaster()
{
    AuthValues = {GameDataManager::PlayerId,
                  {{"player_id", GameDataManager::PlayerId}, {"session_token", GameDataManager::SessionToken}}};
    LocalPlayer.NickName = GameDataManager::PlayerName();
    LocalPlayer.CustomProperties[CustomPlayerProperties::PlayerId] = GameDataManager::PlayerId;

    const auto& customAddress = Settings::CustomGameServerAddress();
    if (customAddress.empty())
    {
        Trace(Format("[GameClient.Connect] connecting to region master server {0}...", Region));
        return ConnectToRegionMaster(Region);
    }
    Trace(Format("[GameClient.Connect] connecting to custom master server {0}...", customAddress));
    MasterServerAddress = customAddress;
    return Connect();
}

void GameClient::UpdateRegion()
{
    Trace("[GameClient.UpdateRegion]");
    if (const auto chosen = Settings::CustomPhotonRegion(); chosen != RegionToken::Auto)
    {
        Region = Extensions::ToUnderScores(chosen);
        return;
    }
    const auto order = [this](const Realtime::Region& region) {
        return static_cast<uint32_t>(GetAveragePing(region.Code)); // none comes last
    };
    if (!AvailableRegions().empty())
        Region = std::ranges::min_element(AvailableRegions(), {}, order)->Code;
}

int32_t GameClient::GetAveragePing(const std::string& region) const
{
    const auto found = m_Pings.find(region);
    if (found == m_Pings.end())
        return -1;
    int32_t sum = 0;
    for (const int32_t milliseconds : found->second)
        sum += milliseconds;
    return sum / found->second.Count();
}

void GameClient::AddPingResult(const std::string& region, int32_t milliseconds)
{
    m_Pings.try_emplace(region, PING_BUFFER).first->second.Enqueue(milliseconds);
}

void GameClient::AddRoomLogic(BaseGameRoom& room)
{
    room.SendOperation.Add(this, &GameClient::OpRaiseEvent);
    OnEvent.Add(&room, &BaseGameRoom::OnEvent);
}

void GameClient::RemoveRoomLogic()
{
    auto* room = dynamic_cast<BaseGameRoom*>(CurrentRoom().get());
    if (!room)
        return;
    room->SendOperation.Remove(this, &GameClient::OpRaiseEvent);
    OnEvent.Remove(room, &BaseGameRoom::OnEvent);
}

std::shared_ptr<Room> GameClient::CreateRoom(const std::string& name, const Parameters& answer)
{
    Log::Info(Format("[GameClient.CreateRoom] roomName: {0}", name));
    m_IsWelcomed = false;
    const auto properties = answer.Get<Properties>(ParameterCode::RoomProperties);
    const auto creationTime = static_cast<uint32_t>(properties.Get<int32_t>(CustomRoomProperties::CreationTime));
    const auto room = BaseGameRoom::Create(answer.Get<std::string>(ParameterCode::PluginName), name, creationTime);
    if (room)
        AddRoomLogic(*room);
    return room;
}

void GameClient::OnOperationResponse(const OperationResponse& response)
{
    Trace(Format("[GameClient.OnOperationResponse] operation code:{0} return code:{1}", response.Code,
                 response.ReturnCode));
    m_OperationResponse = response;
    const bool isRefusedByGame = response.ReturnCode > 0;
    m_RoomEnterFailureCause = isRefusedByGame ? response.Parameters.Get<::RoomEnterFailureCause>(ParameterCode::Cause)
                                              : RoomEnterFailureCause::None;
    RealtimeClient::OnOperationResponse(response);
}

void GameClient::OnStatusChanged(StatusCode code)
{
    Trace(Format("[GameClient.OnStatusChanged] status code:{0}", code));
    if (code == StatusCode::Disconnected)
        RemoveRoomLogic();
    RealtimeClient::OnStatusChanged(code);
}

void GameClient::Trace(std::string_view text) const
{
    if (IsDebug)
        Log::Info(text);
}

void GameClient::DebugReturn(LogType, const std::string& message)
{
    LastError = message;
    if (IsDebug)
        Log::Warning(Format("[GameClient.DebugReturn] message:{0}", message));
}
