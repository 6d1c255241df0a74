#pragma once

#include "core/util/MonoSingleton.h"

class GameManager;

/// Loads the scenes that follow start-up, one at a time, while frames go on and the player stays in his room.
class SceneLoader : public MonoSingleton<GameManager>
{
public:
    using Action = std::function<void()>;

    /// Loads a scene, with or without the HUD, and calls back in the frame after its first. A call during another load
    /// is dropped with a warning.
    void LoadLevel(const std::string& sceneName, Action onSuccess = {}, bool loadHud = false);

    /// Whether a load is under way, which it still is while it calls back.
    bool IsLoadingLevel() const;

    /// Loads the HUD at once, or removes it.
    static void SetHUDEnabled(bool isEnabled);

    /// Removes the screen that start-up shows, if it is still there.
    static void UnloadSplash();

    DESCRIBE_AFTER(MonoSingleton, SceneLoader)

private:
    Task StartLoadLevel(std::string sceneName, Action onSuccess, bool loadHud);
    static Task LoadHud();
    Task LoadMap(std::string sceneName) const;

    TaskHandle m_Load; ///< the latest one
};
