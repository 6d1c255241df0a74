#include "web/cache/GameDataManager.h"

#include "core/flow/GameManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/util/Extensions.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentClass.h"
#include "net/protocol/CustomProperties.h"

void GameDataManager::OnStart()
{
    MonoSingleton::OnStart();
    DebugLog = LimitedQueue<LogMessage>(Settings::Global()->DebugLogLimit);
    Log::OnMessage.Add(this, &GameDataManager::OnDebugLog);
    UpdateHUDVersion();
}

void GameDataManager::SetPlayerWithConfig(const std::shared_ptr<Models::PlayerWithConfig>& reply)
{
    if (!reply->Profile || Models::IsEmpty(reply->Profile->Id) || !reply->Inventory || !reply->Loadout)
        throw ParseError("The reply to the login lacks the player's profile, inventory or loadout");
    GameManager::Instance()->ResetTime(); // the last step that can fail

    PlayerId = *reply->Profile->Id;
    Player = reply;
    Friends = reply->Friends;
    SinglePlayScores = reply->SinglePlayerScores;

    SetInventory(*reply->Inventory);
    RefreshLoadout();

    Characters = reply->Characters;
    CharacterSkins = reply->CharacterSkins;
    CharacterUpgrades = reply->CharacterUpgrades;
    Weapons = reply->Weapons;
    WeaponSkins = reply->WeaponSkins;
    WeaponUpgrades = reply->WeaponUpgrades;
    Kits = reply->Kits;
    Maps = reply->Maps;
    Props = reply->Props;
    Pickups = reply->Pickups;
    Leagues = reply->Leagues;
    XpLevels = reply->XpLevels;
    ItemUpgradeCosts = reply->ItemUpgradeCosts;
    CardUpgradeXpValues = reply->CardUpgradeXpValues;
    Crates = reply->Crates;
    ThoriumPacks = reply->ThoriumPacks;
    CardShop = reply->CardShop;

    ServerTime = reply->ServerTime;
    LastFreeCrateIssued = reply->Profile->LastFreeCrateUnlockTime;
    LastLeaderBoardReset = reply->LastLeaderBoardReset;
    IsLeaderboardDirty = true;
    OnLoggedIn();
}

DateTime GameDataManager::ServerNow()
{
    return ServerTime.AddSeconds(GameManager::Instance()->TimeSinceGameStart());
}

void GameDataManager::UpdateHUDVersion()
{
    StoredHUDVersion = PlayerPrefsUtil::GetInt(HUD_VERSION_KEY, -1);
}

std::string GameDataManager::GetPlatformString()
{
    switch (Device::Current().Platform)
    {
    case PlatformKind::Android:
        return "android";
    case PlatformKind::IPhonePlayer:
        return "ios";
    case PlatformKind::OSXPlayer:
        return "macos";
    case PlatformKind::WindowsPlayer:
        return "windows";
    default:
        return "unknown";
    }
}

std::optional<std::string> GameDataManager::GetSQLLobbyFilter(MatchmakingSearchCriteria criteria)
{
    if (criteria == MatchmakingSearchCriteria::Everyone)
        return {};
    const auto& filters = Settings::Global()->SQLLobbyFilters;
    const auto found = filters.find(Extensions::ToCamelCase(Profile()->League.value_or("")));
    const auto& steps = found != filters.end() ? found->second : filters.at("None");
    return steps.at(static_cast<std::size_t>(criteria));
}

std::string GameDataManager::GetSQLLobbyFilter(MatchmakingSearchCriteria criteria, GameMode gameMode)
{
    const auto league = GetSQLLobbyFilter(criteria).value_or("");
    return Format("{0}{1}{2} = {3}", league, league.empty() ? "" : " AND ", CustomRoomProperties::GameMode,
                  static_cast<int>(gameMode));
}

COMPONENT(GameDataManager)
