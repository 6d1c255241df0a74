#pragma once

#include "engine/base/Describe.h"

#include <string>

namespace Realtime
{
/// A region and the address of its master server.
struct Region
{
    std::string Code;
    std::string Server;
    DESCRIBE(Region, Code, Server)
};
}
