#include "server/web/WebState.h"

#include "engine/scene/DataNode.h"
#include "web/records/RecordEnumerations.h"
#include "web/records/SharedRules.h"

static constexpr const char* TABLES[] = {
    "CREATE TABLE IF NOT EXISTS records (kind TEXT, id TEXT, json TEXT NOT NULL, PRIMARY KEY (kind, id))",
    ("CREATE TABLE IF NOT EXISTS accounts (player_id TEXT PRIMARY KEY, session TEXT UNIQUE, pass_key TEXT, "
     "is_banned INTEGER NOT NULL DEFAULT 0)"),
    ("CREATE TABLE IF NOT EXISTS claims (player_id TEXT PRIMARY KEY, email TEXT NOT NULL, link TEXT UNIQUE, "
     "is_confirmed INTEGER NOT NULL DEFAULT 0)"),
    "CREATE TABLE IF NOT EXISTS secrets (name TEXT PRIMARY KEY, value TEXT NOT NULL)",
    "CREATE TABLE IF NOT EXISTS files (path TEXT PRIMARY KEY, content BLOB NOT NULL, changed TEXT NOT NULL)",
};

/// The file of the state; its folder is made, because the database won't.
static std::filesystem::path FileIn(const std::filesystem::path& folder)
{
    std::filesystem::create_directories(folder);
    return folder / "server.sqlite";
}

WebState::WebState(const std::filesystem::path& folder)
    : Catalogue(ReadCatalogue(CATALOGUE_FOLDER, ASSETS_FOLDER "/maps"))
    , NameRule(DataNode::ReadFile(ASSETS_FOLDER "/settings/GlobalSettings.yaml")
                   ->Get("NameRegex", DataNode::Kind::Text)
                   .Text)
    , Database(FileIn(folder))
{
    for (const auto* table : TABLES)
        Database.Run(table);
}

std::string DateOf(DateTime moment)
{
    constexpr std::size_t LENGTH = 10; // 2040-12-31
    return moment.ToText().substr(0, LENGTH);
}

static std::string Today()
{
    return DateOf(DateTime::UtcNow());
}

DateTime LastLeaderboardReset()
{
    constexpr int64_t WEEK = SharedRules::TOURNAMENT_LENGTH * DateTime::TICKS_PER_SECOND;
    return DateTime(DateTime::UtcNow().Ticks / WEEK * WEEK); // the first day of all was a Monday
}

Models::Player WebState::AddGuest()
{
    const auto id = NewSecret();
    Models::Player guest = Catalogue;
    guest.Id = id;
    guest.CreationDate = Today();
    guest.Profile = std::make_shared<Models::Profile>(*guest.Profile);
    guest.Profile->Id = id;
    guest.Profile->Name = "Survivor " + id.substr(0, 6);
    guest.Profile->League = "none";
    guest.Profile->CreationDate = Today();
    guest.Loadout = std::make_shared<Models::Loadout>(*guest.Loadout);
    Save(guest);
    Accounts.Add(id);
    return Players.Find(id).value(); // which shares nothing with the catalogue
}

Models::PlayerSession WebState::LogIn(Models::Player& player)
{
    player.LastLoggedInDate = player.Profile->LastSeen = Today();
    ++player.SessionCount;
    Save(player);
    return Accounts.OpenSession(*player.Id);
}

template <class Item> static void TakeOwned(std::shared_ptr<Item>& slot, const Models::ListOf<Item>& owned)
{
    if (auto item = FindById(owned, slot->Id))
        slot = std::move(item);
}

void WebState::Save(Models::Player& player) const
{
    auto& loadout = *player.Loadout;
    TakeOwned(loadout.Character, player.Inventory->Characters);
    for (auto* weapon : {&loadout.MeleeWeapon, &loadout.PrimaryWeapon, &loadout.SecondaryWeapon})
        TakeOwned(*weapon, player.Inventory->Weapons);
    Players.Save(*player.Id, player);
}

void WebState::Refresh(Models::ApiClan& clan) const
{
    clan.Medals = 0;
    for (const auto& member : clan.ClanMembers)
    {
        const auto profile = Players.Find(*member->PlayerId).value().Profile;
        member->PlayerName = profile->Name;
        member->Medals = std::to_string(profile->Medals);
        member->CountryCode = profile->CountryCode;
        if (member->Role != EnumName(ClanRole::Pending))
            clan.Medals += profile->Medals;
    }
}

void WebState::Refresh(Models::Player& player) const
{
    for (const auto& entry : player.Friends)
        entry->Name = Players.Find(*entry->Id).value().Profile->Name;
}

std::vector<Models::ApiClan> WebState::FindClans() const
{
    auto clans = Clans.All();
    for (auto& clan : clans)
        Refresh(clan);
    return clans;
}

std::shared_ptr<Models::ApiClan> WebState::FindClanOf(const std::string& playerId) const
{
    for (auto& clan : Clans.All())
    {
        if (std::ranges::find(clan.ClanMembers, playerId, &Models::ApiClanMember::PlayerId) == clan.ClanMembers.end())
            continue;
        Refresh(clan);
        return std::make_shared<Models::ApiClan>(std::move(clan));
    }
    return nullptr;
}
