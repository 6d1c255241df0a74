#include "match/flow/RoomWatch.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"

// In milliseconds, of a link over which something comes twice in a second.
static constexpr uint32_t SILENCE_TO_TELL = 2500;
static constexpr uint32_t SILENCE_TO_LEAVE = 5500;

/// Whether nothing has come for so long from the room of a match that is under way. It is so between two rounds, too,
/// and from the decision until the closing scene.
static bool IsSilentFor(uint32_t milliseconds)
{
    const auto match = MultiplayerGameState::Current();
    const auto client = GameServerManager::FindClient();
    const bool isUnderWay =
        match && match->IsInGame() && !match->IsLoadingMatchState() && !match->IsFinishedMatchState();
    return isUnderWay && client && client->State() == Realtime::ClientState::Joined &&
           client->Peer->Silence() > milliseconds;
}

bool RoomWatch::OffersToLeave()
{
    return IsSilentFor(SILENCE_TO_LEAVE);
}

void RoomWatch::OnUpdate()
{
    Component::OnUpdate();
    m_Notice->SetActive(IsSilentFor(SILENCE_TO_TELL));
    m_WayOut->SetActive(OffersToLeave());
}

void RoomWatch::OnLeaveButtonPress()
{
    MultiplayerGameState::Current()->GiveUpConnection();
}

COMPONENT(RoomWatch)
