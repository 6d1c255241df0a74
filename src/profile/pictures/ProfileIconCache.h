#pragma once

#include "engine/base/DateTime.h"
#include "engine/render/Picture.h"

/// The pictures of players that the device keeps, each in a file of its own.
namespace ProfileIconCache
{
constexpr std::size_t MOST_PICTURES = 500; ///< those that were written first make room

/// A picture, with the time at which the server got it.
struct Entry
{
    Picture Image;
    DateTime TimeStamp;
};

/// The picture of a player; none when it is missing or damaged.
std::optional<Entry> Read(const std::string& playerId);

/// Keep the picture of a player, and forget it.
void Write(const std::string& playerId, const Picture& picture, DateTime timeStamp);
void Remove(const std::string& playerId);
}
