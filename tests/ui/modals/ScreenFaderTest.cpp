#include "core/flow/GameManager.h"
#include "engine/gui/Gui.h"
#include "engine/gui/GuiRecorder.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/modals/GlobalViewsFixture.h"
#include "ui/modals/ScreenFaderUIViewController.h"

class ScreenFaderTest : public GlobalViewsFixture
{
protected:
    /// The cover's opacity after a time; 0 when the fader is closed, too.
    float AlphaAfter(float seconds) const
    {
        RunFrames(static_cast<int>(seconds * 64), 1.0 / 64);
        return m_Fader->IsViewEnabled() ? Find<CanvasGroup>("/UIGlobal/Fader/View")->Alpha() : 0;
    }

    const Ref<ScreenFaderUIViewController> m_Fader = ScreenFaderUIViewController::Instance();
};

static constexpr float TWO_FRAMES = 2.0f / 64; ///< by which a fade may be ahead

TEST_F(ScreenFaderTest, CoversAndUncoversTheScreen)
{
    m_Fader->FadeToBlack(1, 0.5f);
    EXPECT_EQ(AlphaAfter(0.25f), 0);
    EXPECT_NEAR(AlphaAfter(0.75f), 0.5f, 2 * TWO_FRAMES);
    EXPECT_FALSE(m_Fader->IsOn());
    EXPECT_EQ(AlphaAfter(1), 1);
    EXPECT_TRUE(m_Fader->IsOn());

    m_Fader->FadeToClear(1, 0.5f);
    EXPECT_EQ(AlphaAfter(0.25f), 1);
    EXPECT_NEAR(AlphaAfter(0.75f), 0.5f, 2 * TWO_FRAMES);
    EXPECT_EQ(AlphaAfter(1), 0);
    EXPECT_FALSE(m_Fader->IsShown());

    m_Fader->FadeToClear(1);
    EXPECT_GT(AlphaAfter(0.1f), 0.8f);
    m_Fader->FadeToClear(0);
    EXPECT_FALSE(m_Fader->IsShown());
}

TEST_F(ScreenFaderTest, TheLastFadeSaysWhereAllGo)
{
    m_Fader->FadeToBlack(1);
    AlphaAfter(0.5f);
    m_Fader->FadeToClear(1);
    EXPECT_GT(AlphaAfter(0.25f), 0);
    EXPECT_EQ(AlphaAfter(1), 0);
    EXPECT_FALSE(m_Fader->IsShown());
}

TEST_F(ScreenFaderTest, ActionsRunWhenTheScreenIsCovered)
{
    SceneObject::Create("Game")->Add<GameManager>();
    std::string notes;
    m_Fader->FadeToBlackAndInvoke([&] { notes += m_Fader->IsOn() ? "black" : "too early"; }, 0.5f, 0.1f);
    AlphaAfter(0.5f);
    EXPECT_EQ(notes, "");
    AlphaAfter(0.25f);
    EXPECT_EQ(notes, "black");
}

TEST_F(ScreenFaderTest, WithoutAPictureItIsOutOfUse)
{
    Load("- {name: Fader, components: {ScreenFaderUIViewController: }, children: [{name: View}]}\n");
    EXPECT_FALSE(Find<ScreenFaderUIViewController>("Fader")->IsEnabled());
    EXPECT_EQ(TakeLog(LogType::Warning),
              std::vector<std::string>{"Screen fader UIVC does not have Screen set. Disabling..."});
}

TEST_F(ScreenFaderTest, AnAnimationDarkensTheScreen)
{
    Load("- {name: Low, components: {ManualScreenFader: {alpha: 0.01}}}\n"
         "- {name: High, components: {ManualScreenFader: {alpha: 0.5}}}\n");
    const auto parts = GuiRecorder::Parts();
    ASSERT_EQ(parts.size(), 1u);
    EXPECT_EQ(parts[0].Options.At, Gui::Screen());
    EXPECT_EQ(parts[0].Options.Tint, (Colour{0, 0, 0, 0.5f}));
}
