#include "engine/ui/DrawnFixture.h"
#include "engine/ui/Label.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "ui/widgets/ProgressUIItem.h"
#include "ui/widgets/RadioNavBarUIItem.h"
#include "ui/widgets/TimedCounterUIItem.h"

/// Uses a page with the game's own widgets, as drawn.
class WidgetsTest : public DrawnFixture
{
protected:
    WidgetsTest() : DrawnFixture("Widgets", 2) {}

    static void Fill(int first)
    {
        static constexpr std::string_view HOSTS[] = {"Alice", "Björn", "Chloé", "Dawit", "Eun-ji", "Farid", "Gala"};
        for (const auto& row : Find("Rooms/Browser/List/Content")->Children())
        {
            const bool isFull = first % 4 == 3;
            row->Find("Label")->Get<Label>()->SetText(Format("{0}'s room", HOSTS[first % std::size(HOSTS)]));
            row->Find("Value")->Get<Label>()->SetText(isFull ? "16 / 16" : Format("{0} / 16", first * 5 % 16));
            row->Find("Icon")->Get<Graphic>()->SetTint(*Colour::Parse(isFull ? "clear" : "good"));
            ++first;
        }
    }
};

TEST_F(WidgetsTest, MakeAPage)
{
    const auto rooms = Find<DynamicScrollRect>("Rooms/Browser/List");
    rooms->OnScroll.Add(Fill);
    rooms->Setup(3000);
    rooms->ScrollToIndex(0);
    Find<RadioNavBarUIItem>("Rooms/Browser/Modes")->SetHighlightAtIndex(0);
    Find<ProgressUIItem>("Rooms/Career/Level")->SetProgress(320, 500);
    Find<ProgressUIItem>("Rooms/Career/Cards")->SetProgress(10, 10);
    Find<ProgressUIItem>("Rooms/Career/Medals")->SetProgress(0, 400);
    Find<TimedCounterUIItem>("Head/Credits")->Setup(1250, 1400);
    RunFrames(30);

    m_Engine->TakePicture().Write("build/widgets.png"); // for people to look at
    EXPECT_TRUE(m_Log.empty());
}
