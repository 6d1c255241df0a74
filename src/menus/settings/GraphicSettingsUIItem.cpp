#include "menus/settings/GraphicSettingsUIItem.h"

#include "avatar/camera/GameCamera.h"
#include "core/flow/GameManager.h"
#include "core/settings/PerformanceManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/device/Device.h"
#include "engine/render/Graphics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "menus/broadcast/ReplayManager.h"
#include "menus/settings/LanguageUIViewController.h"

// The values that the arrows go through.
static constexpr int32_t FRAME_RATES[] = {30, 60};
static constexpr int32_t RESOLUTION_LEVELS[] = {1, 0};
static constexpr int32_t VSYNC_LEVELS[] = {0, 1, 2};
static constexpr int32_t SAMPLE_COUNTS[] = {0, 2, 4, 8};

static constexpr std::string_view VSYNC_KEYS[] = {"window.settings.graphics.vsync.dont_sync",
                                                  "window.settings.graphics.vsync.wait_1_sync",
                                                  "window.settings.graphics.vsync.wait_2_sync"};
static constexpr float OUT_OF_USE_ALPHA = 0.35f;

static PerformanceManager& Options()
{
    return *PerformanceManager::Instance();
}

/// The value that is a step from another one in a ring of them; from one that isn't among them, the first.
static int32_t StepFrom(int32_t value, std::span<const int32_t> ring, int step)
{
    const auto found = std::ranges::find(ring, value);
    return found == ring.end() ? ring.front() : ring[(found - ring.begin() + step + std::ssize(ring)) % ring.size()];
}

void GraphicSettingsUIItem::OnEnable()
{
    BaseUITab::OnEnable();
    const bool isAndroid = Device::Current().Platform == PlatformKind::Android;
    m_ResolutionControl->Object().SetActive(isAndroid);
    m_Broadcast->Object().SetActive(!isAndroid);
    RefreshUIControls();
}

void GraphicSettingsUIItem::RefreshUIControls()
{
    const auto locale = LocalisationManager::CurrentLocale();
    m_LanguageIcon->SetPicture(LocalisationManager::Instance()->GetFlagSprite(locale));
    m_LanguageText->SetText(LocalisationManager::Get("global.language." + locale));

    const int32_t samples = Options().AntiAliasingLevel();
    m_FramerateLabel->SetText(std::to_string(Options().TargetFrameRate()));
    RefreshResolution();
    m_VSyncLabel->SetText(
        LocalisationManager::Get(VSYNC_KEYS[std::clamp(Options().VSyncLevel(), 0, *std::rbegin(VSYNC_LEVELS))]));
    m_AntiAliasLabel->SetText(samples != 0
                                  ? Format("{0}x", samples)
                                  : LocalisationManager::Get("window.settings.graphics.antialiasing.disabled"));

    m_ShowFPS->SetOn(Options().IsFpsCounterEnabled());
    m_LUTToggle->SetOn(Options().IsLUTEnabled());
    m_FogToggle->SetOn(Options().IsFogEnabled());
    m_RealtimeLightingToggle->SetOn(Options().IsRealtimeLightingEnabled());
    m_FlareToggle->SetOn(Options().IsFlaresEnabled());
    m_EnvironmentParticleToggle->SetOn(Options().IsEnvironmentParticlesEnabled());
    m_Broadcast->SetOn(ReplayManager::Instance()->IsBroadcasting());
}

void GraphicSettingsUIItem::RefreshResolution()
{
    m_ResolutionControl->SetInteractable(GameManager::IsMenu());
    m_ResolutionControl->SetAlpha(GameManager::IsMenu() ? 1 : OUT_OF_USE_ALPHA);

    const bool isNative = Options().ResolutionLevel() == 0;
    const glm::ivec2 size = isNative ? PerformanceManager::NativeResolution() : PerformanceManager::HalfResolution();
    m_ResolutionLabel->SetText(LocalisationManager::Get(isNative ? "window.settings.graphics.resolution_native_x_y"
                                                                 : "window.settings.graphics.resolution_half_x_y",
                                                        size.x, size.y));
}

void GraphicSettingsUIItem::OnLanguageClicked()
{
    LanguageUIViewController::Instance()->Open();
}

void GraphicSettingsUIItem::OnStepFramerate(int step)
{
    Options().SetTargetFrameRate(StepFrom(Options().TargetFrameRate(), FRAME_RATES, step), true);
    RefreshUIControls();
}

void GraphicSettingsUIItem::OnStepResolution(int step)
{
    Options().SetResolutionLevel(StepFrom(Options().ResolutionLevel(), RESOLUTION_LEVELS, step));
    RefreshUIControls();
}

void GraphicSettingsUIItem::OnStepVsync(int step)
{
    Options().SetVsync(StepFrom(Options().VSyncLevel(), VSYNC_LEVELS, step));
    RefreshUIControls();
}

void GraphicSettingsUIItem::OnStepAlias(int step)
{
    Options().SetMSAA(StepFrom(Options().AntiAliasingLevel(), SAMPLE_COUNTS, step));
    RefreshUIControls();
}

void GraphicSettingsUIItem::OnShowFpsToggle(bool isOn)
{
    Options().SetShowFpsCounter(isOn);
}

void GraphicSettingsUIItem::OnToggleLut(bool isOn)
{
    Options().SetLUTEnabled(isOn);
    if (const auto camera = GameCamera::Instance())
        camera->ToggleLUT(isOn);
}

void GraphicSettingsUIItem::OnToggleFog(bool isOn)
{
    Options().SetFogEnabled(isOn);
    if (!GameManager::IsMenu())
        Graphics::HasFog = isOn;
}

void GraphicSettingsUIItem::OnToggleRealtimeLighting(bool isOn)
{
    Options().SetRealtimeLighting(isOn);
}

void GraphicSettingsUIItem::OnToggleFlares(bool isOn)
{
    Options().SetFlareEnabled(isOn);
}

void GraphicSettingsUIItem::OnToggleEnvironmentParticles(bool isOn)
{
    Options().SetEnvironmentParticlesEnabled(isOn);
}

void GraphicSettingsUIItem::OnReplayChanged(bool isOn)
{
    const auto replay = ReplayManager::Instance();
    if (replay->IsBroadcastingAvailable() && isOn != replay->IsBroadcasting())
        isOn ? replay->StartBroadcasting() : replay->StopBroadcasting();
    m_Broadcast->SetOn(replay->IsBroadcasting());
}

COMPONENT(GraphicSettingsUIItem)
