#include "journeys/Journey.h"

#include "engine/scene/Template.h"

using JourneyTest = Journey;

TEST_F(JourneyTest, TapsAndReadsOnlyWhatAPlayerCan)
{
    Begin();
    bool isAnswered = false;
    PopupModalUIViewController::Instance()->ShowMessage("The gate is shut.", [&] { isAnswered = true; });
    See("gate is shut");
    EXPECT_FALSE(ScreenReader::PlaceToTouch("global.cancel"));
    Tap("global.ok");
    SeeNo("gate is shut");
    Until("the answer", [&] { return isAnswered; });
    Photograph("menu");
    EXPECT_THROW(See("gate is shut", 0.1), std::runtime_error);
}

TEST_F(JourneyTest, FindsWhatIsWrongWithTexts)
{
    Write("templates/Signs.yaml", R"(
name: Signs
components: {Canvas: {order: 10}}
children:
- {name: Key, components: {Label: {text: "Buy weapon.rifle_name now"}}}
- {name: Gap, components: {Label: {text: "{0} kills"}}}
- {name: Long, rect: {anchor: centre, size: [90, 30]}, components: {Label: {text: Too many words for here}}}
- {name: Cut, rect: {anchor: centre, size: [90, 90]}, components: {Label: {text: Too many words, isOneLine: true}}}
- {name: Good, rect: {anchor: centre, size: [300, 90]}, components: {Label: {text: "Write to help@skarnfell.io, v1.0.0"}}}
- {name: Faded, components: {CanvasGroup: {alpha: 0}, Label: {text: hud.unseen}}}
)");
    Begin();
    Resources::Load<Template>("Signs")->Instantiate();
    Play(0.1);
    EXPECT_EQ(ScreenReader::Faults(), (Texts{R"(/Signs/Key shows a locale key: "Buy weapon.rifle_name now")",
                                             R"(/Signs/Gap shows a placeholder: "{0} kills")",
                                             R"(/Signs/Long overflows: "Too many words for here")",
                                             R"(/Signs/Cut overflows: "Too many words")"}));
}
