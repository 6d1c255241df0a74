#include "journeys/FightJourney.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/camera/GameCamera.h"
#include "combat/kits/BaseDeployable.h"
#include "combat/kits/BaseKit.h"
#include "core/states/MapConfiguration.h"
#include "core/util/Spatial.h"
#include "engine/scene/Scenes.h"
#include "engine/world/Camera.h"
#include "match/states/ModeRules.h"
#include "server/ServerBooks.h"
#include "server/matches/MatchRules.h"
#include "server/matches/ground/MapGround.h"
#include "server/web/Catalogue.h"
#include "web/cache/GameDataManager.h"

// In metres.
static constexpr float SHOOTING_DISTANCE = 9;
static constexpr float AT_CORNER = 0.4f;
static constexpr float LEAST_STEP = 0.04f;

static constexpr float ON_COURSE = 0.8f; // the cosine
static constexpr int STUCK_AFTER = 10;   // frames
static constexpr double SIDESTEP = 0.3;  // seconds

FightJourney::FightJourney()
{
    auto& all = const_cast<Models::GameServerSettings&>(m_Services->Web().Catalogue().GameServerSettings);
    all.MatchmakingCountdownSec = 1;
    for (const auto& rules : MatchRules::All())
    {
        if (rules.IsPractice)
            continue;
        auto& mode = const_cast<Models::GameModeSettings&>(rules.SettingsIn(all));
        mode.WarmupSec = 2;
        mode.RoundTimeLimitSec = mode.SpawnImmunitySec = 300;
        mode.RoundFinishDelayMs = 1500;
        mode.RespawnTimeSec = 1;
    }
}

void FightJourney::BeginWith(const std::string& kit)
{
    PlayBy(Hands::Mouse);
    Begin();
    ServerBooks(m_Home / "services", GameDataManager::PlayerId).ChangePlayer([&](Models::Player& player) {
        player.Loadout->Kit->Id = kit;
        player.Loadout->PrimaryWeapon->Level = 2;
    });
}

void FightJourney::AwaitRound()
{
    AwaitPlay();
    See("4:59", 2);
}

void FightJourney::AwaitOther()
{
    if (m_Other)
        return;
    const auto players = Match().Scoreboard->ScoreboardPlayerDatas->size();
    m_Other.emplace(*m_Services, Match().ActiveRoom()->Name);
    Until("the other player", [&] { return m_Other->IsAlive && Match().FindAvatar(m_Other->Number); });
    Play(0.2);
    if (players > 1)
        EXPECT_EQ(Match().Scoreboard->ScoreboardPlayerDatas->size(), players) << "he takes a stand-in's place";
}

ScoreboardPlayerData FightJourney::MyScore()
{
    return Match().Scoreboard->ScoreboardPlayerDatas->At(Me().PhotonNumber());
}

const MapGround& FightJourney::Ground()
{
    return MapGround::Of(Match().Map->Id).get();
}

glm::vec3 FightJourney::Ahead(float metres)
{
    return Ground()
        .Ways()
        .Nearest(Me().Feet->Position() + metres * Me().Feet->Forward())
        .value_or(Me().Feet->Position());
}

void FightJourney::HeadFor(const glm::vec3& place)
{
    const auto feet = Me().Feet->Position();
    const auto way = Ground().Ways().FindPath(feet, place).Corners;
    const auto next =
        std::ranges::find_if(way, [&](auto each) { return length(Spatial::Flat(each - feet)) > AT_CORNER; });
    const auto course = Spatial::Normalized(Spatial::Flat((next == way.end() ? place : *next) - feet));
    TurnTo(Me().Head->Position() + 50.0f * course);
    const auto view = Spatial::Normalized(Spatial::Flat(GameCamera::Instance()->Camera()->Object().Forward()));
    if (dot(course, view) < ON_COURSE)
        return InputFeed::ReleaseKey(Key::W);
    InputFeed::PressKey(Key::W);

    // The ways know nothing of props, and he cuts corners.
    m_FramesStuck = distance(feet, std::exchange(m_LastPlace, feet)) < LEAST_STEP ? m_FramesStuck + 1 : 0;
    if (m_FramesStuck == STUCK_AFTER)
    {
        InputFeed::ReleaseKey(Key::W);
        Hold(++m_Sidesteps % 3 == 1 ? Key::D : Key::A, SIDESTEP);
        m_FramesStuck = 0;
    }
}

bool FightJourney::RunTo(const glm::vec3& place, float distance)
{
    Until("the end of the run", [&] {
        HeadFor(place);
        return Me().IsDead || glm::distance(Me().Feet->Position(), place) < distance;
    });
    InputFeed::ReleaseKey(Key::W);
    return !Me().IsDead;
}

Ref<BaseAvatar> FightJourney::FindPrey(bool wantsMonsters) const
{
    const auto wayTo = [](const auto& avatar) { return distance(Me().Head->Position(), avatar->Head->Position()); };
    Ref<BaseAvatar> nearest;
    for (const auto& [number, each] : Match().Avatars)
    {
        const bool isSpared = each->IsMe || (m_Other && m_Other->Number == number); // the other has a part to play yet
        const bool isEnemy = Me().Team() == TeamID::None ? !isSpared : each->Team() != Me().Team();
        const bool isMonster = !Match().Scoreboard->ScoreboardPlayerDatas->Contains(number);
        if (isEnemy && isMonster == wantsMonsters && each->CanBeWatched() && (!nearest || wayTo(each) < wayTo(nearest)))
            nearest = each;
    }
    return nearest;
}

std::optional<glm::vec3> FightJourney::TargetOn(const BaseAvatar& prey, BodyPart part)
{
    const auto eye = Me().Head->Position();
    const auto target = prey.GetLimb(part)->Object().Position();
    const bool isInReach = distance(eye, target) <= SHOOTING_DISTANCE && Ground().IsInSight(eye, target);
    return isInReach ? std::optional(target) : std::nullopt;
}

bool FightJourney::ShootInfected()
{
    const auto prey = FindPrey(true);
    const auto target = prey ? TargetOn(*prey, BodyPart::Head) : std::nullopt;
    if (target && TurnTo(*target))
        Do(Action::Shoot, 0);
    return target.has_value();
}

void FightJourney::Hunt(bool wantsMonsters)
{
    const auto kills = MyScore().Kills;
    bool hasFired = false;
    const auto hunt = [&] {
        if (MyScore().Kills > kills) // others may have taken his victim
            return true;
        const auto prey = FindPrey(wantsMonsters);
        if (!prey)
            return false;
        const auto target = TargetOn(*prey, wantsMonsters ? BodyPart::Head : BodyPart::UpperBody);
        if (!target)
            return HeadFor(prey->CharacterState->Position), false;
        InputFeed::ReleaseKey(Key::W);
        if (!TurnTo(*target))
            return false;
        Do(Action::Shoot, 0);
        if (!std::exchange(hasFired, true))
            Photograph(m_Title + "_fight");
        return false;
    };
    Until("a kill", hunt, 2 * PATIENCE);
    InputFeed::ReleaseKey(Key::W);
    EXPECT_GT(MyScore().Score, 0);
    See("+", 1);
}

Ref<BaseDeployable> FightJourney::UseKit()
{
    const bool isThrown = Me().BaseKit->IsThrowable();
    const auto spot = Ahead(isThrown ? 4 : 3);
    AimAt([&] { return spot; });
    Do(Action::Kit, 0.6);
    if (!isThrown)
        Tap("hud.button_deploy");
    Ref<BaseDeployable> kit;
    const auto isArmed = [&] {
        for (const auto& each : Scenes::FindAll<BaseDeployable>())
            if (each->IsLocal && each->IsActive)
                kit = each;
        return kit && !Me().HasKitInHand();
    };
    Until("the kit", isArmed);
    EXPECT_LT(distance(kit->Object().Position(), spot), 3);
    TurnTo(kit->Object().Position() + Spatial::UP);
    Play(0.5);
    Photograph(m_Title + "_kit");
    return kit;
}

void FightJourney::ReadScoreboard()
{
    InputFeed::PressKey(Key::Tab);
    See("hud.scoreboard.kills", 1);
    See(Me().CharacterState->PlayerName, 1);
    See(std::to_string(ModeRules::OfMatch().IsInRounds() ? MyScore().Kills : MyScore().Score), 1);
    InputFeed::ReleaseKey(Key::Tab);
    SeeNo("hud.scoreboard.kills", 1);
}

void FightJourney::Respawn()
{
    Tap("hud.respawn");
    AwaitPlay();
    EXPECT_EQ(Me().CharacterState->Health, Me().CharacterState->MaxHealth);
    See("CountdownTimer/View/Match", 1);
}

PlayerMatchScoreData FightJourney::SeeResult(const std::string& heading)
{
    Until("the result", [] { return Match().MatchScoreData.has_value(); });
    const auto result = *Match().MatchScoreData;
    EXPECT_EQ(m_Services->Web().FindPlayer(*result.PlayerId)->Profile->Xp, result.XPEarned);
    EXPECT_GT(result.ScoreEarned, 0);
    EXPECT_GT(result.Deaths, 0);

    See("hud.game_summary.experience", 8);
    See(heading, 1);
    See(std::to_string(result.XPEarned), 5);
    Photograph(m_Title + "_end");
    Tap("Buttons/Done");
    SeeMenu();
    return result;
}
