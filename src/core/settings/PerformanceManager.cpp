#include "core/settings/PerformanceManager.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "engine/device/Device.h"
#include "engine/gui/Gui.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

#include <cmath>

/// What each option is stored under, and its value until the player sets one; in the order of their enumeration.
static constexpr struct
{
    const char* Key;
    int32_t OnAndroid;
    int32_t Elsewhere;
} OPTIONS[] = {{"QualityLevel", 0, 0},
               {"TargetFrameRate", 30, 30},
               {"VSyncSetting", 0, 0},
               {"MSAASetting", 0, 0},
               {"ResolutionLevel", 0, 0},
               {"ShowFrameRate", false, false},
               {"LUTSetting", false, true},
               {"FogSetting", true, true},
               {"RealtimeLightingSetting", false, true},
               {"FlareSetting", true, true},
               {"EnvironmentParticleSetting", true, true}};

static constexpr int32_t MIDDLE_QUALITY = 2;
static constexpr int32_t MOST_SAMPLES = 8;
static constexpr float HALF = 0.5f;

static constexpr float SECONDS_PER_AVERAGE = 0.5f;
static constexpr float GOOD_RATE = 30;
static constexpr float LOWEST_RATE = 10;
static constexpr float TOLERANCE = 0.002f; ///< of an average to a whole number, or an even 60 could count as 59
static constexpr Colour GREEN{0.3f, 1, 0.3f};
static constexpr Colour YELLOW{1, 1, 0.3f};
static constexpr Colour RED{1, 0.3f, 0.3f}; // pure red is hard to read on what is dark

void PerformanceManager::OnCreate()
{
    MonoSingleton::OnCreate();
    static_assert(std::size(OPTIONS) == OPTION_COUNT, "Each option has a row");
    const bool isAndroid = Device::Current().Platform == PlatformKind::Android;
    for (std::size_t i = 0; i < OPTION_COUNT; ++i)
        m_Options[i] = PlayerPrefsUtil::GetInt(OPTIONS[i].Key, isAndroid ? OPTIONS[i].OnAndroid : OPTIONS[i].Elsewhere);
    if (Settings::Deployment()->IsDebugBuild)
    {
        m_BuildInfoText = Settings::Global()->BuildText();
        m_Options[FpsCounter] = true;
    }

    if (QualityLevel() < 0 || QualityLevel() >= std::ssize(m_QualitySettings->Levels))
        m_Options[Quality] = MIDDLE_QUALITY;
    if (TargetFrameRate() <= 0)
        m_Options[FrameRate] = GetDeviceTargetFPS();

    if (isAndroid)
        SetResolutionLevel(ResolutionLevel());
    SetTargetFrameRate(TargetFrameRate(), false);
    ShowSwitches();
    SetVsync(VSyncLevel());
    SetMSAA(std::clamp(AntiAliasingLevel(), 0, MOST_SAMPLES));
}

void PerformanceManager::Set(Option option, int32_t value)
{
    m_Options[option] = value;
    PlayerPrefsUtil::SetInt(OPTIONS[option].Key, value);
    ShowSwitches();
}

void PerformanceManager::ShowSwitches() const
{
    Graphics::HasShadows = IsRealtimeLightingEnabled();
    Graphics::HasFlares = IsFlaresEnabled();
}

void PerformanceManager::SetQualityLevel(int32_t level)
{
    const auto& levels = m_QualitySettings->Levels;
    const bool isKnown = level >= 0 && level < std::ssize(levels);
    Set(Quality, isKnown ? level : MIDDLE_QUALITY);
    const auto& preset = levels.at(QualityLevel());
    SetVsync(preset.VSync);
    SetMSAA(preset.AntiAliasing);
}

void PerformanceManager::SetTargetFrameRate(int32_t frameRate, bool isStored)
{
    if (frameRate <= 0)
        return Log::Warning("Cannot set target framerate to zero or below.");
    Graphics::FrameRate = m_Options[FrameRate] = frameRate;
    if (isStored)
        Set(FrameRate, frameRate);
}

void PerformanceManager::SetVsync(int32_t level)
{
    Set(VSync, level);
    Graphics::VSync = level;
}

void PerformanceManager::SetMSAA(int32_t level)
{
    Set(AntiAliasing, level);
    Graphics::Samples = level;
}

void PerformanceManager::SetResolutionLevel(int32_t level)
{
    Set(Resolution, level);
    Graphics::Scale = level == 0 ? 1 : HALF;
}

glm::vec2 PerformanceManager::NativeResolution()
{
    return Screen::NativeSize;
}

glm::vec2 PerformanceManager::HalfResolution()
{
    return Screen::SizeAt(HALF);
}

void PerformanceManager::OnUpdate()
{
    MonoSingleton::OnUpdate();
    const bool hasDuration = Time::Delta > 0; // not so while game time stands still
    if (IsFpsCounterEnabled() && hasDuration)
        CountFrame();
}

void PerformanceManager::CountFrame()
{
    m_FpsAccumulated += Time::Scale / Time::Delta;
    ++m_FpsFramesDrawn;
    if (m_FpsTimer > 0)
    {
        m_FpsTimer -= Time::Delta;
        return;
    }
    float average = m_FpsAccumulated / static_cast<float>(m_FpsFramesDrawn);
    if (std::abs(average - std::round(average)) < TOLERANCE)
        average = std::round(average);
    m_FpsString = std::to_string(static_cast<int>(average));
    // Yellow is the worst here, not red.
    m_FpsColor = average >= GOOD_RATE ? GREEN : average > LOWEST_RATE ? RED : YELLOW;
    m_FpsAccumulated = 0;
    m_FpsFramesDrawn = 0;
    m_FpsTimer = SECONDS_PER_AVERAGE;
}

void PerformanceManager::OnGUI()
{
    MonoSingleton::OnGUI();
    const float top = Gui::Screen().Height - 22;
    if (IsFpsCounterEnabled())
        Gui::Label(m_FpsString, {.At = {{4, top, 64, 20}}, .Tint = m_FpsColor});
    if (IsBuildInfoEnabled())
        Gui::Label(m_BuildInfoText, {.At = {{32, top, 400, 20}}});
}

COMPONENT(PerformanceManager)
