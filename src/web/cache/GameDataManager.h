#pragma once

#include "core/util/LimitedQueue.h"
#include "core/util/MonoSingleton.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/MatchmakingSearchCriteria.h"
#include "web/cache/CatalogueCache.h"
#include "web/cache/CrateCache.h"
#include "web/cache/InventoryCache.h"
#include "web/cache/ItemDetails.h"
#include "web/cache/LeaderboardCache.h"
#include "web/cache/PlayerCache.h"
#include "web/cache/PlayerHistory.h"

/// All that the game knows of its player and of what it is made of, as `GameDataManager::Weapons`. Each base has one
/// subject. A login fills it, and the next one replaces it; screens change single records and lists in place.
class GameDataManager : public MonoSingleton<GameDataManager>,
                        public PlayerCache,
                        public InventoryCache,
                        public CrateCache,
                        public CatalogueCache,
                        public ItemDetails,
                        public LeaderboardCache,
                        public PlayerHistory
{
public:
    static constexpr auto HUD_VERSION_KEY = "HUD_VERSION";

    static inline DateTime ServerTime;                  ///< the server's clock at the login
    static inline int32_t StoredHUDVersion = -1;        ///< the version that the player's own layout of the HUD is for
    static inline LimitedQueue<LogMessage> DebugLog{1}; ///< the latest lines of the log, for reports

    /// Raised when a login has filled the cache.
    static inline Event<> OnLoggedIn;

    /// Takes the reply to a login. One that lacks the profile, inventory or loadout raises ParseError and changes
    /// nothing.
    static void SetPlayerWithConfig(const std::shared_ptr<Models::PlayerWithConfig>& reply);

    /// The server's clock now.
    static DateTime ServerNow();

    /// Reads the stored version of the HUD's layout.
    static void UpdateHUDVersion();

    /// The platform as the service names it.
    static std::string GetPlatformString();

    /// The condition on rooms for the player's league and a step of the search; none when all leagues will do.
    static std::optional<std::string> GetSQLLobbyFilter(MatchmakingSearchCriteria criteria);

    /// The same, joined with the condition that a room has this mode.
    static std::string GetSQLLobbyFilter(MatchmakingSearchCriteria criteria, GameMode gameMode);

    DESCRIBE_AFTER(MonoSingleton, GameDataManager)

private:
    void OnStart() override;
    void OnDebugLog(const LogMessage& message) { DebugLog.Enqueue(message); }
};
