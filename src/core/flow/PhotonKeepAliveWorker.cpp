#include "core/flow/PhotonKeepAliveWorker.h"

#include "engine/base/Thread.h"
#include "net/client/GameServerManager.h"

static constexpr std::chrono::milliseconds PAUSE(5); // without one it would take a core from the loading

// The peer is all that the two threads share, and a client keeps its peer for life.
static void DoWork(const std::stop_token& stop, const std::shared_ptr<Realtime::Peer>& peer)
{
    NameThisThread("PhotonKeepAliveWorker");
    while (!stop.stop_requested())
    {
        peer->SendOutgoingCommands();
        std::this_thread::sleep_for(PAUSE);
    }
}

PhotonKeepAliveWorker::PhotonKeepAliveWorker()
{
    if (const auto client = GameServerManager::FindClient())
        m_Thread = std::jthread(DoWork, client->Peer);
}
