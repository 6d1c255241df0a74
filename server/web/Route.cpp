#include "server/web/Route.h"

/// Whether a path has the parts that the pattern asks for. The named ones are found either way.
static bool Fits(std::string_view pattern, std::span<const std::string> path, CallFields& named)
{
    for (const auto& part : path)
    {
        pattern.remove_prefix(std::min<std::size_t>(1, pattern.size())); // the slash
        const auto wanted = pattern.substr(0, pattern.find('/'));
        if (wanted.starts_with('{'))
            named[std::string(wanted.substr(1, wanted.size() - 2))] = part;
        else if (wanted != part)
            return false;
        pattern.remove_prefix(wanted.size());
    }
    return pattern.empty();
}

const Route* FindRoute(std::string_view method, std::span<const std::string> path, CallFields& fields)
{
    static const std::span<const Route> SUBJECTS[] = {
        SessionRoutes(),   PlayerRoutes(), AccountRoutes(), LeaderboardRoutes(), ShopRoutes(),
        InventoryRoutes(), CrateRoutes(),  ClanRoutes(),    FileRoutes(),
    };
    for (const auto& routes : SUBJECTS)
        for (const auto& route : routes)
        {
            CallFields named;
            if (route.Method != method || !Fits(route.Path, path, named))
                continue;
            named.merge(fields); // a field can't take the place of a part of the path
            fields = std::move(named);
            return &route;
        }
    return nullptr;
}
