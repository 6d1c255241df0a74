#include "combat/shooters/BaseShooter.h"
#include "core/util/Spatial.h"
#include "journeys/Companion.h"
#include "journeys/MatchJourney.h"
#include "web/cache/GameDataManager.h"

static const glm::vec3 MELEE_YARD{-17, 0, -12};

/// The training ground, where a second player offers himself as a target.
class TrainingJourney : public MatchJourney, public testing::WithParamInterface<Hands>
{
protected:
    /// Goes there, and reads on the way how to move with what he has in his hands.
    void EnterTraining()
    {
        static const std::map<Hands, const char*> GUIDES{{Hands::Touch, "hud.controls.touch.move"},
                                                         {Hands::Gamepad, "hud.controls.gamepad.move"},
                                                         {Hands::Mouse, "hud.controls.keys.move"}};
        Tap("mainmenu.training");
        See(GUIDES.at(GetParam()));
        AwaitPlay();
    }

    BaseAvatar& Other() const { return *Match().FindAvatar(m_Other->Number); }

    /// The other player comes, or comes back, walks to so many metres north of the player, and faces him.
    void Meet(float distance)
    {
        if (!m_Other)
            m_Other.emplace(*m_Services, Match().ActiveRoom()->Name);
        else if (!m_Other->IsAlive)
            m_Other->SendPlayerRespawn();
        Until("the other player", [&] { return m_Other->IsAlive && Match().FindAvatar(m_Other->Number); });

        const auto place = Me().Feet->Position() + glm::vec3(0.3f, 0, 1) * distance;
        m_Other->Yaw = 197;
        Until("him to stand still", [&] {
            m_Other->Position +=
                Spatial::ClampLength(place - m_Other->Position, 6 * static_cast<float>(m_FrameSeconds));
            return glm::distance(Other().CharacterState->Position, place) < 0.05f;
        });
    }

    /// Kills him with the weapon in hand, and takes a picture of the first shot.
    void Defeat(float distance, const std::string& picture)
    {
        Meet(distance);
        const int deaths = m_Other->Deaths;
        Me().Mode == AvatarMode::FirstPerson ? AimAt(Other()) : WalkTo(m_Other->Position, 2);
        Play(1.5); // for the weapons that lock on
        Do(Action::Shoot, 0);
        Photograph(picture);
        const auto attempt = [&] {
            Do(Action::Shoot, 0.4);
            Play(0.4);
            return m_Other->Deaths > deaths;
        };
        Until("his death by " + picture, attempt, 30 * m_FrameSeconds); // each counts as one frame
        Until("his fall", [&] { return Other().IsDead; });
    }

    std::optional<Companion> m_Other;
};

TEST_P(TrainingJourney, LeadsThereAndBackAndInAgain)
{
    const auto name = EnumName(GetParam()) + "_";
    PlayBy(GetParam());
    Begin();
    EnterTraining();
    ASSERT_EQ(Me().Mode, AvatarMode::FirstPerson);
    Photograph(name + "arrival");

    // The other sees him walk in small steps.
    Meet(8);
    m_Other->Movements.clear();
    const auto start = Me().Feet->Position();
    WalkTo(start + glm::vec3(-4, 0, -1));
    WalkTo(start, 0.7f);
    const auto& seen = m_Other->Movements;
    Until("the last step",
          [&] { return !seen.empty() && glm::distance(seen.back().Position, Me().Feet->Position()) < 0.2f; });
    ASSERT_GT(seen.size(), 15u);
    for (std::size_t i = 1; i < seen.size(); ++i)
        EXPECT_LT(glm::length(seen[i - 1].Position - seen[i].Position), 0.8f);

    const auto magazine = Me().WeaponShooter->Properties().MagSize;
    Do(Action::Shoot);
    EXPECT_LT(Me().GetCurrentMagazine(), magazine);
    Do(Action::Reload);
    Play(0.8);
    Photograph(name + "reload");
    Until("the magazine", [&] { return Me().GetCurrentMagazine() == magazine; });
    EXPECT_EQ(std::ranges::count(m_Other->Commands, PlayerCommandType::Reload), 1);
    See(std::to_string(magazine));
    Defeat(8, name + "rifle");

    Do(Action::SwitchWeapon);
    EXPECT_EQ(Me().Weapon()->Id, "sexton");
    Defeat(6, name + "pistol");
    WalkTo(MELEE_YARD);
    EXPECT_EQ(Me().Weapon()->Id, "saber");
    Defeat(4, name + "saber");

    // He dies, and comes back.
    Meet(5);
    Until("his own death", [&] {
        m_Other->Shoot(Me().PhotonNumber(), BodyPart::Head);
        Play(0.2);
        return Me().IsDead;
    });
    Play(0.8);
    Photograph(name + "death");
    See("hud.respawn");
    if (GetParam() == Hands::Gamepad)
        Hold(Key::JoystickButton0, 0.1);
    else
        Tap("Respawn/View/Button");
    AwaitPlay();
    EXPECT_EQ(Me().CharacterState->Health, Me().CharacterState->MaxHealth);

    Quit();
    EnterTraining();
    Defeat(8, name + "again");
}

INSTANTIATE_TEST_SUITE_P(Ways, TrainingJourney, testing::Values(Hands::Touch, Hands::Gamepad, Hands::Mouse),
                         [](const auto& info) { return EnumName(info.param); });

/// The same place, with each gun that the weapons' page lets a player try.
using ArsenalJourney = TrainingJourney;

TEST_F(ArsenalJourney, EveryGunKills)
{
    Begin();
    for (const auto& [id, weapon] : GameDataManager::Weapons)
    {
        if (!weapon->AppearsInInventory || weapon->Type == "melee")
            continue;
        auto loadout = std::make_shared<Models::Loadout>(*GameDataManager::Loadout());
        loadout->PrimaryWeapon = std::make_shared<Models::LoadoutWeapon>(id, 1, "");
        GameManager::Instance()->LoadTrainingGround(loadout, SpawnPointType::TrainingShootingRange);
        AwaitPlay();
        ASSERT_EQ(Me().Weapon()->Id, id);
        if (Me().WeaponShooter->Properties().HasScope)
        {
            Do(Action::ScopeToggle);
            EXPECT_TRUE(Me().WeaponShooter->Scoping());
        }
        Defeat(9, id);
        GameManager::Instance()->ReturnToMainMenu();
        SeeMenu();
    }
}
