#include "web/cache/PlayerCache.h"

#include "web/cache/GameDataManager.h"
#include "web/client/WebApi.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/records/SharedRules.h"

RecordMap<&Models::Friend::Id> PlayerCache::Friends;
RecordMap<&Models::SinglePlayScore::Map> PlayerCache::SinglePlayScores;

static constexpr auto NAME_CHANGE = "contraband_name_change";
static constexpr auto SURVIVOR_INFECTED = "infected_idd_soldier";

std::shared_ptr<Models::Player> PlayerCache::Player = std::make_shared<Models::Player>(
    Models::Player{.Profile = std::make_shared<Models::Profile>(), .Loadout = std::make_shared<Models::Loadout>()});

void PlayerCache::MergeProfile(const std::shared_ptr<Models::Profile>& fetched)
{
    if (fetched->Id != PlayerId) // it was asked for before another player logged in
        return;
    const auto current = Profile();
    fetched->Level = current->Level;
    fetched->Xp = current->Xp;
    fetched->Medals = current->Medals;
    fetched->League = current->League;
    Player->Profile = fetched;
    Log::Info("[GameDataManager] Profile updated");
    OnProfileUpdated();
}

void PlayerCache::UpdatePlayerProfile()
{
    const auto take = [changes = WebApi::ChangeCount()](const std::shared_ptr<Models::Profile>& fetched) {
        const bool isCurrent = !WebApi::IsChanging() && changes == WebApi::ChangeCount();
        isCurrent ? MergeProfile(fetched) : WebApi::OnStale(0); // it may lack what he has bought meanwhile
    };
    WebClient::Instance()->GetLocalPlayerProfile(take, [](const WebRequestError& error) {
        Log::Info(Format("Failed to update local player profile. [{0}]", error.ToString()));
    });
}

bool PlayerCache::CanChangeName()
{
    const auto changes = GameDataManager::InventoryContraband.Find(NAME_CHANGE);
    return changes && changes->Quantity > 0;
}

void PlayerCache::UseChangeName()
{
    if (!CanChangeName())
        return Log::Error("Cannot use change name item as it's either not in the players inventory or they have no "
                          "name changes remaining.");
    --GameDataManager::InventoryContraband.At(NAME_CHANGE)->Quantity;
}

void PlayerCache::SetFriends(const Models::FriendList& friends)
{
    Friends = friends.Friends;
    OnFriendsReplaced();
}

/// Replaces a part of a loadout by the player's own item with its id; an empty part stays, and one that the service has
/// left out becomes empty.
template <class Part>
static void Refresh(std::shared_ptr<Part>& part, const auto& inventory, const std::shared_ptr<Part>& none)
{
    if (!part)
        part = none;
    if (const auto owned = inventory.Find(part->Id))
        part = owned;
}

void PlayerCache::RefreshLoadout()
{
    using namespace Models;
    auto& loadout = *Loadout();
    Refresh(loadout.Character, GameDataManager::InventoryCharacters,
            std::make_shared<LoadoutCharacter>("", "", GameDataManager::FIRST_LEVEL));
    for (auto* weapon : {&loadout.MeleeWeapon, &loadout.PrimaryWeapon, &loadout.SecondaryWeapon})
        Refresh(*weapon, GameDataManager::InventoryWeapons, LoadoutWeapon::None());
    Refresh(loadout.Kit, GameDataManager::InventoryKits, LoadoutKit::None());
}

bool PlayerCache::IsLoadoutInInventory(const Models::Loadout& loadout)
{
    const auto owns = [](const auto& inventory, const auto& part) { return part && inventory.Contains(part->Id); };
    return owns(GameDataManager::InventoryCharacters, loadout.Character) &&
           owns(GameDataManager::InventoryWeapons, loadout.MeleeWeapon) &&
           owns(GameDataManager::InventoryWeapons, loadout.PrimaryWeapon) &&
           owns(GameDataManager::InventoryWeapons, loadout.SecondaryWeapon) &&
           owns(GameDataManager::InventoryKits, loadout.Kit);
}

std::shared_ptr<Models::Loadout> PlayerCache::GetAiInfectedLoadout(const std::string& infectedType)
{
    using namespace Models;
    return std::make_shared<Models::Loadout>(
        std::make_shared<LoadoutCharacter>(infectedType, "", GameDataManager::FIRST_LEVEL), LoadoutWeapon::None(),
        std::make_shared<LoadoutWeapon>(SharedRules::AttackOf(infectedType), GameDataManager::FIRST_LEVEL, ""),
        LoadoutWeapon::None(), LoadoutKit::None());
}

std::shared_ptr<Models::Loadout> PlayerCache::GetSurvivorInfectedLoadout()
{
    return GetAiInfectedLoadout(SURVIVOR_INFECTED);
}

int32_t PlayerCache::GetEarnedMissionStars()
{
    int32_t stars = 0;
    for (const auto& [map, score] : SinglePlayScores)
        stars += score->Stars;
    return stars;
}
