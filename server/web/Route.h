#pragma once

#include "server/web/Call.h"

#include <span>

/// What a call gets back.
struct Answer
{
    std::string Body;
    std::string Type = "application/json; charset=utf-8"; ///< by the short name the library would know it, and pack it
    DateTime LastModified;                                ///< of a file
};

/// Who may make a call.
enum class Caller
{
    Player, ///< who is logged in; the session token tells
    Anyone
};

/// What answers the calls with one method to one kind of path.
struct Route
{
    std::string_view Method;
    std::string_view Path; ///< "{name}" stands for any one part, which the call gets as a field
    Answer (*Run)(Call& call);
    Caller Who = Caller::Player;
};

/// Sends the record, text or truth value that a function returns.
template <auto function> Answer Reply(Call& call)
{
    return {WriteWebJson(function(call), RECORD_KEYS)};
}

// The routes by subject, each with the functions that it needs in a file of its own. The first that fits is taken.
std::span<const Route> SessionRoutes();
std::span<const Route> PlayerRoutes();
std::span<const Route> AccountRoutes();
std::span<const Route> LeaderboardRoutes();
std::span<const Route> ShopRoutes();
std::span<const Route> InventoryRoutes();
std::span<const Route> CrateRoutes();
std::span<const Route> ClanRoutes();
std::span<const Route> FileRoutes();

/// The route for a method and the parts of a path, whose named parts it adds to the fields; null when there is none.
const Route* FindRoute(std::string_view method, std::span<const std::string> path, CallFields& fields);
