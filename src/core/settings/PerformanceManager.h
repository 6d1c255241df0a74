#pragma once

#include "core/settings/QualitySettings.h"
#include "core/util/MonoSingleton.h"
#include "engine/render/Colour.h"
#include "engine/scene/Asset.h"

#include <glm/vec2.hpp>

/// Keeps the player's graphics options over the runs, and applies those that concern the whole screen; others are asked
/// for by what they concern, whenever it is enabled. Also shows the frame rate and the build in a corner.
class PerformanceManager : public MonoSingleton<PerformanceManager>
{
public:
    /// The options as they are now.
    int32_t QualityLevel() const { return m_Options[Quality]; }
    int32_t TargetFrameRate() const { return m_Options[FrameRate]; }
    int32_t VSyncLevel() const { return m_Options[VSync]; }               ///< refreshes of the screen for a frame
    int32_t AntiAliasingLevel() const { return m_Options[AntiAliasing]; } ///< samples of each pixel, 0 to 8
    int32_t ResolutionLevel() const { return m_Options[Resolution]; }     ///< 0 for the native one, else half of it
    bool IsFpsCounterEnabled() const { return m_Options[FpsCounter]; }
    bool IsLUTEnabled() const { return m_Options[LUT]; } ///< whether each map's colours are graded
    bool IsFogEnabled() const { return m_Options[Fog]; }
    bool IsRealtimeLightingEnabled() const { return m_Options[RealtimeLighting]; }
    bool IsFlaresEnabled() const { return m_Options[Flares]; }
    bool IsEnvironmentParticlesEnabled() const { return m_Options[EnvironmentParticles]; }

    /// Whether the build is named in a corner.
    bool IsBuildInfoEnabled() const { return !m_BuildInfoText.empty(); }

    /// The frame rate that every device can keep.
    static int32_t GetDeviceTargetFPS() { return 30; }

    /// Chooses a quality level, and with it vertical sync and anti-aliasing. An unknown level gives a middle one.
    void SetQualityLevel(int32_t level);

    /// Sets how many frames are drawn in a second, and keeps that for the next runs if it is to be stored.
    void SetTargetFrameRate(int32_t frameRate, bool isStored);

    /// Set the other options, and keep them for the next runs.
    void SetVsync(int32_t level);
    void SetMSAA(int32_t level);
    void SetResolutionLevel(int32_t level);
    void SetShowFpsCounter(bool isOn) { Set(FpsCounter, isOn); }
    void SetLUTEnabled(bool isOn) { Set(LUT, isOn); }
    void SetFogEnabled(bool isOn) { Set(Fog, isOn); }
    void SetRealtimeLighting(bool isOn) { Set(RealtimeLighting, isOn); }
    void SetFlareEnabled(bool isOn) { Set(Flares, isOn); }
    void SetEnvironmentParticlesEnabled(bool isOn) { Set(EnvironmentParticles, isOn); }

    /// The sizes in pixels that the two resolution levels give the screen.
    static glm::vec2 NativeResolution();
    static glm::vec2 HalfResolution();

    /// The frame rate as it was last shown.
    const std::string& FpsString() const { return m_FpsString; }

    DESCRIBE_AFTER(MonoSingleton, PerformanceManager, m_QualitySettings)

private:
    enum Option
    {
        Quality,
        FrameRate,
        VSync,
        AntiAliasing,
        Resolution,
        FpsCounter,
        LUT,
        Fog,
        RealtimeLighting,
        Flares,
        EnvironmentParticles,
        OPTION_COUNT
    };

    void OnCreate() override;
    void OnUpdate() override;
    void OnGUI() override;

    void Set(Option option, int32_t value);

    /// Takes the present frame into the average rate, which is shown anew twice a second.
    void CountFrame();

    /// Tells the engine of the switches that it follows itself.
    void ShowSwitches() const;

    Asset<QualitySettings> m_QualitySettings;
    std::array<int32_t, OPTION_COUNT> m_Options{}; ///< switches are 0 or 1

    float m_FpsTimer = 0; ///< seconds until the next average
    float m_FpsAccumulated = 0;
    int32_t m_FpsFramesDrawn = 0;
    std::string m_FpsString;
    Colour m_FpsColor;
    std::string m_BuildInfoText; ///< empty when it isn't shown
};
