#include "combat/kits/BaseDeployable.h"
#include "journeys/FightJourney.h"
#include "match/states/ModeRules.h"
#include "net/client/GameServerManager.h"
#include "server/web/Catalogue.h"

/// A mode in which players fight each other, the card that leads into it, and the kit that the player takes along.
struct ModeRow
{
    GameMode Mode;
    const char* Card;
    const char* Kit;
    const char* Verdict; ///< that he reads at the end
};

static void PrintTo(const ModeRow& row, std::ostream* out)
{
    *out << EnumName(row.Mode);
}

/// A short match of each such mode, from the menu to its result and back. The room's figures fight with blanks, so that
/// every death is the doing of the player or of a second person, who comes late where he may.
class ModeJourney : public FightJourney, public testing::WithParamInterface<ModeRow>
{
protected:
    ModeJourney()
    {
        const auto& catalogue = m_Services->Web().Catalogue();
        for (const auto& weapon : catalogue.WeaponUpgrades)
            if (weapon->Id == "saber_level_1" || weapon->Id == "infected_idd_soldier_attack_level_1")
                weapon->Properties->DamagePerProjectile = 100;
            else if (weapon->Id->ends_with("_level_1"))
                weapon->Properties->DamagePerProjectile = 0;

        const auto& all = catalogue.GameServerSettings;
        all.EliminationSettings->Rounds = 2;
        all.MayhemSettings->ScoreLimit = 500;
        all.TeamDeathmatchSettings->KillLimits.at(0)->KillLimit = 3;
        all.InfectedSettings->FirstInfectionImmunitySec = 300;
    }

    static bool Is(GameMode mode) { return GetParam().Mode == mode; }

    /// The other comes into the room in which the player waits for the match.
    void FollowIntoRoom()
    {
        const auto& client = *GameServerManager::FindClient();
        Until("the room", [&] { return client.State() == Realtime::ClientState::Joined; });
        m_Other.emplace(*m_Services, client.CurrentRoom()->Name);
    }

    /// The other gives up, and so is the first of the infected.
    void BreakOut()
    {
        AwaitOther();
        Play(2); // his warm-up
        m_Other->SendPlayerSuicide(PlayerDeathType::Suicided, 0);
        Until("his death", [&] { return !m_Other->IsAlive; });
        AwaitOthersReturn();
        EXPECT_EQ(Other().Team(), TeamID::Infected);
    }

    void AwaitOthersReturn()
    {
        m_Other->SendPlayerRespawn();
        Until("his return", [&] { return m_Other->IsAlive && !Other().IsDead; });
    }

    /// The other steps up to a player and deals him a deadly blow, unless that one can't be hurt yet.
    void Strike(const BaseAvatar& victim)
    {
        m_Other->JumpTo(victim.IsMe ? Ahead(2) : victim.CharacterState->Position);
        m_Other->SendSetWeaponSlot(WeaponSlotType::MeleeWeapon);
        Play(0.2);
        m_Other->Shoot(victim.PhotonNumber(), BodyPart::Head);
    }

    void DieAndSeeTheKiller()
    {
        AwaitOther();
        AwaitOthersReturn();
        m_Other->Yaw = Me().CharacterState->HorizontalRotation + 180;
        Until("his own death", [&] { return Strike(Me()), Me().IsDead; });
        See("hud.killed_by", 4);
        EXPECT_EQ(Find<Label>("/UIHudCanvas/Killer/View/Panel/Name")->Text(), Other().CharacterState->PlayerName);
        EXPECT_EQ(MyScore().Deaths, 1);
        Play(1);
        Photograph(m_Title + "_killer");
    }

    /// The other strikes down all stand-ins, and then himself if he is to lose, until the round is over.
    void DecideRound(bool givesUp)
    {
        Until(
            "the end of the round",
            [&] {
                const auto& players = *Match().Scoreboard->ScoreboardPlayerDatas;
                const auto standIn = std::ranges::find_if(Match().Avatars, [&](const auto& each) {
                    const auto& [number, avatar] = each;
                    return players.Contains(number) && avatar->CharacterState->ActorNumber < 0 && !avatar->IsDead &&
                           (avatar->Team() == TeamID::None || avatar->Team() != Other().Team());
                });
                if (standIn != Match().Avatars.end())
                    Strike(*standIn->second);
                else if (givesUp)
                    m_Other->SendPlayerSuicide(PlayerDeathType::Suicided, 0);
                return !Match().IsMatchInProgress;
            },
            4 * PATIENCE);
    }
};

TEST_P(ModeJourney, ThePlayerScoresDiesAndSeesThePodium)
{
    m_Title = EnumName(GetParam().Mode);
    BeginWith(GetParam().Kit);
    Tap("mainmenu.multiplayer");
    Tap(GetParam().Card);
    const bool hasOneLife = ModeRules::Of(GetParam().Mode).HasOneLife();
    if (hasOneLife) // in which whoever comes late only watches the round
        FollowIntoRoom();
    AwaitRound();
    EXPECT_EQ(UseKit()->KitId, GetParam().Kit);

    if (Is(GameMode::Infected))
        BreakOut();
    Hunt(false);
    See(" killed ", 1);
    ReadScoreboard();

    DieAndSeeTheKiller();
    if (hasOneLife)
    {
        EXPECT_FALSE(ScreenReader::Shows("hud.respawn"));
        DecideRound(false);
        See("won round 1", 2);
        AwaitRound();
    }
    else
        Respawn();
    EXPECT_EQ(Me().Team() == TeamID::Infected, Is(GameMode::Infected));

    DecideRound(hasOneLife);
    See(GetParam().Verdict, 2);
    SeeResult(Me().Team() == TeamID::None ? "hud.game_summary.match_finished" : GetParam().Verdict);
}

INSTANTIATE_TEST_SUITE_P(
    Modes, ModeJourney,
    testing::Values(ModeRow{GameMode::Elimination, "global.gamemode.elimination", "standard_decoy",
                            "hud.eom.match_finished"},
                    ModeRow{GameMode::Mayhem, "global.gamemode.mayhem", "standard_incendiary", " wins"},
                    ModeRow{GameMode::TeamDeathmatch, "global.gamemode.team_deathmatch", "standard_forcefield",
                            "hud.your_team_lost"},
                    ModeRow{GameMode::Infected, "global.gamemode.infection", "standard_ied", "hud.infected_won"}),
    [](const auto& info) { return EnumName(info.param.Mode); });
