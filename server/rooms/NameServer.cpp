#include "server/rooms/NameServer.h"

#include "engine/realtime/Record.h"

using namespace Realtime;

NameServer::NameServer(const RoomServiceSettings& settings, const Address& address, std::vector<Region> regions)
    : RoomServer(ServerKind::NameServer, settings, address)
    , m_Regions(std::move(regions))
{
}

void NameServer::OnAuthenticated(const Question& question, const AuthenticationRequest& request)
{
    const auto region = std::ranges::find(m_Regions, request.Region, &Region::Code);
    if (region == m_Regions.end())
        Answer(question, ReturnCode::UnknownRegion);
    else
        Answer(question, ToValue(*region));
}

void NameServer::OnQuestion(const Question& question)
{
    if (question.Operation == OperationCode::GetRegions)
        Answer(question, ToValue(m_Regions));
    else
        Answer(question, ReturnCode::NotPossible);
}
