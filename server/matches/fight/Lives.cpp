#include "server/matches/fight/Lives.h"

#include "core/util/AngleConversion.h"
#include "net/protocol/CustomProperties.h"
#include "server/matches/Match.h"
#include "server/rooms/HostedRoom.h"

// In seconds.
static constexpr double RESPAWN_DELAY = 0.1; // after which the player's screen has surely turned black
static constexpr double TURNING_TIME = 1;
static constexpr double HEALING_INTERVAL = 1;

static constexpr float SEEN = 0.4f; // how much of its way from an enemy counts for a place that he sees

/// What tells that a player lives, and where.
static Realtime::EventData RespawnOf(const Fighter& fighter)
{
    const auto& movement = fighter.Movement;
    return RoomMessage<&Events::OnPlayerRespawned>({fighter.PhotonNumber, fighter.Name, fighter.Health,
                                                    fighter.MaxHealth, movement.Position, movement.HorizontalRotation,
                                                    fighter.TeamID, fighter.Loadout});
}

SpawnPointType Lives::StartOf(const Fighter& fighter) const
{
    if (m_Match.Rules.HasFuel && m_Match.IsOn) // all infected are where they last saw him
        return SpawnPointType::Deathmatch;
    if (!m_Match.Rules.IsPractice)
        return m_Match.Rules.Starts;
    const auto& wishes = m_Match.Room.Players().at(fighter.ActorNumber).CustomProperties;
    return wishes.Get(CustomPlayerProperties::SpawnPointType, m_Match.Rules.Starts);
}

const Models::MapSpawnPoint& Lives::FindPlace(const Fighter& fighter)
{
    if (m_Match.Rules.Infects && fighter.TeamID == TeamID::Infected)
        if (const auto* ambush = m_Match.Figures.FindAmbush())
            return *ambush;
    auto places = m_Match.Map.SpawnPoints;
    const auto kind = EnumName(StartOf(fighter));
    std::erase_if(places, [&](const auto& place) {
        return place->Type != kind ||
               (place->Team != EnumName(TeamID::None) && place->Team != EnumName(fighter.TeamID));
    });
    if (places.empty())
        return *m_Match.Map.SpawnPoints.at(0);

    const auto isSeen = [&](const glm::vec3& place, const Fighter& other) {
        return m_Match.HasGround() && // which the first on the training ground don't wait for
               m_Match.Ground().IsInSight(other.Chest(), place + other.Chest() - other.Position());
    };
    const auto clearance = [&](const auto& place) {
        float nearest = INFINITY;
        for (const auto& other : m_Match.Roster)
            if (const float way = distance(other.Position(), place->Position);
                other.IsAlive && &other != &fighter && (other.IsEnemyOf(fighter) || way < ELBOW_ROOM))
                nearest = std::min(nearest, way * (isSeen(place->Position, other) ? SEEN : 1));
        return nearest;
    };
    std::ranges::shuffle(places, m_Match.Dice); // or each round would begin with the same neighbours
    return *std::ranges::max(places, {}, clearance);
}

void Lives::Spawn(Fighter& fighter)
{
    const auto& place = FindPlace(fighter);
    Spawn(fighter, place.Position, place.Rotation);
}

void Lives::Spawn(Fighter& fighter, const glm::vec3& position, int32_t yaw)
{
    EndEffects(fighter, true);
    fighter.Restore(m_Match.Catalogue);
    fighter.IsAlive = true;
    fighter.RespawnsAt = INFINITY;
    fighter.ImmuneUntil = fighter.TeamID == TeamID::Infected ? 0 : Clock::Seconds() + m_Match.Settings.SpawnImmunitySec;
    const auto rotation = AngleConversion::Angle2Byte(static_cast<float>(yaw));
    fighter.Movement = {fighter.PhotonNumber, position, rotation, 0, PlayerStates::Grounded, m_Match.Room.RoomTime()};
    fighter.WalkedUntil = fighter.Movement.Time / 1000.0;
    fighter.Trail = {};
    fighter.MayLeap = false;
    m_Match.Figures.Forget(fighter);

    m_Match.Roster.TellAll(RespawnOf(fighter));
    for (const auto& [slot, arm] : fighter.Arms)
        if (!arm.IsMelee())
            m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnAmmoPoolChanged>(arm.Rounds()));
}

void Lives::AskForRespawn(Fighter& fighter)
{
    if (fighter.IsAlive || !m_Match.Rules.Respawns)
        return;
    const double soonest = std::max(Clock::Seconds() + RESPAWN_DELAY, fighter.DiedAt + m_Match.Settings.RespawnTimeSec);
    fighter.RespawnsAt = std::min(fighter.RespawnsAt, soonest);
}

void Lives::End(Fighter& victim, Blow blow)
{
    if (m_Match.Rules.Infects && blow.Attacker && blow.Attacker->TeamID == TeamID::Infected &&
        victim.TeamID != TeamID::Infected)
        blow.Type = PlayerDeathType::Infected;
    victim.IsAlive = false;
    victim.Health = 0;
    victim.DiedAt = Clock::Seconds();
    EndEffects(victim, true);
    const uint8_t attacker = blow.Attacker ? blow.Attacker->PhotonNumber : 0;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerDied>(
        {blow.Type, victim.PhotonNumber, attacker, blow.ItemId, blow.BodyPart, blow.Force}));

    m_Match.Fuel.LetGo(victim);
    if (m_Match.IsOn)
    {
        m_Match.Pickups.DropReward(victim);
        m_Match.Scores.CountDeath(victim, blow);
        ChangeSides(victim);
        m_Match.Scores.Tell();
    }
    if (victim.Role == Role::StandIn || (victim.Role == Role::Person && m_Match.Settings.AutoRespawn))
        AskForRespawn(victim);
}

void Lives::ShowBody(Fighter& fighter)
{
    fighter.Movement.Position = FindPlace(fighter).Position;
    m_Match.Roster.Tell(fighter, RespawnOf(fighter));
}

void Lives::TellDeath(const Fighter& fighter)
{
    const auto number = fighter.PhotonNumber; // also as the attacker, from whom his view goes on to the others
    // His game makes no words of this kind, and of any other it would.
    m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnPlayerDied>({PlayerDeathType::Poisoned, number, number}));
}

/// Death infects in one mode; on the training ground it cures.
void Lives::ChangeSides(Fighter& victim)
{
    if (m_Match.Rules.Infects)
    {
        m_Match.Kits.Spoil(victim);
        victim.Infect(*m_Match.Catalogue.GameServerSettings.InfectedSettings->InfectedCharacterId);
    }
    else if (victim.Role == Role::Person && victim.TeamID == TeamID::Infected)
        victim.Cure(TeamID::None);
}

void Lives::Turn(Fighter& fighter)
{
    End(fighter, {PlayerDeathType::Infected});
    fighter.RespawnsAt = Clock::Seconds() + TURNING_TIME;
}

void Lives::Heal(Fighter& fighter, int32_t amount)
{
    fighter.Health = static_cast<int16_t>(std::min<int32_t>(fighter.Health + amount, fighter.MaxHealth));
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerReceivedHealth>(fighter.PhotonNumber, fighter.Health));
}

void Lives::Affect(Fighter& fighter, const std::string& source, EffectType effect, float magnitude, uint32_t duration)
{
    const auto& active = fighter.Effects[source] = {source, effect, magnitude, m_Match.Room.RoomTime() + duration};
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerReceivedEffect>(fighter.PhotonNumber, active));
}

void Lives::EndEffects(Fighter& fighter, bool endsAll)
{
    std::erase_if(fighter.Effects, [&](const auto& each) {
        const bool ends = endsAll || m_Match.Room.RoomTime() >= each.second.FinishTime;
        if (ends)
            m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerExpiredEffect>(fighter.PhotonNumber, each.first));
        return ends;
    });
}

void Lives::Recover(Fighter& fighter)
{
    if (fighter.Health == fighter.MaxHealth || fighter.Character.HealthRegenAmount == 0 ||
        Clock::Seconds() < fighter.HealsAt)
        return;
    fighter.HealsAt = Clock::Seconds() + HEALING_INTERVAL;
    Heal(fighter, fighter.Character.HealthRegenAmount);
}

void Lives::Tick()
{
    for (auto& fighter : m_Match.Roster)
    {
        if (Clock::Seconds() >= fighter.RespawnsAt)
            Spawn(fighter);
        if (!fighter.IsAlive)
            continue;
        if (auto* arm = fighter.CurrentArm(); arm && arm->FinishReloading())
            m_Match.Roster.Tell(fighter, RoomMessage<&Events::OnAmmoPoolChanged>(arm->Rounds()));
        Recover(fighter);
        EndEffects(fighter, false);
    }
}

void Lives::Show(const Fighter& to)
{
    auto& roster = m_Match.Roster;
    for (const auto& other : roster)
    {
        if (other.Role != Role::Person) // earlier they would count among those whom he has met
            roster.Tell(to, RoomMessage<&Events::OnPlayerJoinedGame>(other));
        if (&other == &to || !other.IsAlive)
            continue;
        roster.Tell(to, RespawnOf(other)); // as if unhurt
        roster.Tell(to, RoomMessage<&Events::OnPlayerReceivedHealth>(other.PhotonNumber, other.Health));
        roster.Tell(to, RoomMessage<&Events::OnSetWeaponSlot>(other.PhotonNumber, other.Slot));
        for (const auto& [source, effect] : other.Effects)
            roster.Tell(to, RoomMessage<&Events::OnPlayerReceivedEffect>(other.PhotonNumber, effect));
    }
}
