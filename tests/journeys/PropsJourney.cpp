#include "avatar/motor/CharacterMotor.h"
#include "combat/kits/BaseDeployable.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/SpawnerProp.h"
#include "core/states/MapConfiguration.h"
#include "engine/gui/GuiRecorder.h"
#include "engine/world/ModelRenderer.h"
#include "journeys/MatchJourney.h"
#include "server/web/Catalogue.h"

// Places of the training ground.
static const glm::vec3 TELEPORTER{5.7f, 0, -9.8f};
static const glm::vec3 LADDER{-4.7f, 0, 22};
static const glm::vec3 AMMO{-6, 0, 13};
static const glm::vec3 IN_THE_PIT{-13, 0, 20};
static const glm::vec3 INFECTOR{5.5f, 0, 31};
static const glm::vec3 DISINFECTOR{29, 0, 36};
static const glm::vec3 EXIT{0, 0, 39};
static constexpr float DECK_HEIGHT = 2.6f; // metres

/// A walk over the training ground, with mouse and keys, through all that it has to be walked into.
class PropsJourney : public MatchJourney
{
protected:
    PropsJourney()
    {
        const auto& newcomer = m_Services->Web().Catalogue();
        newcomer.Inventory->Kits.at(0)->Id = newcomer.Loadout->Kit->Id = "standard_teleport";
    }

    static glm::vec3 Feet() { return Me().Feet->Position(); }
    static SceneObject& OnMap(std::string_view path) { return *Match().Map->Object().Find(path); }

    /// Walks to a little before a thing, and then at it until it has done its work.
    void WalkInto(const glm::vec3& place, const glm::vec3& from, const std::function<bool()>& isDone)
    {
        WalkTo(place + from, 0.3f);
        AimAt([&] { return Me().Head->Position() + place - Feet(); });
        InputFeed::PressKey(Key::W);
        Until(Format("what is at ({0}, {1})", place.x, place.z), isDone);
        InputFeed::ReleaseKey(Key::W);
        Play(0.5);
    }

    void EnterTraining()
    {
        Tap("mainmenu.training");
        AwaitPlay();
    }
};

TEST_F(PropsJourney, LeadsThroughAllOfThemAndOutByTheGate)
{
    PlayBy(Hands::Mouse);
    Begin("  IsDebugBuild: true\n"); // it joins the settings of the deployment
    EnterTraining();
    See("hint.range.keys");
    GuiRecorder::Press("Add");
    Play(0.1);
    EXPECT_TRUE(OnMap("Props/OutlinedCrate").Get<ModelRenderer>()->Highlight);
    WalkTo({0, 0, -22});
    See("hint.camp");

    // Up to the deck by the teleporter, down the stairs for ammunition, and up again by the ladder.
    WalkInto(TELEPORTER, {-3, 0, 0}, [] { return Feet().z > 0; });
    EXPECT_NEAR(Feet().y, DECK_HEIGHT, 0.1f);

    const int boxes = Match().PickupManager().GetPickupCount("ammo");
    const auto rounds = Me().GetCurrentMagazine() + Me().GetCurrentAmmoPool();
    WalkTo(AMMO, 0.5f);
    EXPECT_EQ(Match().PickupManager().GetPickupCount("ammo"), boxes - 1);
    EXPECT_GT(Me().GetCurrentMagazine() + Me().GetCurrentAmmoPool(), rounds);

    WalkInto(LADDER, {3, 0, 0}, [] { return Feet().x < LADDER.x - 1; });
    EXPECT_NEAR(Feet().y, DECK_HEIGHT, 0.1f);
    EXPECT_FALSE(CharacterMotor::Instance()->IsClimbing());

    // He leaves a pad in the lane, lets one of the infected into the pit, and flees.
    WalkTo({-2, 0, 13});
    AimAt([] { return glm::vec3(-2, 0, 10.5f); });
    Do(Action::Kit);
    See("hud.button_deploy");
    Do(Action::Kit);
    See("hud.button_teleport");
    const auto pad = Me().ActiveTeleporter->Object().Position();
    WalkTo(IN_THE_PIT);
    AimAt([] { return OnMap("Props/Spawners").GetBelow<SpawnerProp>()->Object().Position(); });
    Photograph("spawners");
    Do(Action::Shoot);
    Until("the infected", [] { return Match().Avatars.size() == 2; });
    Do(Action::Kit);
    Until("the way back", [&] { return distance(Feet(), pad) < 0.5f; });
    SeeNo("hud.button_teleport");

    WalkInto(INFECTOR, {-3, 0, 0}, [] { return Me().Team() == TeamID::Infected; });
    WalkInto(DISINFECTOR, {-3, 0, -1}, [] { return Me().Team() != TeamID::Infected; });
    WalkInto(EXIT, {0, 0, -4}, [] { return GameManager::Instance()->IsLoadingLevel(); });
    SeeMenu();

    EnterTraining();
    EXPECT_FALSE(OnMap("Props/CampHint").IsActiveSelf());
}
