#include "core/text/GUIUtil.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "match/ScriptedMatch.h"
#include "match/states/ModeRules.h"
#include "menus/matchmaking/MatchmakingPreviewUIItem.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "server/matches/MatchRules.h"
#include "server/web/Catalogue.h"

/// Tells what a new mode lacks, as far as the compiler doesn't.
using ModesTest = ScriptedMatch;

TEST_F(ModesTest, TheRoomHasTheRulesThatTheGameShows)
{
    for (const auto& game : ModeRules::All())
    {
        SCOPED_TRACE(EnumName(game.Mode));
        const auto& room = MatchRules::Of(game.Mode);
        EXPECT_EQ(room.Respawns, !game.HasOneLife());
        EXPECT_EQ(room.VictoriesIn != nullptr, game.IsInRounds());
        EXPECT_EQ(room.HasWaves, game.HasWaves);
        EXPECT_EQ(room.Infects, game.Rivals == Rivals::Infected);
        EXPECT_EQ(room.Teams.front() != room.Teams.back(), game.Rivals == Rivals::OtherTeam);
        EXPECT_EQ(room.Judge == nullptr, room.IsPractice);
    }
}

TEST_F(ModesTest, EachHasAMapACardAndADescription)
{
    const auto& maps = m_Services->Web().Catalogue().Maps;
    const auto preview =
        MatchmakingUIViewController::Instance()->Object().GetBelow<MatchmakingPreviewUIItem>(Which::All);
    auto& shown = *preview->Object().Find("Mode");
    std::set<std::string> descriptions;
    std::set<const Texture*> signs;
    Tap("mainmenu.multiplayer");
    for (const auto& rules : ModeRules::All())
    {
        const auto name = EnumName(rules.Mode);
        EXPECT_TRUE(std::ranges::any_of(
            maps, [&](const auto& map) { return std::ranges::count(map->SupportedGameModes, name) > 0; }))
            << name << " is played on no map";
        if (!rules.IsVersus())
            continue;
        PlaceOf(GUIUtil::FormatGameMode(rules.Mode)); // its card
        preview->UpdateGameModeDescription(rules.Mode);
        EXPECT_TRUE(descriptions.insert(shown.Find("Texts/Description")->Get<Label>()->Text()).second) << name;
        EXPECT_TRUE(signs.insert(&*shown.Find("Sign")->Get<Image>()->Picture()).second) << name;
    }
}
