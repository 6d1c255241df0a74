#pragma once

#include "ui/widgets/BaseUITab.h"

class CanvasGroup;
class Image;
class Label;
class Toggle;

/// The settings for what is seen: the language, how often and how finely the game is drawn, and with which effects.
class GraphicSettingsUIItem : public BaseUITab
{
public:
    /// Shows the values in the player's new language.
    void LocalizationChanged() { RefreshUIControls(); }

    DESCRIBE_AFTER(BaseUITab, GraphicSettingsUIItem, m_LanguageIcon, m_LanguageText, m_FramerateLabel,
                   m_ResolutionControl, m_ResolutionLabel, m_VSyncLabel, m_AntiAliasLabel, m_ShowFPS, m_LUTToggle,
                   m_FogToggle, m_RealtimeLightingToggle, m_FlareToggle, m_EnvironmentParticleToggle, m_Broadcast,
                   OnLanguageClicked, OnStepFramerate, OnStepResolution, OnStepVsync, OnStepAlias, OnShowFpsToggle,
                   OnToggleLut, OnToggleFog, OnToggleRealtimeLighting, OnToggleFlares, OnToggleEnvironmentParticles,
                   OnReplayChanged)

private:
    void OnEnable() override;

    void RefreshUIControls();
    void RefreshResolution();

    void OnLanguageClicked();

    /// Go on to the next value with 1, and back with -1; the first follows the last.
    void OnStepFramerate(int step);
    void OnStepResolution(int step);
    void OnStepVsync(int step);
    void OnStepAlias(int step);

    void OnShowFpsToggle(bool isOn);
    void OnToggleLut(bool isOn);
    void OnToggleFog(bool isOn);
    void OnToggleRealtimeLighting(bool isOn);
    void OnToggleFlares(bool isOn);
    void OnToggleEnvironmentParticles(bool isOn);
    void OnReplayChanged(bool isOn);

    Ref<Image> m_LanguageIcon;
    Ref<Label> m_LanguageText;
    Ref<Label> m_FramerateLabel;
    Ref<CanvasGroup> m_ResolutionControl; ///< offered on Android
    Ref<Label> m_ResolutionLabel;
    Ref<Label> m_VSyncLabel;
    Ref<Label> m_AntiAliasLabel;
    Ref<Toggle> m_ShowFPS;
    Ref<Toggle> m_LUTToggle;
    Ref<Toggle> m_FogToggle;
    Ref<Toggle> m_RealtimeLightingToggle;
    Ref<Toggle> m_FlareToggle;
    Ref<Toggle> m_EnvironmentParticleToggle;
    Ref<Toggle> m_Broadcast; ///< offered everywhere else
};
