#pragma once

#include "engine/scene/Template.h"
#include "ui/views/BaseUIViewController.h"

class CrateSlotUIItem;
class DailyCrateUIItem;
class Label;

/// The page on which the player lands: his crates, and the shortest ways into a game.
class MainMenuUIVIewController : public BaseUIViewController<MainMenuUIVIewController>
{
public:
    /// Shows what has changed in the player's crates.
    void UpdateCrateSlots();

    DESCRIBE_AFTER(BaseUIViewController, MainMenuUIVIewController, m_SinglePlayerProgress, m_CrateSlotTemplate,
                   m_SupplyCrateSlotContainer, m_DailySupplyCrate, OnMissionPressed, OnQuickPlayPressed,
                   OnMultiplayPressed, OnSettingsPress, OnTrainingPressed)

private:
    void OnOpenStart() override;
    void OnOpenFinish() override;

    void OnMissionPressed();
    void OnQuickPlayPressed();
    void OnMultiplayPressed();
    void OnSettingsPress();
    void OnTrainingPressed();

    Ref<Label> m_SinglePlayerProgress;
    Asset<Template> m_CrateSlotTemplate;
    Ref<SceneObject> m_SupplyCrateSlotContainer;
    Ref<DailyCrateUIItem> m_DailySupplyCrate;
    std::vector<Ref<CrateSlotUIItem>> m_CrateSlots; ///< from the first slot on; empty until the page first opens
};
