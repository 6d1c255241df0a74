#include "economy/inventory/InventoryUIViewController.h"
#include "journeys/Journey.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "menus/play/PlayPageUIViewController.h"
#include "menus/settings/SettingsOverlayUIViewController.h"
#include "ui/modals/ToasterNotificationUIController.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

using DockTest = Journey;

TEST_F(DockTest, ATagOpensItsPageWhichIsThenRemembered)
{
    Begin();
    for (const auto tag : {UITag::Party, UITag::None})
    {
        UIViewManager::CloseAll();
        tag == UITag::None ? UIViewManager::OpenGroup(UIGroup::MainMenu) : UIViewManager::OpenTag(tag);
        EXPECT_TRUE(PlayPageUIViewController::Instance()->IsShown());
        EXPECT_FALSE(MainMenuUIVIewController::Instance()->IsShown());
    }

    for (const auto* arrow : {"Bar/Next", "Bar/Previous", "Bar/Previous", "Bar/Previous"})
        Tap(arrow);
    Play(1);
    EXPECT_TRUE(MainMenuUIVIewController::Instance()->IsShown());
    EXPECT_FALSE(PlayPageUIViewController::Instance()->IsShown());

    Tap("Right/Credits");
    See("mainmenu.market.crates");
    Hold(Key::JoystickButton1, 0); // the phone's button for going back
    Play(1);
    EXPECT_TRUE(MainMenuUIVIewController::Instance()->IsShown());
}

TEST_F(DockTest, TheTopBarWorksAlsoWhereTheDockIsCovered)
{
    Begin();
    const auto dock = DockNavUIViewController::Instance();
    for (const std::string page : {"mainmenu.missions", "Northwind", "Snowman"})
    {
        if (page != "mainmenu.missions")
            dock->OpenView(InventoryUIViewController::Instance());
        Tap(page);
        Tap("Right/Settings");
        Tap("Head/Back");
        SeeNo("window.settings.controls");
        Tap("TopBar/Player");
        See("window.career.title");
        Tap("Head/Back");
        SeeNo("window.career.title");
        Tap("Right/Credits");
        See("mainmenu.market.crates");
        PlaceOf("Bar/Previous");
        Play(0.5);
        Photograph("from_" + page);
        dock->GoToHome();
        Play(1);
    }
}

TEST_F(DockTest, TheTopBarCountsToANewBalanceAndBearsAnUnknownLevel)
{
    Begin();
    GameDataManager::Profile()->Balance -= 200;
    GameDataManager::Profile()->Level = 1000;
    DockNavUIViewController::Instance()->UpdateTop();
    EXPECT_EQ(TakeLog(LogType::Warning), Texts{"No such level as '1000'"});
    See("-200");
    See("300");
    See("+0");
}

TEST_F(DockTest, ANoticeThatLeadsSomewhereClosesTheSettings)
{
    Begin();
    const auto settings = SettingsOverlayUIViewController::Instance();
    settings->Open();
    const std::function<void()> goToMessenger = [] { DockNavUIViewController::Instance()->GoToMessenger(); };
    for (const bool leadsSomewhere : {false, true})
    {
        ToasterNotificationUIController::Instance()->ShowNotification(
            {"Knock knock", "", "", leadsSomewhere ? goToMessenger : nullptr, {}, 9});
        Play(1);
        Tap("Knock knock");
        Play(1.5);
        EXPECT_EQ(settings->IsShown(), !leadsSomewhere);
    }
}
