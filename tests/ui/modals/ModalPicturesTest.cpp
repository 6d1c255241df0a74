#include "core/flow/GameManager.h"
#include "core/states/MenuGameState.h"
#include "core/text/LocalisationManager.h"
#include "engine/render/PictureSheet.h"
#include "engine/ui/DrawnFixture.h"
#include "ui/modals/ActionSheetModalUIViewController.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "ui/modals/TextInputModalUIViewController.h"
#include "ui/modals/ToasterNotificationUIController.h"

/// Draws the global views over a page, and gathers the pictures on one sheet.
class ModalPicturesTest : public DrawnFixture
{
protected:
    ModalPicturesTest() : DrawnFixture("UIGlobal", 1)
    {
        const auto global = Find("/UIGlobal");
        global->Add<LocalisationManager>()->Load("locale_en");
        global->Add<GameManager>();
        Scenes::Load("Gallery");
        RunFrames(1);
        GameManager::Initialize<MenuGameState>();
    }

    /// Adds what is on the screen a little later.
    void Take()
    {
        RunFrames(4, 0.2);
        m_Sheet.Add(m_Engine->TakePicture());
    }

    PictureSheet m_Sheet{"build/modals.png"};
};

TEST_F(ModalPicturesTest, ShowAllOverAPage)
{
    const auto texts = LocalisationManager::Instance();
    const auto popup = PopupModalUIViewController::Instance();
    popup->ShowMessage("The connection to the server was lost.");
    Take();
    popup->ShowMessage("Remove Ravn_of_the_North from your friends?", {}, {}, PopupStyle::OkCancel, "Remove");
    Take();
    std::string rules;
    for (int i = 1; i <= 12; ++i)
        rules += Format("{0}. Who keeps others from playing the game as it is meant can't play it himself.\n", i);
    popup->ShowMessage(rules, {}, {}, PopupStyle::OkCancel);
    Take();
    texts->Load("locale_cn");
    popup->ShowMessage("与服务器的连接已断开。请检查您的网络连接，然后重新登录。", {}, {}, PopupStyle::OkCancel);
    Take();
    texts->Load("locale_ar");
    popup->ShowMessage("انقطع الاتصال بالخادم. هل تريد المحاولة مرة أخرى؟", {}, {}, PopupStyle::OkCancel);
    Take();
    popup->Close();

    const auto progress = ProgressModalUIViewController::Instance();
    texts->Load("locale_es");
    progress->Open("Buscando una partida en la región más cercana…", 0.1f);
    Take();
    progress->Close();

    const auto input = TextInputModalUIViewController::Instance();
    texts->Load("locale_en");
    input->ShowModal("Choose a name", "Other players will know you by it.", {}, "Ra", "^.{3,}$",
                     "A name has at least 3 letters.");
    RunFrames(3, 0.2);
    PressKey(Key::Return);
    Take();
    input->Close();

    const auto sheet = ActionSheetModalUIViewController::Instance();
    std::vector<ActionSheetModalUIViewController::ActionData> actions{
        {"Show profile"}, {"Invite to party"}, {"Remove friend"}};
    sheet->ShowSheet("Ravn_of_the_North", {}, actions);
    Take();
    actions.resize(9, {"Invite to clan"});
    sheet->ShowSheet("Ravn_of_the_North", {}, actions);
    Take();
    sheet->Close();

    const auto toaster = ToasterNotificationUIController::Instance();
    toaster->ShowNotification({.Title = "Purchase complete", .Body = "The crate is yours.", .DisplayTime = 0.7f});
    Take();
    toaster->ShowNotification({"Ravn_of_the_North", "Join us! We are three and need a medic who knows the valley, for "
                                                    "we shall stay in it for a while, and whoever has been there by "
                                                    "night will tell you that nobody leaves it as he came."});
    Take();
    ScreenFaderUIViewController::Instance()->FadeToBlack(1.6f);
    Take();
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>());
}
