#include "server/matches/world/Pickups.h"

#include "engine/base/Clock.h"
#include "server/matches/Match.h"

static constexpr auto ROD = "fuel_rod";
static constexpr auto AMMO = "ammo";
static constexpr auto MEDKIT = "medkit";

/// The pickups that make a player stronger for a while, by so many per cent as their value says.
static const std::map<std::string, EffectType> POWERUPS{{"adrenaline", EffectType::SpeedMultiplier},
                                                        {"fury", EffectType::DamageMultiplier}};

static constexpr float REACH = 1.4f;      // metres
static constexpr double REWARD_TIME = 20; // seconds for which a reward lies there

Pickups::Pickups(Match& match) : m_Match(match)
{
    for (const auto& placed : match.Map.Pickups)
        Add(*placed->PickupId, placed->Position).IsOfMap = true;
}

Pickups::Pickup& Pickups::Add(const std::string& kind, const glm::vec3& position)
{
    return m_Pickups.emplace_back(PhotonPickup{m_Match.NewId(), kind, position},
                                  FindById(m_Match.Catalogue.Pickups, kind));
}

void Pickups::Drop(const std::string& kind, const glm::vec3& position, double seconds)
{
    auto& pickup = Add(kind, position);
    pickup.ChangesAt = Clock::Seconds() + seconds;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPickupsEmitted>({pickup}));
}

void Pickups::DropReward(const Fighter& victim)
{
    const auto& character = victim.Character;
    if (m_Match.Chance() * 100 < static_cast<float>(character.KillRewardPickupChance))
        Drop(character.KillRewardPickup.value(), victim.Position(), REWARD_TIME);
}

void Pickups::DropRod(const glm::vec3& position)
{
    Drop(ROD, position, INFINITY);
}

/// False when the player has no use for it.
bool Pickups::Give(const Models::Pickup& kind, Fighter& fighter)
{
    if (kind.Id == ROD)
        return m_Match.Fuel.GiveRod(fighter);
    if (kind.Id == MEDKIT)
    {
        if (fighter.Health == fighter.MaxHealth)
            return false;
        m_Match.Lives.Heal(fighter, kind.Value);
    }
    else if (kind.Id == AMMO)
    {
        if (std::ranges::count_if(fighter.Arms, [&](auto& each) { return each.second.AddMagazines(kind.Value); }) == 0)
            return false;
        m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnPlayerReceivedAmmo>(static_cast<int16_t>(kind.Value)));
    }
    else
        m_Match.Lives.Affect(fighter, *kind.Id, POWERUPS.at(*kind.Id), 1 + static_cast<float>(kind.Value) / 100,
                             kind.DurationMs);
    return true;
}

void Pickups::Offer(Pickup& pickup)
{
    for (auto& fighter : m_Match.Roster)
        if (fighter.IsAlive && fighter.TeamID != TeamID::Infected &&
            length(pickup.Position - fighter.Position()) < REACH && Give(*pickup.Kind, fighter))
        {
            m_Match.Roster.TellAll(RoomMessage<&Events::OnPickupTriggered>(fighter.PhotonNumber, pickup.Id));
            return Remove(pickup);
        }
}

void Pickups::Remove(Pickup& pickup)
{
    pickup.IsThere = false;
    pickup.ChangesAt = Clock::Seconds() + pickup.Kind->RespawnAfterMs / 1000.0;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPickupsRemoved>({pickup.Id}));
}

void Pickups::Tick()
{
    for (auto& pickup : m_Pickups)
    {
        const bool isDue = Clock::Seconds() >= pickup.ChangesAt;
        if (isDue && pickup.IsThere)
            Remove(pickup);
        else if (isDue)
        {
            pickup.Id = m_Match.NewId();
            pickup.IsThere = true;
            pickup.ChangesAt = INFINITY;
            m_Match.Roster.TellAll(RoomMessage<&Events::OnPickupsEmitted>({pickup}));
        }
        else if (pickup.IsThere && m_Match.IsOn)
            Offer(pickup);
    }
    std::erase_if(m_Pickups, [](const Pickup& pickup) { return !pickup.IsThere && !pickup.IsOfMap; });
}

void Pickups::Show(const Fighter& to)
{
    std::vector<PhotonPickup> lying;
    std::ranges::copy_if(m_Pickups, std::back_inserter(lying), &Pickup::IsThere);
    m_Match.Roster.Tell(to, RoomMessage<&Events::OnPickupsEmitted>(lying));
}
