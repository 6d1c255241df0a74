#include "avatar/camera/GameCamera.h"
#include "combat/CombatFixture.h"
#include "combat/pickups/PickupManager.h"
#include "combat/weapons/BaseWeapon.h"
#include "core/util/Spatial.h"
#include "engine/Engine.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/Scenery.h"

/// Comes first, so that the game finds a screen.
struct WithScreen
{
    WithScreen() { Resources::AddFolder("assets"); }
};

/// Uses the weapons of the catalogue on a small range, and leaves pictures of that in `build/pictures/Arsenal/`.
class ArsenalTest : private WithScreen, protected Engine, public CombatFixture
{
protected:
    ArsenalTest() : Engine("Arsenal", true), CombatFixture(true)
    {
        IsDrawing = false;
        Write("models/Range.yaml", "- {of: quay, box: [60, 1, 60], at: [0, -0.5, 0]}\n"
                                   "- {of: stone, box: [30, 4, 1], at: [0, 2, 14]}\n"
                                   "- {model: props/Crate, at: [-3, 0, 9]}\n"
                                   "- {model: props/Drum, at: [3, 0, 11]}\n");
        Write("templates/Range.yaml",
              "{name: Range, components: {Scenery: {setting: [Range, Morning, [-20, -1, -20], [20, 8, 20]]}}}");
        Resources::Load<Template>("Range")->Instantiate();
    }

    /// The weapons that a player can hold, each with a character who can.
    static std::vector<std::pair<std::string, std::string>> Arsenal()
    {
        std::vector<std::pair<std::string, std::string>> all{{"infected_idd_soldier_attack", "infected_idd_soldier"}};
        for (const auto& [id, weapon] : GameDataManager::Weapons)
            if (!id.starts_with("infected_"))
                all.emplace_back(id, "ranger");
        return all;
    }

    /// Takes a player away without leaving a body.
    void Dismiss(BaseAvatar& avatar) const
    {
        m_Match->Avatars.Erase(avatar.PhotonNumber());
        avatar.Dispose();
    }

    void Photograph(const std::string& name)
    {
        IsDrawing = true;
        RunFrames(1, 0.001);
        IsDrawing = false;
        std::filesystem::create_directories("build/pictures/Arsenal");
        TakePicture().Write("build/pictures/Arsenal/" + name + ".jpg");
    }

    /// Fires, and takes a picture when there is most to see: of a shot at once, of a blow halfway.
    void Attack(BaseShooter& shooter, const std::string& picture)
    {
        EXPECT_TRUE(shooter.TryFire()) << picture;
        RunFrames(shooter.Properties().MagSize > 0 ? 2 : 17);
        Photograph(picture);
    }
};

TEST_F(ArsenalTest, EveryWeaponHurtsInFirstPerson)
{
    for (const auto& [weapon, character] : Arsenal())
    {
        const bool isInfected = character != "ranger";
        const auto shooter = Arm(LoadoutWith(weapon, character), AvatarMode::FirstPerson);
        const bool isGun = shooter->Properties().MagSize > 0;
        const auto enemy = AddPlayer({0, 0, isGun ? 4 : 2}, isInfected ? TeamID::Alpha : TeamID::Infected);
        LookAt(enemy->Object().Position() + glm::vec3(0, 1.2f, 0));
        Pass(1.5);
        Attack(*shooter, weapon + "-first");
        Pass(0.2);
        Photograph(weapon + "-hit");
        Pass(0.3);
        EXPECT_FALSE(TakeVictims().empty()) << weapon;

        shooter->Reload();
        EXPECT_EQ(shooter->IsReloading(), isGun) << weapon;
        Pass(shooter->Properties().ReloadTimeSecs * 0.35);
        if (isGun)
            Photograph(weapon + "-reload");
        Dismiss(*enemy);
    }
}

TEST_F(ArsenalTest, EveryWeaponIsSeenInAnotherPlayersHands)
{
    Arm("sexton");
    m_Me->SetVisible(false);
    GameCamera::Instance()->SetCameraState(CameraStateType::Manual);
    GameCamera::Instance()->SetPosition({-2.4f, 1.4f, 3.4f}, Spatial::FromEulerAngles({5, 70, 0}));
    for (const auto& [weapon, character] : Arsenal())
    {
        const auto other = AddPlayer({0, 0, 5}, TeamID::None, LoadoutWith(weapon, character));
        Pass(2.5);
        Attack(*other->WeaponShooter, weapon + "-third");
        const bool hasModel = weapon != "fists" && character == "ranger";
        EXPECT_EQ(static_cast<bool>(other->RightHand()->GetBelow<ModelRenderer>()), hasModel) << weapon;
        const auto holdIn = [&](const char* view) {
            const auto prefab = *GameDataManager::Weapons.Find(weapon)->Prefab + view;
            return ObjectPoolManager::Instance()->Spawn<BaseWeapon>(prefab)->WeaponAnimType();
        };
        EXPECT_EQ(holdIn("FP"), holdIn("TP")) << weapon;
        Dismiss(*other);
    }
}

TEST_F(ArsenalTest, ASkinShowsInBothViewsAndComesOffWhenTheWeaponGoes)
{
    auto loadout = LoadoutWith("northwind");
    loadout.PrimaryWeapon->SkinId = "northwind_aurora";
    Arm(loadout, AvatarMode::FirstPerson);
    const auto other = AddPlayer({-1.5f, 0, 4}, TeamID::None, loadout);
    Pass(2);
    const auto own = m_Me->WeaponShooter->Weapon()->Muzzle()->GetAbove<ModelRenderer>();
    const auto his = other->RightHand()->Children().at(0)->Get<ModelRenderer>();
    EXPECT_TRUE(own->GetSkin() && his->GetSkin());

    LookAt({1.5f, 1.5f, 13});
    for (int frame = 0; frame < 70; ++frame)
    {
        m_Me->WeaponShooter->TryFire();
        RunFrames(1);
    }
    m_Match->PickupManager().OnPickupsEmitted({{1, "medkit", {-0.5f, 0, 6}}, {2, "fuel_rod", {0.4f, 0, 6}}});
    other->ReceivedDamage(1, 12);
    Pass(0.25);
    Photograph("skin");

    Dismiss(*other);
    Arm("northwind");
    EXPECT_FALSE(own->GetSkin() || his->GetSkin());
}
