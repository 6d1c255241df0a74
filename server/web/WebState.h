#pragma once

#include "engine/base/Regex.h"
#include "server/web/Accounts.h"
#include "server/web/AddressClaims.h"
#include "server/web/Catalogue.h"
#include "server/web/RecordTable.h"

/// The stars that a player has earned in missions.
struct MissionStars
{
    Models::ListOf<Models::SinglePlayScore> Scores;

    DESCRIBE(MissionStars, Scores)
};

/// What a player found in the crate that he opened last.
struct CrateOpening
{
    std::string Crate; ///< its id
    Models::CrateContents Contents;

    DESCRIBE(CrateOpening, Crate, Contents)
};

/// The date of a moment as players read it, and as it sorts.
std::string DateOf(DateTime moment);

/// When the leaderboards began anew, as they do every week.
DateTime LastLeaderboardReset();

/// All that the web API knows. What players change is kept in one file.
struct WebState
{
    /// Opens the state in a folder, and makes both when they aren't there.
    explicit WebState(const std::filesystem::path& folder);

    /// Makes a new guest, who has what the catalogue gives to all newcomers.
    Models::Player AddGuest();

    /// Opens a session for a player, and counts it.
    Models::PlayerSession LogIn(Models::Player& player);

    /// Stores a player. The loadout takes the levels and skins of the items that the player owns.
    void Save(Models::Player& player) const;

    /// Shows in a clan what its members are called and have by now.
    void Refresh(Models::ApiClan& clan) const;

    /// Shows in a player's list what his friends are called by now.
    void Refresh(Models::Player& player) const;

    /// All clans.
    std::vector<Models::ApiClan> FindClans() const;

    /// The clan of a player, or null.
    std::shared_ptr<Models::ApiClan> FindClanOf(const std::string& playerId) const;

    const GameCatalogue Catalogue;
    const Regex NameRule; ///< the game's own, of what players may be called
    ::Database Database;
    ::Accounts Accounts{Database};
    AddressClaims Claims{Database};
    const RecordTable<Models::Player> Players{Database, "player"};
    const RecordTable<Models::ApiClan> Clans{Database, "clan"};
    const RecordTable<Models::CardShop> CardShops{Database, "card_shop"}; ///< by the players' ids
    const RecordTable<MissionStars> Missions{Database, "missions"};       ///< likewise
    const RecordTable<CrateOpening> Openings{Database, "opening"};        ///< likewise

    Models::AppConfig AppConfig;                ///< what the game is told at its start
    const std::string SigningKey = NewSecret(); ///< proves that an address for an upload comes from here
};
