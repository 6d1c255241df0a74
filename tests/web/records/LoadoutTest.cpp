/*
 * Checks that a loadout keeps its contents when it's turned into the form that goes to a room and
 * back, that either conversion refuses a loadout with a missing part, and how a character's id
 * marks the infected.
 */
#include "web/records/Loadout.h"

#include "engine/base/Errors.h"
#include "engine/base/Json.h"
#include "web/records/RecordKeys.h"

#include <gtest/gtest.h>

using namespace Velunor::Api::Models;

TEST(LoadoutTest, GoesToARoomAndComesBackInNewParts)
{
    const Loadout loadout{std::make_shared<LoadoutCharacter>("medic", std::nullopt, 3),
                          std::make_shared<LoadoutWeapon>("saber", 2, "gold"), LoadoutWeapon::None(),
                          std::make_shared<LoadoutWeapon>("pistol", 4), LoadoutKit::None()};
    const auto back = Loadout::FromPhoton(loadout.GetPhotonLoadout());
    EXPECT_NE(back.MeleeWeapon, loadout.MeleeWeapon);
    // A skin that isn't given stays null, while an empty slot is a full record with an empty id,
    // level 1 and an empty skin, so the two mustn't be confused.
    EXPECT_EQ(WriteWebJson(back, RECORD_KEYS),
              R"({"character":{"id":"medic","skin_id":null,"level":3},)"
              R"("melee_weapon":{"id":"saber","level":2,"skin_id":"gold"},)"
              R"("primary_weapon":{"id":"","level":1,"skin_id":""},)"
              R"("secondary_weapon":{"id":"pistol","level":4,"skin_id":null},"kit":{"id":""}})");
}

TEST(LoadoutTest, IsNotConvertedWhenAPartIsMissing)
{
    Loadout loadout{std::make_shared<LoadoutCharacter>(), LoadoutWeapon::None(), LoadoutWeapon::None(),
                    LoadoutWeapon::None(), LoadoutKit::None()};
    // Has to be made first, because the loadout itself can't be converted once its kit is gone.
    auto sent = loadout.GetPhotonLoadout();
    sent.SecondaryWeapon.reset();
    loadout.Kit.reset();
    EXPECT_THROW(Loadout::FromPhoton(sent), EmptyReference);
    EXPECT_THROW(loadout.GetPhotonLoadout(), EmptyReference);
}

TEST(LoadoutTest, KnowsTheInfectedByTheirIds)
{
    EXPECT_TRUE(LoadoutCharacter{"infected_idd_soldier"}.IsInfected());
    EXPECT_TRUE(LoadoutCharacter{"the_infected"}.IsInfected());
    EXPECT_FALSE(LoadoutCharacter{"Infected_idd_soldier"}.IsInfected());
    EXPECT_THROW(LoadoutCharacter().IsInfected(), EmptyReference);
}
