#include "server/matches/fight/Damage.h"

#include "core/util/Spatial.h"
#include "engine/base/Clock.h"
#include "server/matches/Match.h"

// How hard the body of whoever dies is pushed.
static constexpr float HIT_FORCE = 10;
static constexpr float BLAST_FORCE = 15;

static constexpr float LIFT = 0.4f;        // metres, or what something lies on would hide it
static constexpr float LUNGE = 6;          // metres by which a blow may seem to fall short, since both have moved
static constexpr double HEALING_DELAY = 5; // seconds after a hurt

// How late a report of a hit may be, and how far behind the victim was shown then; in seconds.
static constexpr double LATENESS = 1.5;
static constexpr double DELAY = 0.5;

// In metres. Games show others a step away from where they are: who is behind a corner may seem to be before it.
static constexpr float EYE_HEIGHT = 1.6f;
static constexpr float BODY_HEIGHTS[] = {1.7f, 0.9f};
static constexpr float STEPS_ASIDE[] = {0, -0.75f, 0.75f, -1.5f, 1.5f};

float Blast::DamageAt(const glm::vec3& place) const
{
    return Damage * glm::clamp((Radius - distance(Centre, place)) / (Radius - CoreRadius), 0.0f, 1.0f);
}

bool Damage::CanHurt(const Fighter& victim, const Fighter* attacker) const
{
    const bool isFriend = attacker && attacker != &victim && !attacker->IsEnemyOf(victim);
    return m_Match.IsOn && victim.IsAlive && Clock::Seconds() >= victim.ImmuneUntil &&
           (!isFriend || m_Match.Settings.FriendlyFire);
}

float Damage::OfHits(Fighter& attacker, int32_t targetId, const glm::vec3& place, int32_t count) const
{
    auto* arm = attacker.FiredArm();
    if (!m_Match.IsOn || !attacker.IsAlive || !arm)
        return 0;
    const float way = distance(attacker.Position(), place);
    if (arm->IsMelee() && way > arm->Properties().Range + LUNGE)
        return 0;
    return arm->DamageAt(way) * attacker.Factor(EffectType::DamageMultiplier) *
           static_cast<float>(arm->TakeHits(targetId, count));
}

/// Whether something of a player, or of where he may seem to be, can be seen from another's place.
static bool IsVisible(const MapGround& ground, const glm::vec3& place, const glm::vec3& from)
{
    const auto eyes = from + EYE_HEIGHT * Spatial::UP;
    const auto aside = Spatial::Normalized(cross(place - from, Spatial::UP));
    return std::ranges::any_of(STEPS_ASIDE, [&](float step) {
        return std::ranges::any_of(BODY_HEIGHTS, [&](float height) {
            return ground.IsInSight(eyes, place + step * aside + height * Spatial::UP);
        });
    });
}

/// Whether a wall of the map has been between two players all the time in which a hit can have been made. The
/// attacker's game showed both where they were a little earlier, and if his link was silent, much earlier.
bool Damage::WereApart(Fighter& attacker, const Fighter& victim) const
{
    if (!m_Match.HasGround() || attacker.FiredArm()->Properties().HasScope) // its round glances off walls
        return false;
    const auto placesSince = [](const Fighter& fighter, double moment) {
        auto places = fighter.Trail.Since(moment);
        places.insert(places.begin(), fighter.Position());
        return places;
    };
    const double start = attacker.Trail.LastBefore(LATENESS);
    const auto targets = placesSince(victim, start - DELAY);
    return std::ranges::none_of(placesSince(attacker, start), [&](const glm::vec3& from) {
        return std::ranges::any_of(targets,
                                   [&](const glm::vec3& place) { return IsVisible(m_Match.Ground(), place, from); });
    });
}

void Damage::Hit(Fighter& attacker, const PlayerHitData& hit)
{
    auto* victim = m_Match.Roster.Find(hit.VictimPhotonNumber);
    if (!victim || victim == &attacker || !CanHurt(*victim, &attacker))
        return;
    const float factor = hit.BodyPart == BodyPart::Head ? m_Match.Catalogue.GameServerSettings.HeadshotMultiplier : 1;
    const auto force = HIT_FORCE * Spatial::Normalized(victim->Position() - attacker.Position());
    const float damage = factor * OfHits(attacker, victim->PhotonNumber, victim->Position(), hit.HitCount);
    if (damage > 0 && !WereApart(attacker, *victim))
        Hurt(*victim, damage, {PlayerDeathType::Killed, &attacker, 0, hit.BodyPart, force});
}

void Damage::Hurt(Fighter& victim, float amount, const Blow& blow)
{
    const auto damage = static_cast<uint16_t>(std::lround(amount));
    if (damage == 0 || !CanHurt(victim, blow.Attacker))
        return;
    victim.Health = static_cast<int16_t>(std::max(victim.Health - damage, 0));
    victim.HealsAt = Clock::Seconds() + HEALING_DELAY;
    m_Match.Fuel.Interrupt(victim);
    if (blow.Attacker)
    {
        blow.Attacker->LastVictim = victim.PhotonNumber;
        blow.Attacker->StruckAt = Clock::Seconds();
    }
    const uint8_t attacker = blow.Attacker ? blow.Attacker->PhotonNumber : 0;
    m_Match.Roster.TellAll(
        RoomMessage<&Events::OnPlayerReceivedDamage>(victim.PhotonNumber, damage, attacker, blow.ItemId));
    if (victim.Health == 0)
        m_Match.Lives.End(victim, blow);
}

bool Damage::IsExposed(const Fighter& victim, const glm::vec3& place, const glm::vec3& up) const
{
    return m_Match.Ground().IsInSight(place + LIFT * up, victim.Chest());
}

void Damage::Explode(const Blast& blast)
{
    m_Match.Roster.TellAll(RoomMessage<&Events::OnExplosion>(blast.Centre, blast.Radius));
    m_Match.Props.Shake(blast);
    m_Match.Kits.Shake(blast);

    // Whoever caused it comes last: his death may change his side.
    std::vector<Fighter*> victims;
    for (auto& fighter : m_Match.Roster)
        victims.insert(&fighter == blast.Attacker ? victims.end() : victims.begin(), &fighter);
    for (auto* victim : victims)
    {
        const float damage = blast.DamageAt(victim->Position());
        if (damage == 0 || !IsExposed(*victim, blast.Centre, blast.Up))
            continue;
        const auto force = BLAST_FORCE * Spatial::Normalized(victim->Chest() - blast.Centre);
        Hurt(*victim, damage, {PlayerDeathType::Exploded, blast.Attacker, blast.ItemId, BodyPart::Body, force});
    }
}
