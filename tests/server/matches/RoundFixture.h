#pragma once

#include "server/matches/RoomInHand.h"

/// The modes that are played to an end, and the practice if that is wanted too.
inline std::vector<GameMode> AllModes(bool withPractice)
{
    std::vector<GameMode> modes;
    for (const auto& rules : MatchRules::All())
        if (withPractice || !rules.IsPractice)
            modes.push_back(rules.Mode);
    return modes;
}

/// Sets a person into a round of a room in hand.
class RoundFixture : public testing::Test, protected RoomInHand
{
protected:
    /// A person in a round that has just begun.
    Fighter& Play(GameMode mode, const std::string& map = "harbour", RoomType type = RoomType::Matchmaking)
    {
        Open(mode, map, type);
        auto& person = Join();
        while (!Game->IsOn || std::isfinite(person.PlaysFrom))
            Step();
        return person;
    }

    /// The same without any stand-in.
    Fighter& PlayAlone(GameMode mode, RoomType type = RoomType::Matchmaking)
    {
        const auto& settings = MatchRules::Of(mode).SettingsIn(Web.Catalogue().GameServerSettings);
        const_cast<Models::GameModeSettings&>(settings).MinimumPlayers = 1;
        return Play(mode, "harbour", type);
    }

    /// Puts a person at the map's first prop of a kind whose value holds a word.
    const Models::MapProp& GoTo(Fighter& person, const std::string& kind, const std::string& word = {})
    {
        const auto& prop = **std::ranges::find_if(Game->Map.Props, [&](const auto& each) {
            return each->PropId == kind && each->Value.value_or("").find(word) != std::string::npos;
        });
        person.Movement.Position = {prop.XPos, prop.YPos, prop.ZPos};
        return prop;
    }

    Models::Profile ProfileOf(const Fighter& person) { return *Web.FindPlayer(*person.PlayerId)->Profile; }
};
