#include "menus/dock/MainMenuUIVIewController.h"

#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "economy/crates/CrateOpeningUIViewController.h"
#include "economy/crates/CrateSlotUIItem.h"
#include "economy/crates/DailyCrateUIItem.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/common/RoomEntry.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "menus/missions/SinglePlayUIViewController.h"
#include "menus/settings/SettingsOverlayUIViewController.h"
#include "profile/account/ChooseNameUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

/// Asks a new player for his name, once in a run.
static void CheckName()
{
    static bool s_HasShownNameChange = false;
    const auto& player = *GameDataManager::Player;
    const bool isNew = player.SessionCount == (Settings::IsEnterpriseBuild() ? 2 : 1) && player.NameChangeCount == 0;
    if (isNew && GameDataManager::CanChangeName() && !std::exchange(s_HasShownNameChange, true))
        ChooseNameUIViewController::Instance()->Open();
}

void MainMenuUIVIewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    while (m_CrateSlots.size() < SharedRules::CRATE_SLOTS)
        m_CrateSlots.push_back(m_CrateSlotTemplate->Instantiate(m_SupplyCrateSlotContainer)->Get<CrateSlotUIItem>());
    UpdateCrateSlots();
    CheckName();
    m_SinglePlayerProgress->SetText(
        Format("{0}/{1}", GameDataManager::GetEarnedMissionStars(), GameDataManager::GetTotalMissionStars()));
}

void MainMenuUIVIewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    const auto crate = GameDataManager::InventoryCrates.Find(SharedRules::BOUGHT_CRATE_SLOT);
    if (GameDataManager::InventoryCrates.Remove(SharedRules::BOUGHT_CRATE_SLOT))
        CrateOpeningUIViewController::Instance()->TryOpenCrate(crate->Type.value_or(""), crate->Id.value_or(""));
}

void MainMenuUIVIewController::UpdateCrateSlots()
{
    const bool isAvailable = !GameDataManager::CrateUnlocking();
    for (int32_t slot = 0; const auto& tile : m_CrateSlots)
        tile->Setup(GameDataManager::InventoryCrates.Find(++slot), isAvailable);
    m_DailySupplyCrate->Setup();
}

void MainMenuUIVIewController::OnMissionPressed()
{
    SinglePlayUIViewController::Instance()->Open(true);
}

void MainMenuUIVIewController::OnQuickPlayPressed()
{
    if (!GameManager::IsMenu() || RoomEntry::RefuseInParty("mainmenu.play.cant_public_games_while_in_party"))
        return;

    const auto matchmaking = MatchmakingUIViewController::Instance();
    matchmaking->SearchGameMode = GameMode::None;
    matchmaking->PublicRoom = true; // or nobody would find a room that the search has to make
    matchmaking->Open();
}

void MainMenuUIVIewController::OnMultiplayPressed()
{
    DockNavUIViewController::Instance()->GoToQuickPlay();
}

void MainMenuUIVIewController::OnSettingsPress()
{
    SettingsOverlayUIViewController::Instance()->Open();
}

void MainMenuUIVIewController::OnTrainingPressed()
{
    if (GameManager::IsMenu() && !RoomEntry::RefuseInParty("mainmenu.inventory.training_ground_is_off_limits"))
        GameManager::Instance()->LoadTrainingGround(nullptr, SpawnPointType::TrainingShootingRange);
}

COMPONENT(MainMenuUIVIewController)
