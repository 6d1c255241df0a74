#pragma once

#include "core/flow/SceneLoader.h"
#include "net/client/RoomCallbacks.h"
#include "net/protocol/MatchEnumerations.h"
#include "ui/events/UIGroup.h"

namespace Velunor::Api::Models
{
struct Loadout;
}

/// The ways between the game's places: to the main menu, into the training ground, and into a developer's scene.
class Transitions : public SceneLoader
{
public:
    /// Ends the present game state and shows the main menu, at the place with a tag or as it usually opens. A screen
    /// that was faded to black is uncovered then, if that is asked for.
    void LoadMainMenu(UITag tag = UITag::None, bool fadeToBlack = true);

    /// Fades out of a match and shows the main menu where the player has left it. Nothing happens while he is on his
    /// way there already.
    void ReturnToMainMenu();

    /// Fades over to the view that tells the player to wait, unless that is under way, and calls back once it is open.
    void ShowLoading(const Action& onShown = {});

    /// Enters a room of the training ground, with a loadout to try or with null for the player's own.
    void LoadTrainingGround(const std::shared_ptr<const Velunor::Api::Models::Loadout>& loadout,
                            SpawnPointType spawnPointType);

    /// Plays in a scene without a room.
    void LoadDebugGame(const std::string& sceneName);

    DESCRIBE_AFTER(SceneLoader, Transitions)

private:
    /// How the menu is to open.
    struct MenuWish
    {
        UITag Tag;
        bool FadesToBlack;
    };

    void OnMainMenuLoaded();

    /// The place in the menus from which the player went into the present match.
    UITag FindOrigin() const;

    /// Enters a training room that is there, or else makes one.
    static void FindTrainingRoom();
    static void OnTrainingRoomEntered(const Realtime::Room& room);

    /// Tell the player why he isn't in the room, and lead him back.
    static void OnTrainingRoomEnterFailed(RoomEnterFailureCause cause);
    static void OnTrainingRoomLoadingDisconnected(Realtime::DisconnectCause cause);

    bool m_IsReturningToMenu = false;
    std::optional<MenuWish> m_MenuWish; ///< the last one, until the menu is there
    bool m_IsFadingToLoading = false;
};
