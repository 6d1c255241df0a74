#pragma once

#include <thread>

/// Keeps the link to the room service alive for as long as it lives itself, however long the frames take meanwhile.
class PhotonKeepAliveWorker
{
public:
    /// Begins to send in a thread of its own, if the game has a client of the room service.
    PhotonKeepAliveWorker();

private:
    std::jthread m_Thread;
};
