#include "server/matches/players/Fighter.h"

#include "engine/base/Clock.h"
#include "server/web/Catalogue.h"
#include "web/records/SharedRules.h"

static constexpr float CHEST_HEIGHT = 1.3f; // metres

int32_t Achievements::Count(PlayerScoreType deed) const
{
    const auto found = Deeds.find(deed);
    return found == Deeds.end() ? 0 : found->second;
}

/// What an item has at a level, or null.
template <class Upgrade> static auto FindProperties(const Models::ListOf<Upgrade>& upgrades, const auto& item)
{
    const auto upgrade = FindById(upgrades, item->Id.value_or("") + "_level_" + std::to_string(item->Level));
    return upgrade ? upgrade->Properties.get() : nullptr;
}

void Fighter::Restore(const GameCatalogue& catalogue)
{
    if (const auto* character = FindProperties(catalogue.CharacterUpgrades, Loadout->Character))
        Character = *character;
    Health = MaxHealth = Character.MaxHealth;
    KitsUsed = 0;
    KitCoolsUntil = 0;

    Arms.clear();
    using enum WeaponSlotType;
    for (const auto slot : {MeleeWeapon, PrimaryWeapon, SecondaryWeapon})
        if (const auto* weapon = FindProperties(catalogue.WeaponUpgrades, Loadout->GetWeapon(slot)))
            Arms.emplace(slot, Arm(slot, *weapon));
    if (Slot == MeleeWeapon || TeamID == TeamID::Infected) // nobody comes to life with a blade in hand
        Slot = PrimaryWeapon;
    FiredSlot = Slot;
}

void Fighter::Infect(const std::string& characterId)
{
    TeamID = TeamID::Infected;
    Loadout = {PhotonCharacter{characterId, 1, ""}, PhotonWeapon::None(),
               PhotonWeapon{SharedRules::AttackOf(characterId), 1, ""}, PhotonWeapon::None(), PhotonKit::None()};
}

void Fighter::Cure(::TeamID team)
{
    TeamID = team;
    Loadout = OwnLoadout;
}

void Fighter::Resume(const Fighter& former)
{
    TeamID = former.TeamID;
    if (TeamID == TeamID::Infected)
        Loadout = former.Loadout;
    Score = former.Score;
    Score.Unavenged.clear(); // the numbers may be those of others by now
    DiedAt = former.DiedAt;
    EnteredAt -= former.LeftAt - former.EnteredAt;
}

double Fighter::SecondsIn() const
{
    return (LeftAt > 0 ? LeftAt : Clock::Seconds()) - EnteredAt;
}

Arm* Fighter::ArmIn(WeaponSlotType slot)
{
    const auto found = Arms.find(slot);
    return found == Arms.end() ? nullptr : &found->second;
}

glm::vec3 Fighter::Chest() const
{
    return Position() + glm::vec3(0, CHEST_HEIGHT, 0);
}

bool Fighter::IsEnemyOf(const Fighter& other) const
{
    return &other != this && (TeamID == TeamID::None || TeamID != other.TeamID);
}

float Fighter::Factor(EffectType effect) const
{
    float factor = 1;
    for (const auto& [source, active] : Effects)
        if (active.Effect == effect)
            factor *= active.Magnitude;
    return factor;
}
