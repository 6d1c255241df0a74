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

void Damage::Hit(Fighter& attacker, const PlayerHitData& hit)
{
    auto* victim = m_Match.Roster.Find(hit.VictimPhotonNumber);
    if (!victim || victim == &attacker || !CanHurt(*victim, &attacker))
        return;
    const float factor = hit.BodyPart == BodyPart::Head ? m_Match.Catalogue.GameServerSettings.HeadshotMultiplier : 1;
    const auto force = HIT_FORCE * Spatial::Normalized(victim->Position() - attacker.Position());
    Hurt(*victim, factor * OfHits(attacker, victim->PhotonNumber, victim->Position(), hit.HitCount),
         {PlayerDeathType::Killed, &attacker, 0, hit.BodyPart, force});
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
