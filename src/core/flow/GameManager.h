#pragma once

#include "core/states/BaseGameState.h"
#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/base/DateTime.h"
#include "ui/events/UIGroup.h"

namespace Velunor::Api::Models
{
struct Loadout;
}

/// Owns the one game state and drives it, notices long pauses, and runs work that waits for a time or a condition. It
/// also loads the scenes that follow start-up, and leads from one place of the game to the next.
class GameManager : public MonoSingleton<GameManager>
{
public:
    static constexpr int ORDER = UpdateOrder::GameState;

    using Action = std::function<void()>;
    using Condition = std::function<bool()>;

    /// The present game state; empty while there is none.
    static Ref<BaseGameState> GameState() { return s_GameState.get(); }

    static bool IsGameStateInitialized() { return s_GameState != nullptr; }
    static bool IsMenu() { return Is(GameStateType::Menu); }
    static bool IsMultiplayer() { return Is(GameStateType::Multiplayer); }
    static bool IsTraining();

    /// The present state as one of a kind; when it isn't one, that is an error in the log and the result is empty.
    template <class T> static Ref<T> GameStateAs()
    {
        const auto state = GameState().template As<T>();
        if (!state)
            Log::Error("Cannot return GameState as type:" + std::string(TypeName<T>()));
        return state;
    }

    /// Disposes the present state, then makes one of another kind the present one.
    template <class T> static void Initialize()
    {
        Dispose();
        s_GameState = std::make_shared<T>();
    }

    /// Disposes the present state.
    static void Dispose();

    /// Whether the application is paused, or came back less than half a second ago. A connection that breaks then
    /// needs no explanation.
    static bool IsRecentlyUnpaused() { return s_IsRecentlyUnpaused; }

    /// Begins to count the time since the login.
    void ResetTime();

    /// The seconds since the login, as of this frame.
    float TimeSinceGameStart() const { return m_TimeSinceStart; }

    /// Takes note that the application is left or comes back.
    void SetIsPaused(bool isPaused);

    /// Raised when a phone's player comes back after so many seconds that the session has ended, unless he left to
    /// type something.
    Event<float> OnSessionTimedOut;

    /// Runs an action after some seconds of game time.
    void InvokeInSeconds(Action action, float seconds);

    /// Runs an action once a condition holds, which is tested after a minimum time and then at the end of each frame.
    /// When it doesn't hold within the maximum time, the time-out runs instead, or the action if there is none; a
    /// maximum of 0 waits for ever.
    void InvokeWhenReady(Action action, Condition condition, Action timeout = {}, float minSeconds = 0,
                         float maxSeconds = 0);

    /// The same as tasks that another component starts and so can end.
    static Task StartInvokeInSeconds(Action action, float seconds);
    static Task StartInvokeWhenReady(Action action, Condition condition, Action timeout, float minSeconds,
                                     float maxSeconds);

    // SceneLoading: one scene loads at a time, while frames go on and the player stays in his room.

    /// Loads a scene, with or without the HUD, and calls back in the frame after its first. A call during another load
    /// is dropped with a warning.
    void LoadLevel(const std::string& sceneName, Action onSuccess = {}, bool loadHud = false);

    /// Whether a load is under way, which it still is while it calls back.
    bool IsLoadingLevel() const;

    /// Loads the HUD at once, or removes it.
    static void SetHUDEnabled(bool isEnabled);

    /// Removes the screen that start-up shows, if it is still there.
    static void UnloadSplash();

    // Transitions: the ways to the main menu, into the training ground, and into a developer's scene.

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

    DESCRIBE_AFTER(MonoSingleton, GameManager)

private:
    /// How the menu is to open.
    struct MenuWish
    {
        UITag Tag;
        bool FadesToBlack;
    };

    static bool Is(GameStateType type) { return s_GameState && s_GameState->Type == type; }

    void OnStart() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnPause(bool isPaused) override;
    void OnFocus(bool hasFocus) override;

    /// Tells of a session that ended while the application was away.
    void CheckSession();

    static Task PrepareDrawing();
    Task StartLoadLevel(std::string sceneName, Action onSuccess, bool loadHud);
    static Task LoadHud();
    Task LoadMap(std::string sceneName) const;

    void OnMainMenuLoaded();

    static inline std::shared_ptr<BaseGameState> s_GameState; ///< shared with a running call, which may replace it
    static inline bool s_IsRecentlyUnpaused = false;

    double m_PausedTime = 0;
    bool m_IsKeyboardFocus = false; ///< the on-screen keyboard was open when the application was left
    double m_GameStart = 0;         ///< by a clock that nobody can set
    float m_TimeSinceStart = 0;

    TaskHandle m_Load; ///< the latest one
    bool m_IsReturningToMenu = false;
    std::optional<MenuWish> m_MenuWish; ///< the last one, until the menu is there
    bool m_IsFadingToLoading = false;
};
