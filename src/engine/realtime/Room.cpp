#include "engine/realtime/Room.h"

#include "engine/realtime/Record.h"

namespace Realtime
{
void Room::Fill(const Parameters& answer)
{
    static_cast<RoomInfo&>(*this) = ReadRecord<RoomInfo>(answer);
    CustomProperties = answer.Get<Properties>(ParameterCode::RoomProperties);
    Players.clear();
    for (auto& player : ReadRecord<std::vector<Player>>(answer, ParameterCode::Players))
        Players.emplace(player.ActorNumber, std::move(player));
}

void Room::Apply(const EventData& event)
{
    const auto actor = event.Parameters.Get<int32_t>(ParameterCode::ActorNr);
    switch (event.Code)
    {
    case EventCode::Join:
        Players[actor] = ReadRecord<Player>(event.Parameters);
        break;
    case EventCode::Leave:
        Players.erase(actor);
        break;
    case EventCode::PropertiesChanged:
        IsOpen = event.Parameters.Get(ParameterCode::IsOpen, IsOpen);
        CustomProperties.Change(event.Parameters.Get<Properties>(ParameterCode::RoomProperties));
        if (const auto player = Players.find(actor); player != Players.end())
            player->second.CustomProperties.Change(event.Parameters.Get<Properties>(ParameterCode::PlayerProperties));
        break;
    }
    PlayerCount = static_cast<int32_t>(Players.size());
}
}
