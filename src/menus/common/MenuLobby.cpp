#include "menus/common/MenuLobby.h"

#include "net/client/GameServerManager.h"

Ref<GameClient> MenuLobby::Client()
{
    const auto client = GameServerManager::FindClient();
    return client && client->State() == Realtime::ClientState::JoinedLobby ? client : nullptr;
}

void MenuLobby::Join()
{
    GameServerManager::Instance()->JoinLobby(GameServerManager::MatchmakingLobby());
}

void MenuLobby::JoinIfOutside()
{
    if (!Client() && GameServerManager::HasRegions())
        Join();
}
