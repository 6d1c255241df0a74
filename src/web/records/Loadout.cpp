/*
 * Converts loadouts between the records of the web API and the form that rooms use, and compares
 * two of them by item. Both conversions pass each part through one check, so a missing part throws
 * EmptyReference instead of giving a half-filled loadout.
 */
#include "web/records/Loadout.h"

#include "engine/base/Errors.h"

namespace Velunor::Api::Models
{
/// What a part of a loadout holds; a loadout goes to a room or comes from it whole or not at all.
template <class Part> static const auto& Need(const Part& part)
{
    // Works for an optional and a shared_ptr alike. A part that is there but has an empty id, such
    // as LoadoutWeapon::None(), passes.
    if (!part)
        throw EmptyReference("a loadout is incomplete");
    return *part;
}

static std::shared_ptr<LoadoutWeapon> MakeWeapon(const std::optional<PhotonWeapon>& weapon)
{
    const auto& [id, level, skinId] = Need(weapon);
    return std::make_shared<LoadoutWeapon>(id, level, skinId);
}

bool LoadoutCharacter::HasHead() const
{
    return Id != "infected_screamer" && Id != "infected_crawler"; // their super kinds have one
}

bool LoadoutCharacter::IsInfected() const
{
    // A missing id throws here, whereas HasHead answers true for it.
    return Need(Id).find("infected") != std::string::npos;
}

bool Loadout::HasSameItems(const Loadout& other) const
{
    const auto ids = [](const Loadout& loadout) {
        // Levels and skins stay out, so one weapon at levels 1 and 5 counts as the same.
        return std::tie(Need(loadout.Character).Id, Need(loadout.MeleeWeapon).Id, Need(loadout.PrimaryWeapon).Id,
                        Need(loadout.SecondaryWeapon).Id, Need(loadout.Kit).Id);
    };
    return ids(*this) == ids(other);
}

Loadout Loadout::FromPhoton(const PhotonLoadout& loadout)
{
    const auto& [id, level, skinId] = Need(loadout.Character);
    // The character record takes the skin before the level, the reverse of the room's order.
    return {std::make_shared<LoadoutCharacter>(id, skinId, level), MakeWeapon(loadout.MeleeWeapon),
            MakeWeapon(loadout.PrimaryWeapon), MakeWeapon(loadout.SecondaryWeapon),
            std::make_shared<LoadoutKit>(Need(loadout.Kit).Id)};
}

PhotonLoadout Loadout::GetPhotonLoadout() const
{
    return {Need(Character).GetPhotonCharacter(), Need(MeleeWeapon).GetPhotonWeapon(),
            Need(PrimaryWeapon).GetPhotonWeapon(), Need(SecondaryWeapon).GetPhotonWeapon(), Need(Kit).GetPhotonKit()};
}
}
