#pragma once

#include "engine/realtime/ClientState.h"
#include "engine/realtime/Codes.h"

#include <vector>

/// Something that goes wrong whenever a server is asked a certain operation.
struct Fault
{
    enum class Kind
    {
        Refuse,  ///< the game refuses it, with the value as the cause
        Drop,    ///< the link ends
        Silence, ///< no answer comes
        Delay    ///< it is only looked at after so many milliseconds
    };

    Realtime::ServerKind Server;
    Realtime::OperationCode Operation;
    Kind What;
    int32_t Value = 0;
};

/// What shall go wrong in the room service, for tests of those who use it.
struct Faults
{
    std::vector<Fault> Operations;
    double Loss = 0;  ///< the part of all datagrams that are lost
    double Delay = 0; ///< seconds that each datagram takes each way
};
