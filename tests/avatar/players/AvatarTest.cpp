#include "avatar/AvatarFixture.h"
#include "avatar/body/CharacterLimb.h"
#include "avatar/body/MecanimController.h"
#include "combat/weapons/BaseWeapon.h"
#include "combat/weapons/MuzzleFlash.h"
#include "engine/world/ModelRenderer.h"
#include "ui/events/UIEventManager.h"

class AvatarTest : public AvatarFixture
{
protected:
    static ModelRenderer& FigureOf(const BaseAvatar& avatar)
    {
        return *avatar.MecanimController->Object().Get<ModelRenderer>();
    }

    /// How many models shine, in the match and in the pools.
    static std::size_t Shining()
    {
        auto renderers = Scenes::Find("/Managers")->GetAllBelow<ModelRenderer>(Which::All);
        std::ranges::copy(GameManager::GameState()->TempGameObjects()->GetAllBelow<ModelRenderer>(Which::All),
                          std::back_inserter(renderers));
        return std::ranges::count_if(renderers, [](const auto& each) { return each->Rim != Colour{0, 0, 0}; });
    }
};

TEST_F(AvatarTest, ListenersHearOfDamageBeforeItCountsAndHealthStopsAtZero)
{
    Texts heard;
    UIEventManager::OnPlayerHealth.Add([&](const PlayerHealthEvent& event) {
        heard.push_back(Format("{0} by {1}: {2} {3}, was {4}", event.PhotonNumber, event.DealerPhotonNumber,
                               event.Health, event.HealthDelta, m_Me->CharacterState->Health));
    });
    m_Me->ReceivedDamage(2, 30);
    m_Me->ReceivedHealth(90);
    m_Me->ReceivedDamage(2, 500);
    EXPECT_EQ(heard, (Texts{"1 by 2: 70 -30, was 100", "1 by 1: 90 20, was 70", "1 by 2: 0 -90, was 90"}));
}

TEST_F(AvatarTest, InvulnerabilityEndsByTimeOrShotAndNothingKeepsItsShine)
{
    const auto other = AddPlayer({0, 0, 5});
    Affect(*other, "player 2", EffectType::Invulnerability, 1, 1000);
    other->SetWeapon(WeaponSlotType::SecondaryWeapon);
    other->SetAvatarMode(AvatarMode::ThirdPerson, WeaponSlotType::MeleeWeapon);
    Pass(0.9);
    EXPECT_NE(FigureOf(*other).Rim, (Colour{0, 0, 0}));
    Pass(0.2);
    EXPECT_EQ(Shining(), 0);

    Affect(*other, "player 2", EffectType::Invulnerability, 1, -50); // the news came late
    RunFrames(1);
    EXPECT_FALSE(other->HasEffect(EffectType::Invulnerability));

    Affect(*m_Me, "player 1", EffectType::Invulnerability);
    EXPECT_GT(Shining(), 0);
    m_Me->Shoot();
    EXPECT_EQ(Shining(), 0);
}

TEST_F(AvatarTest, ASourceHasOneFactorWhichOutlastsATeleportButNotALife)
{
    std::vector<float> powerups;
    UIEventManager::OnPowerupReceived.Add([&](const PowerupEvent& event) { powerups.push_back(event.LengthSecs); });
    Affect(*m_Me, "mud", EffectType::SpeedMultiplier, 0.5f);
    Affect(*m_Me, "adrenaline", EffectType::SpeedMultiplier, 3);
    Affect(*m_Me, "adrenaline", EffectType::SpeedMultiplier, 1.5f, 8000);
    Teleport({5, 0, 0});
    EXPECT_FLOAT_EQ(Motor().MovementModifier(), 0.75f);
    EXPECT_EQ(powerups, (std::vector<float>{3, 8}));
    m_Me->ReceivedEffectExpiration("adrenaline");
    m_Me->ReceivedEffectExpiration("adrenaline");
    EXPECT_FLOAT_EQ(Motor().MovementModifier(), 0.5f);

    InputFeed::MoveAxis("Vertical", 1);
    Affect(*m_Me, "scream", EffectType::Stun);
    Pass(0.2);
    EXPECT_FALSE(Motor().IsMoving());
    Kill(*m_Me, 0);
    Arm("northwind");
    Pass(0.2);
    EXPECT_NEAR(Motor().Velocity().z, 6, 0.05);
}

TEST_F(AvatarTest, TraceablePlayersAreOutlinedWhileTheyAreHidden)
{
    m_Match->MatchStateMachine.RegisterState(MatchState::TeamDeathmatch, std::make_unique<IState>());
    m_Match->MatchStateMachine.SetState(MatchState::TeamDeathmatch);
    Arm("northwind", AvatarMode::FirstPerson, TeamID::Alpha);
    const auto mate = AddPlayer({-1, 0, 8}, TeamID::Alpha);
    const auto foe = AddPlayer({1, 0, 8}, TeamID::Delta);
    const auto outlines = [&] {
        Pass(0.25);
        const auto of = [](const BaseAvatar& avatar) {
            const auto colour = FigureOf(avatar).Highlight;
            return !colour ? "none" : colour->r > colour->b ? "hostile" : "friendly";
        };
        return Texts{of(*mate), of(*foe)};
    };
    EXPECT_EQ(outlines(), (Texts{"none", "none"}));
    AddWall({0, 2, 4}, {10, 4, 1});
    EXPECT_EQ(outlines(), (Texts{"friendly", "none"}));

    Affect(*foe, "dart", EffectType::Tracer);
    Affect(*mate, "player 2", EffectType::Invulnerability, 1, 100);
    mate->SetAvatarMode(AvatarMode::ThirdPerson, Models::Loadout::FromPhoton(LoadoutWith("hound", "medic")),
                        WeaponSlotType::PrimaryWeapon, true);
    EXPECT_EQ(outlines(), (Texts{"friendly", "hostile"}));
    const auto flash = foe->WeaponShooter->Weapon()->Muzzle()->GetBelow<MuzzleFlash>(Which::All);
    EXPECT_FALSE(flash->Object().Get<ModelRenderer>()->Highlight);
    Kill(*m_Me, 3);
    EXPECT_EQ(outlines(), (Texts{"none", "none"}));
}

TEST_F(AvatarTest, ChangesOfWeaponAndViewLeaveNothingOutOfThePools)
{
    m_Me->Shoot();
    const int32_t rounds = m_Me->GetCurrentMagazine();
    m_Me->SetAvatarMode(AvatarMode::ThirdPerson, WeaponSlotType::MeleeWeapon);
    EXPECT_EQ(Out("FPS_Hands_Ranger") + Out("NorthwindFP"), 0);
    EXPECT_EQ(Out("Ranger") + Out("SaberTP"), 2);
    m_Me->SetAvatarMode(AvatarMode::FirstPerson, m_Me->PreviousWeaponSlot);
    EXPECT_EQ(m_Me->GetCurrentMagazine(), rounds);

    m_Me->SetAvatarMode(AvatarMode::ThirdPerson, WeaponSlotType::MeleeWeapon);
    Arm("hound");
    EXPECT_EQ(m_Me->ActiveWeaponSlot(), WeaponSlotType::PrimaryWeapon);
    m_Match->DisposeAllAvatars();
    for (const auto* pool : {"Ranger", "FPS_Hands_Ranger", "RangerAudio", "SaberTP", "NorthwindFP", "HoundFP"})
        EXPECT_EQ(Out(pool), 0) << pool;
}

TEST_F(AvatarTest, WhatTheCatalogueLacksStopsNobody)
{
    auto loadout = LoadoutWith("no such weapon", "nobody");
    loadout.Kit = {"no such kit"};
    const auto other = AddPlayer({0, 0, 5}, TeamID::None, loadout);
    EXPECT_FALSE(Arm(loadout, AvatarMode::FirstPerson));
    InputFeed::MoveAxis("Vertical", 1);
    m_Me->Shoot();
    m_Me->ToggleKit(true);
    other->ReceivedDamage(1, 10);
    Pass(0.5);
    EXPECT_TRUE(Motor().IsMoving());
    Kill(*other, 1);
    Kill(*m_Me, 2);
    Pass(0.5);
    EXPECT_EQ(TakeLog(LogType::Exception), Texts{});
}

TEST_F(AvatarTest, TheLesserCrawlerHasNoHeadToHit)
{
    for (const auto* character : {"infected_crawler", "infected_crawler_super"})
        AddPlayer({0, 0, 5}, TeamID::Infected, GameDataManager::GetAiInfectedLoadout(character)->GetPhotonLoadout())
            ->GetLimb(BodyPart::Head)
            ->OnHit();
    RunFrames(1);
    EXPECT_EQ(m_Room->Hits, (decltype(m_Room->Hits){{2, BodyPart::Body}, {3, BodyPart::Head}}));
}

TEST_F(AvatarTest, AnAreaSwapsBladeAndFirearmButNeverTwoFirearms)
{
    Write("templates/Areas.yaml", R"(
name: Areas
children:
- {name: Range, position: [10, 0, 0], components: {BoxCollider: {isTrigger: true},
   SetAvatarModeAndWeaponSlotTrigger: {weaponSlot: SecondaryWeapon, weaponEnabled: false}}}
- {name: Ring, position: [20, 0, 0], components: {BoxCollider: {isTrigger: true},
   SetAvatarModeAndWeaponSlotTrigger: {weaponSlot: MeleeWeapon, avatarMode: ThirdPerson}}})");
    Resources::Load<Template>("Areas")->Instantiate();
    const auto enter = [&](float x) {
        Teleport({x, 0, 0});
        Pass(1);
        return Format("{0} {1} {2}", m_Me->Mode, m_Me->ActiveWeaponSlot(), m_Me->WeaponShooter->TryFire());
    };
    AddPlayer({20, 0, 0});
    EXPECT_EQ(enter(10), "FirstPerson PrimaryWeapon False");
    EXPECT_EQ(enter(20), "ThirdPerson MeleeWeapon True");
    EXPECT_EQ(enter(10), "FirstPerson SecondaryWeapon False");
}
