#pragma once

#include "engine/base/Event.h"
#include "web/cache/RecordMap.h"
#include "web/records/Player.h"

/// Who plays, with whom, and how far the player has come.
class PlayerCache
{
public:
    static inline std::string PlayerId;
    static inline std::string SessionToken; ///< a secret, never to be logged or shown

    static std::shared_ptr<Models::Player> Player; ///< before the login, one of whom nothing is known
    static RecordMap<&Models::Friend::Id> Friends;
    static RecordMap<&Models::SinglePlayScore::Map> SinglePlayScores;

    /// What the player won in the last match, until the main menu has shown it.
    static inline int32_t GainedExperience = 0;
    static inline int32_t GainedMedals = 0; ///< less than 0 when the player lost some
    static inline std::string GainedCrateType;
    static inline std::string GainedCrateId;

    /// Raised when the service has sent the list of friends anew.
    static inline Event<> OnFriendsReplaced;

    /// Raised when the service has sent the profile anew, after a match or a change that has failed.
    static inline Event<> OnProfileUpdated;

    /// Parts of the player's record.
    static std::shared_ptr<Models::Profile> Profile() { return Player->Profile; }
    static std::shared_ptr<Models::Loadout> Loadout() { return Player->Loadout; }
    static std::string PlayerName() { return Profile()->Name.value_or(""); }

    /// Fetches the profile after a match. Level, experience, medals and league stay as they are: the main menu counts
    /// them up from what the match brought.
    static void UpdatePlayerProfile();

    /// Takes a fetched profile in the same way.
    static void MergeProfile(const std::shared_ptr<Models::Profile>& fetched);

    /// Whether the player may take another name, and the use of one of these changes.
    static bool CanChangeName();
    static void UseChangeName();

    /// Takes a new list of friends.
    static void SetFriends(const Models::FriendList& friends);

    /// Makes the parts of the loadout the player's own items again, so that it shows whatever changes in them.
    static void RefreshLoadout();

    /// Whether the player owns all parts of a loadout.
    static bool IsLoadoutInInventory(const Models::Loadout& loadout);

    /// What an infected of a kind carries, and a player who has become one.
    static std::shared_ptr<Models::Loadout> GetAiInfectedLoadout(const std::string& infectedType);
    static std::shared_ptr<Models::Loadout> GetSurvivorInfectedLoadout();

    /// How many stars the player has earned in all missions.
    static int32_t GetEarnedMissionStars();
};
