#pragma once

#include "menus/play/LobbyUITab.h"
#include "net/protocol/MatchEnumerations.h"

#include <map>

class Label;

/// A card for each mode, which starts the search for a match and tells how many are being played.
class QuickPlayUITab : public LobbyUITab
{
public:
    /// What tells of the rooms of a mode.
    struct ModeCount
    {
        Ref<Label> GamesText;
        Ref<SceneObject> GamesAvailable; ///< shown while one of them is open

        DESCRIBE(ModeCount, GamesText, GamesAvailable)
    };

    /// Searches a match of a mode, unless the player is in a party.
    void MatchMake(GameMode mode);

    DESCRIBE_AFTER(LobbyUITab, QuickPlayUITab, m_Counts, MatchMake)

private:
    void ShowRooms() override;

    /// Goes on at once, or the first time that no slot is free for another crate, when the player has read that.
    static void SupplyCrateCheck(const std::function<void()>& start);

    std::map<GameMode, ModeCount> m_Counts;
};
