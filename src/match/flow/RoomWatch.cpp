#include "match/flow/RoomWatch.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
#include "ui/modals/PopupModalUIViewController.h"

// In milliseconds, of a link over which something comes twice in a second.
static constexpr uint32_t SILENCE_TO_TELL = 2500;
static constexpr uint32_t SILENCE_TO_LEAVE = 5500;

/// Whether nothing has come for so long from the room of a match that is under way.
static bool IsSilentFor(uint32_t milliseconds)
{
    const auto match = MultiplayerGameState::Current();
    const auto client = GameServerManager::FindClient();
    return match && (match->IsMatchInProgress || match->IsWarmupMatchState()) && client &&
           client->State() == Realtime::ClientState::Joined && client->Peer->Silence() > milliseconds;
}

void RoomWatch::OnUpdate()
{
    Component::OnUpdate();
    const bool mayLeave = IsSilentFor(SILENCE_TO_LEAVE);
    m_Notice->SetActive(!mayLeave && IsSilentFor(SILENCE_TO_TELL));
    if (std::exchange(m_HasOffered, mayLeave) || !mayLeave)
        return;
    const auto leave = [match = MultiplayerGameState::Current()] {
        if (match)
            match->GiveUpConnection();
    };
    const auto popup = PopupModalUIViewController::Instance();
    popup->ShowMessage(LocalisationManager::Get("mainmenu.clans.my.reconnecting"), leave, {}, PopupStyle::Ok,
                       LocalisationManager::Get("hud.pause.quit"));
    popup->CloseOnce([] { return !IsSilentFor(SILENCE_TO_LEAVE); });
}

COMPONENT(RoomWatch)
