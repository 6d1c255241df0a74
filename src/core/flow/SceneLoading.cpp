#include "core/flow/GameManager.h"
#include "core/flow/PhotonKeepAliveWorker.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/TaskRun.h"
#include "engine/scene/Time.h"
#include "match/maps/MapPreparation.h"

static constexpr auto HUD_SCENE = "UIHud";
static constexpr auto HUD_CANVAS = "/UIHudCanvas";
static constexpr auto SPLASH_CANVAS = "/UISplashCanvas";

/// Removes what has outlived its scene.
static void Remove(std::string_view path)
{
    if (const auto object = Scenes::Find(path))
        object->Destroy();
}

/// The real seconds since the start, with as many digits as the log needs.
static float RealTime()
{
    return static_cast<float>(Clock::Seconds());
}

void GameManager::SetHUDEnabled(bool isEnabled)
{
    isEnabled ? Scenes::Load(HUD_SCENE) : Remove(HUD_CANVAS);
}

void GameManager::UnloadSplash()
{
    Remove(SPLASH_CANVAS);
}

bool GameManager::IsLoadingLevel() const
{
    return m_Load && !m_Load->IsOver();
}

void GameManager::LoadLevel(const std::string& sceneName, Action onSuccess, bool loadHud)
{
    if (sceneName.empty())
        return Log::Error("Scene Name is Null or Empty.");
    if (IsLoadingLevel())
        return Log::Warning(Format("Ignoring duplicate call of StartLoadLevel on [{0}].", sceneName));
    m_Load = StartTask(StartLoadLevel(sceneName, std::move(onSuccess), loadHud));
}

void GameManager::OnStart()
{
    MonoSingleton::OnStart();
    StartTask(PrepareDrawing());
}

// The login mostly waits for answers, so the menu needn't wait for this.
Task GameManager::PrepareDrawing()
{
    co_await EndOfFrame(); // the first one has to show something
    for (MapPreparation common; !common.GoOn();)
        co_await EndOfFrame();
}

Task GameManager::StartLoadLevel(std::string sceneName, Action onSuccess, bool loadHud)
{
    Log::Info(Format("[GameManager.StartLoadLevel] Starting to load Map:{0}, Frame{1}, Time:{2}", sceneName,
                     Time::Frame, RealTime()),
              this);
    MapPreparation map(sceneName);
    SetHUDEnabled(false); // that of the last match, if this one follows it at once
    if (loadHud)
        co_await LoadHud();
    while (!map.GoOn())
        co_await EndOfFrame();
    co_await LoadMap(sceneName);
    co_await EndOfFrame();

    if (onSuccess)
        onSuccess();
    Log::Info(Format("[GameManager.StartLoadLevel] Finished loading Map:{0}, Frame{1}, Time:{2}", sceneName,
                     Time::Frame, RealTime()),
              this);
}

Task GameManager::LoadHud()
{
    const auto load = Scenes::LoadInBackground(HUD_SCENE);
    while (!load->IsDone())
    {
        Log::Info(Format("Loading HUD Time:{0}", RealTime()));
        co_await EndOfFrame();
    }
}

Task GameManager::LoadMap(std::string sceneName) const
{
    const float startTime = RealTime();
    const PhotonKeepAliveWorker worker;
    Log::Info(Format("[GameManager.StartLoadLevel] Started loading map {0}. Start time:{1}", sceneName, startTime));
    const auto load = Scenes::LoadInBackground(sceneName);
    while (!load->IsDone())
    {
        if (m_IsDebugMode)
            Log::Info(Format("Loading scene {0} Time:{1}", sceneName, RealTime()));
        co_await EndOfFrame();
    }
    Log::Info(Format("[GameManager.StartLoadLevel] Finished loading map {0}. Time taken:{1}", sceneName,
                     RealTime() - startTime));
}
