#include "avatar/body/MecanimController.h"
#include "avatar/camera/GameCamera.h"
#include "avatar/input/InputManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/world/Camera.h"
#include "match/ScriptedMatch.h"

using enum TeamID;

/// What a mode is expected to do where the modes differ.
struct ModeCase
{
    GameMode Mode;
    HUDState Playing;
    HUDState RoundEnd;
    std::optional<double> RespawnAsked; ///< after so many seconds
    AvatarMode Respawned;
    bool HasWaves;
    bool TellsOfScoreboard;
    bool Reveals;
};

static void PrintTo(const ModeCase& mode, std::ostream* out)
{
    *out << EnumName(mode.Mode);
}

class ModeGameRoomTest : public ScriptedMatch, public testing::WithParamInterface<ModeCase>
{
};

TEST_P(ModeGameRoomTest, LeadsThroughARound)
{
    const auto& expected = GetParam();
    const bool isTraining = expected.Mode == GameMode::Training;
    Load(expected.Mode);
    m_Room->Join(ME, Alpha);
    m_Room->Join(2, Delta);
    EXPECT_EQ(Match().CurrentPlayerState(),
              expected.Mode == GameMode::Scavenge ? PlayerStateId::None : PlayerStateId::OutOfMatch);
    EXPECT_EQ(Avatar(ME).Mode, isTraining ? AvatarMode::ThirdPerson : AvatarMode::FirstPerson);

    m_Room->WarmUp();
    Spawn(ME, Alpha);
    Spawn(2, Delta);
    m_Room->Play(isTraining ? GameMode::TeamDeathmatch : GameMode::Training);
    EXPECT_TRUE(TakeErrors().at(0).starts_with("Tried to set a t"));
    EXPECT_EQ(Hud(), isTraining ? HUDState::TrainingMode : HUDState::WarmUp);
    EXPECT_FALSE(InputManager::Instance()->IsInputEnabled());
    EXPECT_EQ(Avatar(2).HasEffect(EffectType::Invulnerability), !isTraining);

    m_Room->Play(expected.Mode);
    EXPECT_TRUE(WasRaised("OnMatchStart") && Match().IsMatchInProgress && InputManager::Instance()->IsInputEnabled());
    EXPECT_EQ(Hud(), expected.Playing);
    EXPECT_EQ(Avatar(ME).Mode, isTraining ? AvatarMode::ThirdPerson : AvatarMode::FirstPerson);
    Play(1.5);
    Photograph(EnumName(expected.Mode));

    m_Room->Tell(RoomMessage<&Events::OnWaveStarted>({1, 5, 8}));
    EXPECT_EQ(WasRaised("OnWaveStarted"), expected.HasWaves);
    EXPECT_EQ(TakeErrors().empty(), expected.HasWaves);
    m_Room->Tell(RoomMessage<&Events::OnScoreboardUpdated>({{{}}, {{}}}));
    EXPECT_TRUE(Match().Scoreboard);
    EXPECT_EQ(WasRaised("OnScoreboardUpdated"), expected.TellsOfScoreboard);
    m_Room->Tell(RoomMessage<&Events::OnSetSuddenDeath>());
    EXPECT_EQ(WasRaised("OnSuddenDeath"), TakeErrors().empty());
    EXPECT_EQ(Avatar(2).IsTraceable(), expected.Reveals);

    m_Room->Kill(ME, 2);
    EXPECT_EQ(Hud(), HUDState::FollowCam);
    m_Room->Sent.clear();
    Match().Respawn();
    EXPECT_EQ(m_Room->Sent.size(), expected.RespawnAsked == 0);
    Play(0.6);
    EXPECT_EQ(m_Room->Sent.size(), expected.RespawnAsked.has_value());
    EXPECT_EQ(TakeErrors().empty(), expected.RespawnAsked.has_value());
    Spawn(ME, Alpha);
    EXPECT_EQ(Avatar(ME).Mode, expected.Respawned);
    EXPECT_EQ(Hud(), expected.RespawnAsked ? expected.Playing : HUDState::FollowCam);
    Play(1);
    EXPECT_FALSE(ScreenFaderUIViewController::Instance()->IsShown());

    m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(Alpha, {}, false));
    EXPECT_EQ(Hud(), expected.RoundEnd);
    EXPECT_EQ(WasRaised("OnRoundComplete"), expected.Mode != GameMode::Scavenge);
    EXPECT_FALSE(Match().IsMatchInProgress);
}

static const ModeCase MODES[] = {
    {GameMode::Training, HUDState::TrainingMode, HUDState::None, 0.5, AvatarMode::FirstPerson, true, true, false},
    {GameMode::Scavenge, HUDState::ScavengeMode, HUDState::ScavengeMatchEnd, 0.5, AvatarMode::FirstPerson, true, false,
     false},
    {GameMode::Elimination, HUDState::EliminationMode, HUDState::EliminationRoundEnd, std::nullopt,
     AvatarMode::ThirdPerson, false, false, true},
    {GameMode::Mayhem, HUDState::MayhemMode, HUDState::MayhemMatchEnd, 0.5, AvatarMode::FirstPerson, true, true, false},
    {GameMode::TeamDeathmatch, HUDState::TeamDeathmatchMode, HUDState::TeamDeathmatchMatchEnd, 0,
     AvatarMode::FirstPerson, false, true, true},
    {GameMode::Infected, HUDState::InfectionMode, HUDState::InfectedMatchEnd, 0.5, AvatarMode::FirstPerson, false, true,
     false}};

INSTANTIATE_TEST_SUITE_P(Modes, ModeGameRoomTest, testing::ValuesIn(MODES),
                         [](const auto& info) { return EnumName(info.param.Mode); });

using RoomHooksTest = ScriptedMatch;

TEST_F(RoomHooksTest, EventsForWhatIsNotThereAreIgnored)
{
    Load(GameMode::Scavenge);
    const Realtime::EventData events[] = {
        RoomMessage<&Events::OnAmmoPoolChanged>({}),
        RoomMessage<&Events::OnCorrectMovement>({}, 0),
        RoomMessage<&Events::OnPlayerReceivedAmmo>(2),
        RoomMessage<&Events::OnPlayerCommand>({9, PlayerCommandType::Fire}),
        RoomMessage<&Events::OnSetCharacterStates>({{9}}),
        RoomMessage<&Events::OnExplosion>({}, 5),
        RoomMessage<&Events::OnSetLoadout>(9, Alpha, m_Room->Loadout),
        RoomMessage<&Events::OnPlayerReceivedDamage>(9, 10, 8, 0),
        RoomMessage<&Events::OnPlayerReceivedHealth>(9, 10),
        RoomMessage<&Events::OnPlayerReceivedEffect>(9, {}),
        RoomMessage<&Events::OnPlayerExpiredEffect>(9, "fury"),
        RoomMessage<&Events::OnPlayerDied>({PlayerDeathType::Killed, 9}),
        RoomMessage<&Events::OnPlayerEquippedFuelRod>(9, true),
        RoomMessage<&Events::OnPropDoorActionPerformed>(9, DoorAction::Open),
        RoomMessage<&Events::OnPropTeleporterTeleported>(9, 9),
        RoomMessage<&Events::OnPropHitTargetActivationChanged>(9, true),
        RoomMessage<&Events::OnPropFuelContainerActionPerformed>(9, FuelContainerAction::Collect, 9),
        RoomMessage<&Events::OnPropFuelContainerStateChanged>(9, FuelContainerState::Jammed, 0),
        RoomMessage<&Events::OnPropDropZoneFuelRodDeposited>(9),
        RoomMessage<&Events::OnKitDeployed>(9, {}, {}),
        RoomMessage<&Events::OnSetWeaponSlot>(9, WeaponSlotType::MeleeWeapon)};
    for (const auto& event : events)
        m_Room->Tell(event);
    m_Room->Leave(9);
    Spawn(9);
    m_Room->Play(GameMode::Scavenge);
    Play(0.2);
    EXPECT_EQ(TakeErrors(), (Texts{"Could not find avatar for player 9", "Tried to spawn non joined peer 9."}));
    EXPECT_FALSE(WasRaised("OnPlayerLeft"));
}

TEST_F(RoomHooksTest, WhatIsSaidOfTheDeadAndOfADecidedRoundComesTooLate)
{
    StartMatch(GameMode::Mayhem, {None, None});
    const auto bodies = [] { return ObjectPoolManager::Instance()->Find("RangerRagdoll")->SpawnedObjectCount(); };
    m_Room->Join(3); // and is dead
    EXPECT_FALSE(Avatar(3).MecanimController->Object().IsActiveInHierarchy());
    m_Room->Kill(2, ME);
    m_Room->Kill(2, ME);
    m_Room->Leave(2);
    m_Room->Leave(3);
    EXPECT_EQ(bodies(), 1u);

    m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(None, {ME}, true));
    m_Room->Kill(ME, 0);
    EXPECT_EQ(Hud(), HUDState::MayhemMatchEnd);
    Spawn(ME);
    EXPECT_EQ(Hud(), HUDState::MayhemMatchEnd);
}

TEST_F(RoomHooksTest, WhoComesToLifeBeforeThePhaseBeginsMayPlay)
{
    Load(GameMode::Mayhem);
    m_Room->Join(ME);
    Spawn(ME);
    m_Room->Play(GameMode::Mayhem);
    EXPECT_TRUE(InputManager::Instance()->IsInputEnabled());
}

TEST_F(RoomHooksTest, TimesAreThoseOfTheRoomAndNeverLieInThePast)
{
    Load(GameMode::Mayhem);
    const uint32_t now = GameServerManager::FindClient()->ServerTime();
    m_Room->Room->CustomProperties[CustomRoomProperties::CreationTime] = static_cast<int32_t>(now - 4'000'000'000u);
    m_Room->Tell({Realtime::PropertiesChanged, {}});
    EXPECT_EQ(Match().RoomTime(), 4'000'000'000u);

    std::vector<float> countdowns;
    UIEventManager::OnWarmupStart.Add([&](const WarmupStartEvent& event) { countdowns.push_back(event.Countdown); });
    m_Room->WarmUp(10'000);
    m_Room->WarmUp(-500);
    EXPECT_EQ(countdowns, (std::vector<float>{10, 0}));
}

TEST_F(RoomHooksTest, TheInfectedChangeSidesAndAreNotSpared)
{
    StartMatch(GameMode::Infected, {Alpha, Alpha, Alpha});
    m_Room->Kill(2, 3);
    m_Room->Kill(ME, 3, PlayerDeathType::Infected);
    EXPECT_EQ(Match().GetTeamCount(Alpha), 2);
    EXPECT_EQ(Avatar(ME).Team(), Infected);
    Play(3.5);
    Spawn(ME, Infected);
    EXPECT_EQ(Avatar(ME).Mode, AvatarMode::ThirdPerson);
    EXPECT_FALSE(Avatar(ME).HasEffect(EffectType::Invulnerability));

    m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(3, true));
    EXPECT_FALSE(Avatar(3).IsCarryingFuelRod());
}

TEST_F(RoomHooksTest, ARespawnDuringTheFadeLeavesNoBlackScreen)
{
    StartMatch(GameMode::Mayhem, {None});
    m_Room->Sent.clear();
    Match().Suicide(PlayerDeathType::Falling, 0);
    Match().Suicide(PlayerDeathType::Falling, 0);
    m_Room->Kill(ME, ME, PlayerDeathType::Falling);
    Match().Respawn();
    Play(0.2);
    Spawn(ME);
    Play(1.5);
    EXPECT_FALSE(ScreenFaderUIViewController::Instance()->IsShown());
    EXPECT_EQ(
        std::ranges::count(m_Room->Sent, RoomMessage<&IGameRoom::SendPlayerSuicide>::CODE, &Realtime::EventData::Code),
        1);
}

TEST_F(RoomHooksTest, ARodIsCarriedInTheLeftHandAndGivesTheWeaponBack)
{
    StartMatch(GameMode::Scavenge, {Alpha, Alpha});
    const auto equip = [&](uint8_t number, bool isEquipped) {
        m_Room->Tell(RoomMessage<&Events::OnPlayerEquippedFuelRod>(number, isEquipped));
    };
    equip(2, true);
    EXPECT_FALSE(WasRaised("OnFuelRodEvent"));
    equip(ME, true);
    equip(ME, true);
    EXPECT_TRUE(WasRaised("OnFuelRodEvent"));
    EXPECT_EQ(Avatar(ME).Mode, AvatarMode::ThirdPerson);
    EXPECT_EQ(Avatar(ME).FuelRod->Parent(), Avatar(ME).LeftHand());
    EXPECT_EQ(std::ranges::count(Avatar(ME).LeftHand()->Children(), Avatar(ME).FuelRod->Name, &SceneObject::Name), 1);
    Play(1.5);
    Photograph("rod");

    const auto rod = Avatar(ME).FuelRod;
    equip(ME, false);
    EXPECT_FALSE(rod->IsActiveInHierarchy() || Avatar(ME).IsCarryingFuelRod());
    EXPECT_EQ(Avatar(ME).Mode, AvatarMode::FirstPerson);
    EXPECT_EQ(Avatar(ME).ActiveWeaponSlot(), WeaponSlotType::PrimaryWeapon);

    m_Room->Leave(2);
    EXPECT_EQ(ObjectPoolManager::Instance()->Find("FuelRod")->SpawnedObjectCount(), 0u);
}

TEST_F(RoomHooksTest, OnlyANearExplosionShakesTheView)
{
    StartMatch(GameMode::Mayhem, {None});
    Play(1);
    const auto shakes = [&](float distance) {
        m_Room->Tell(RoomMessage<&Events::OnExplosion>(Avatar(ME).Body->Position() + glm::vec3(distance, 0, 0), 5));
        Play(0.1);
        return GameCamera::Instance()->Camera()->Object().LocalPosition != glm::vec3(0);
    };
    EXPECT_FALSE(shakes(7.2f));
    EXPECT_TRUE(shakes(6.9f));
}
