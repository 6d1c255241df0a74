#include "server/matches/world/Kits.h"

#include "core/util/Spatial.h"
#include "engine/base/Clock.h"
#include "server/matches/Match.h"

#include <ranges>

using Stage = LaidKit::Stage;

// The kits whose use doesn't follow from their properties.
static constexpr auto FORCEFIELD = "standard_forcefield";
static constexpr auto DECOY = "standard_decoy";
static constexpr auto TELEPORTER = "standard_teleport";

// In seconds.
static constexpr double LONGEST_FLIGHT = 10;
static constexpr double TELEPORT_TIME = 1;
static constexpr float LONGEST_THROW = 3; // from a roof
static constexpr double LATENESS = 12;    // more than the longest outage that a link outlasts
static constexpr double DELAY = 1.5;      // until a link that is back has brought what it owed

// In metres.
static constexpr float PLACING_REACH = 12;   // from where the owner was a moment ago
static constexpr float FORCEFIELD_REACH = 2; // to each side

static double After(double milliseconds)
{
    return Clock::Seconds() + milliseconds / 1000;
}

/// Whether a kit can have come from one place to another, and be turned so. What is no number fails too.
static bool IsPossible(const glm::vec3& from, const glm::vec3& to, float reach, const glm::vec3& rotation)
{
    return distance(from, to) < reach && std::isfinite(length(rotation));
}

/// How far from its owner's hand a kit can come to lie.
static float ReachOf(const Models::KitProperties& kit)
{
    return std::max(PLACING_REACH, LONGEST_THROW * kit.ThrowForce);
}

static bool IsFire(const Models::KitProperties& kit)
{
    return kit.Damage > 0 && !kit.IsExplodable;
}

/// Whether a player can have let go of a kit at a place. While his link was silent, he can have run there and on.
static bool CanHaveBeenNear(const Fighter& owner, const glm::vec3& place)
{
    const double now = Clock::Seconds();
    const double heard = std::max(owner.Trail.LastBefore(DELAY), now - LATENESS);
    const auto places = owner.Trail.Since(heard);
    const auto start = places.empty() ? owner.Position() : places.back();
    const float run = Fighter::FASTEST_PACE * static_cast<float>(now - DELAY - heard);
    const float way = std::max(run, distance(start, owner.Position())); // he may have leapt
    return distance(start, place) + distance(place, owner.Position()) < way + 2 * PLACING_REACH;
}

/// Whether a player's kit can have cooled down since his last one. That may have come late and this one in time, so
/// what counts is how many come in the long run.
static bool HasCooledDown(Fighter& owner, const Models::KitProperties& kit)
{
    const double now = Clock::Seconds();
    if (now < owner.KitCoolsUntil - LATENESS)
        return false;
    owner.KitCoolsUntil = std::max(owner.KitCoolsUntil, now) + kit.CooldownTime / 1000.0;
    return true;
}

void Kits::Emit(Fighter& owner, const glm::vec3& origin, const glm::vec3& direction)
{
    const auto kind = FindById(m_Match.Catalogue.Kits, owner.Loadout->Kit->Id);
    if (!kind || !CanHaveBeenNear(owner, origin) || !std::isfinite(length(direction)) ||
        !HasCooledDown(owner, *kind->Properties))
        return;
    const auto& properties = *kind->Properties;
    if (properties.EmissionsPerSpawn == 0) // he has any number, but only one at a time
        RemoveAll(&owner);
    else if (owner.KitsUsed >= properties.EmissionsPerSpawn)
        return;
    ++owner.KitsUsed;

    const int32_t id = m_Match.NewId();
    auto& kit = m_Kits[id] = {id, &owner, kind, origin, direction, static_cast<float>(properties.Health)};
    kit.End = Clock::Seconds() + LONGEST_FLIGHT;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnKitEmitted>(owner.PhotonNumber, id, origin, direction, *kind->Id));
}

void Kits::Deploy(const Fighter& owner, int32_t id, const glm::vec3& position, const glm::vec3& rotation)
{
    for (auto& [each, kit] : m_Kits | std::views::reverse)
    {
        if (kit.Owner != &owner || kit.State != Stage::Flying || (id != 0 && id != each) ||
            !IsPossible(kit.Position, position, ReachOf(*kit.Kind->Properties), rotation))
            continue;
        kit.Position = position;
        kit.Rotation = rotation;
        kit.State = Stage::Arming;
        kit.NextStep = After(kit.Kind->Properties->ActivationTime);
        kit.End = After(kit.Kind->Properties->ExpirationTime);
        return m_Match.Roster.TellAll(RoomMessage<&Events::OnKitDeployed>(each, position, rotation));
    }
}

void Kits::Use(Fighter& owner, int32_t id)
{
    const auto found = m_Kits.find(id);
    if (found == m_Kits.end())
        return;
    if (auto& kit = found->second; kit.Owner == &owner && kit.Kind->Id == TELEPORTER && kit.State == Stage::Active)
    {
        owner.MayLeap = true;
        Trigger(kit, TELEPORT_TIME);
    }
}

void Kits::Trigger(LaidKit& kit, double delay)
{
    kit.State = Stage::Triggered;
    kit.NextStep = Clock::Seconds() + delay;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnKitTriggered>(kit.Owner->PhotonNumber, kit.Id));
}

void Kits::Hit(Fighter& attacker, int32_t id)
{
    const auto found = m_Kits.find(id);
    if (found == m_Kits.end() || found->second.State == Stage::Flying) // or it would go off where it left the hand
        return;
    if (auto& kit = found->second; kit.Owner == &attacker || attacker.IsEnemyOf(*kit.Owner))
        kit.Health -= m_Match.Damage.OfHits(attacker, id, kit.Position, 1);
}

void Kits::Shake(const Blast& blast)
{
    for (auto& [id, kit] : m_Kits)
        if (kit.State != Stage::Flying)
            kit.Health -= blast.DamageAt(kit.Position);
}

const LaidKit* Kits::FindDistraction(const Fighter& figure, const glm::vec3& enemy) const
{
    const LaidKit* nearest = nullptr;
    float least = distance(figure.Position(), enemy);
    const auto heading = Spatial::Normalized(enemy - figure.Position());
    for (const auto& [id, kit] : m_Kits)
    {
        const auto way = kit.Position - figure.Position();
        const bool isInTheWay = dot(way, heading) > 0 && length(cross(way, heading)) < FORCEFIELD_REACH;
        if (kit.State == Stage::Active && figure.IsEnemyOf(*kit.Owner) && length(way) < least &&
            (kit.Kind->Id == DECOY || (kit.Kind->Id == FORCEFIELD && isInTheWay)))
        {
            nearest = &kit;
            least = length(way);
        }
    }
    return nearest;
}

/// A mine sticks to walls and ceilings too; a bottle comes to rest in any way, and its fire burns upwards.
static glm::vec3 UpOf(const LaidKit& kit)
{
    return IsFire(*kit.Kind->Properties) ? Spatial::UP : Spatial::FromEulerAngles(kit.Rotation) * Spatial::UP;
}

bool Kits::Threatens(const LaidKit& kit, const Fighter& fighter) const
{
    return fighter.IsAlive && kit.Owner->IsEnemyOf(fighter) &&
           distance(fighter.Position(), kit.Position) < kit.Kind->Properties->TriggerRadius &&
           m_Match.Damage.IsExposed(fighter, kit.Position, UpOf(kit));
}

bool Kits::HasEnemyNear(const LaidKit& kit)
{
    return std::ranges::any_of(m_Match.Roster, [&](const Fighter& fighter) { return Threatens(kit, fighter); });
}

void Kits::Burn(const LaidKit& kit)
{
    for (auto& fighter : m_Match.Roster)
        if (Threatens(kit, fighter))
            m_Match.Damage.Hurt(fighter, static_cast<float>(kit.Kind->Properties->Damage),
                                {PlayerDeathType::Killed, kit.Owner, kit.Id});
}

void Kits::Advance(LaidKit& kit)
{
    if (kit.Kind->Id == TELEPORTER && !kit.Owner->IsAlive) // his next life knows nothing of it
        return void(kit.End = 0);
    const auto& properties = *kit.Kind->Properties;
    const bool isDue = Clock::Seconds() >= kit.NextStep;
    const bool isBroken = properties.IsDamageable && kit.Health <= 0;
    if (kit.State == Stage::Triggered && isDue && IsFire(properties))
    {
        kit.NextStep = After(properties.TriggerTime);
        Burn(kit);
    }
    else if (isBroken || (kit.State == Stage::Triggered && isDue))
    {
        kit.End = 0;
        if (properties.IsExplodable)
            m_Match.Damage.Explode({kit.Position, std::sqrt(properties.CriticalBlastRadiusSqr),
                                    properties.ExplosionRadius, static_cast<float>(properties.Damage), kit.Owner,
                                    kit.Id, UpOf(kit)});
    }
    else if (kit.State == Stage::Arming && isDue)
    {
        kit.State = Stage::Active;
        m_Match.Roster.TellAll(RoomMessage<&Events::OnKitActivated>(kit.Id));
    }
    else if (kit.State == Stage::Active && (IsFire(properties) || HasEnemyNear(kit)))
        Trigger(kit, properties.TriggerExecutionDelayMs / 1000.0);
}

void Kits::Tick()
{
    for (auto& [id, kit] : m_Kits)
        if (Clock::Seconds() < kit.End)
            Advance(kit);
    Remove([](const LaidKit& kit) { return Clock::Seconds() >= kit.End; });
}

void Kits::Spoil(const Fighter& owner)
{
    for (auto& [id, kit] : m_Kits)
        if (kit.Owner == &owner)
            kit.End = 0;
}

void Kits::RemoveAll(const Fighter* owner)
{
    Remove([&](const LaidKit& kit) { return !owner || kit.Owner == owner; });
}

void Kits::Remove(const std::function<bool(const LaidKit&)>& goes)
{
    std::vector<int32_t> ids;
    for (const auto& [id, kit] : m_Kits)
        if (goes(kit))
            ids.push_back(id);
    for (const auto id : ids)
        m_Kits.erase(id);
    if (!ids.empty())
        m_Match.Roster.TellAll(RoomMessage<&Events::OnKitRemoved>(ids));
}

void Kits::Show(const Fighter& to)
{
    auto& roster = m_Match.Roster;
    for (const auto& [id, kit] : m_Kits)
    {
        roster.Tell(to, RoomMessage<&Events::OnKitEmitted>(kit.Owner->PhotonNumber, id, kit.Position, kit.Rotation,
                                                           *kit.Kind->Id));
        if (kit.State >= Stage::Arming)
            roster.Tell(to, RoomMessage<&Events::OnKitDeployed>(id, kit.Position, kit.Rotation));
        if (kit.State >= Stage::Active)
            roster.Tell(to, RoomMessage<&Events::OnKitActivated>(id));
    }
}
