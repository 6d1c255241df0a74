#include "avatar/body/CharacterLimb.h"
#include "core/states/MapConfiguration.h"
#include "journeys/MatchJourney.h"
#include "server/matches/ground/MapGround.h"
#include "server/web/Catalogue.h"

/// A mode, and the card that leads into it.
struct ModeRow
{
    GameMode Mode;
    const char* Card;
};

/// A short match of each mode against the room's figures, from the menu to its result and back.
class ModeJourney : public MatchJourney, public testing::WithParamInterface<ModeRow>
{
protected:
    ModeJourney()
    {
        const auto& all = m_Services->Web().Catalogue().GameServerSettings;
        for (Models::GameModeSettings* mode : std::initializer_list<Models::GameModeSettings*>{
                 all.ScavengeSettings.get(), all.EliminationSettings.get(), all.MayhemSettings.get(),
                 all.TeamDeathmatchSettings.get(), all.InfectedSettings.get()})
        {
            mode->Rounds = 1;
            mode->WarmupSec = 2;
            mode->RoundTimeLimitSec = 22;
            mode->RoundFinishDelayMs = 1000;
        }
        all.InfectedSettings->FirstInfectionImmunitySec = 2;
    }

    /// The nearest enemy in the player's sight, or null.
    static const BaseAvatar* FindEnemy(const MapGround& ground)
    {
        const BaseAvatar* nearest = nullptr;
        const auto eye = Me().Head->Position();
        for (const auto& [number, each] : Match().Avatars)
            if (!each->IsMe && !each->IsDead && (Me().Team() == TeamID::None || each->Team() != Me().Team()) &&
                ground.IsInSight(eye, each->Head->Position()) &&
                (!nearest || distance(eye, each->Head->Position()) < distance(eye, nearest->Head->Position())))
                nearest = &*each;
        return nearest;
    }

    /// Shoots at whoever comes until the round is over, and takes a picture of that.
    void Fight(const std::string& picture)
    {
        constexpr float FOR_PICTURE = 16; // metres
        const auto& ground = MapGround::Of(Match().Map->Id);
        bool hasPicture = false;
        const auto fight = [&] {
            const auto* enemy = Me().IsDead ? nullptr : FindEnemy(ground);
            const bool isAimed = enemy && TurnTo(enemy->GetLimb(BodyPart::UpperBody)->Object().Position());
            if (isAimed)
                Do(Action::Shoot, 0);
            if (isAimed && distance(Me().Head->Position(), enemy->Head->Position()) < FOR_PICTURE &&
                !std::exchange(hasPicture, true))
                Photograph(picture);
            return !Match().IsMatchInProgress;
        };
        Until("the end of the round", fight, 2 * PATIENCE);
    }
};

TEST_P(ModeJourney, LeadsFromTheMenuToTheResultAndBack)
{
    const auto name = EnumName(GetParam().Mode) + "_";
    PlayBy(Hands::Mouse);
    Begin();
    Tap("mainmenu.multiplayer");
    Tap(GetParam().Card);
    AwaitPlay();
    Fight(name + "fight");

    Until("the result", [] { return Match().MatchScoreData.has_value(); });
    const auto result = *Match().MatchScoreData;
    EXPECT_EQ(m_Services->Web().FindPlayer(*result.PlayerId)->Profile->Xp, result.XPEarned);
    EXPECT_GT(result.XPEarned, 0);
    Play(3);
    Photograph(name + "end");
    GameManager::Instance()->ReturnToMainMenu();
    SeeMenu();
}

INSTANTIATE_TEST_SUITE_P(Modes, ModeJourney,
                         testing::Values(ModeRow{GameMode::Scavenge, "global.gamemode.scavenge"},
                                         ModeRow{GameMode::Elimination, "global.gamemode.elimination"},
                                         ModeRow{GameMode::Mayhem, "global.gamemode.mayhem"},
                                         ModeRow{GameMode::TeamDeathmatch, "global.gamemode.team_deathmatch"},
                                         ModeRow{GameMode::Infected, "global.gamemode.infection"}),
                         [](const auto& info) { return EnumName(info.param.Mode); });
