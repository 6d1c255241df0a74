#include "server/matches/figures/Mind.h"

#include "core/util/AngleConversion.h"
#include "core/util/Spatial.h"
#include "server/matches/Match.h"
#include "server/matches/ground/MapGround.h"
#include "server/rooms/HostedRoom.h"

// In seconds.
static constexpr double PLAN_INTERVAL = 0.5;
static constexpr double REACTION_TIME = 0.6; // from the first sight to the first shot
static constexpr double SWING_TIME = 0.3;
static constexpr float AIMING_TIME = 0.35; // by which its aim lags behind
static constexpr float JAMMING_TIME = 3;
static constexpr double POST_TIME = 20; // for which a survivor of the infection holds a place, on the way there too

static constexpr uint32_t LEAD = 100; // milliseconds by which its movements are told ahead, so that they show in time

// In metres.
static constexpr float RUNNING_SPEED = 6;      // a second
static constexpr float SHOOTING_RANGE = 32;    // at most
static constexpr float SHOOTING_DISTANCE = 14; // from which it comes no nearer
static constexpr float DODGE = 1.2f;
static constexpr float BLADE_DISTANCE = 7; // within which who shoots steps back from who strikes
static constexpr float RETREAT = 4;
static constexpr float LONGEST_CLIMB = 5;
static constexpr float BODY_WIDTH = 0.9f;
static constexpr float LONGEST_SHOVE = 2; // a second

// Shares of the whole.
static constexpr float ARMED_PACE = 0.75f;
static constexpr float STRIKING_DISTANCE = 0.7f; // of the weapon's range
static constexpr float KEPT_DISTANCE = 0.65f;    // likewise
static constexpr float NEAR_ACCURACY = 0.45f;    // at somebody who stands still
static constexpr float FAR_ACCURACY = 0.12f;
static constexpr float DODGE_CHANGES = 0.35f;

static constexpr float PERSONS_WEIGHT = 5; // in a crowd, beside a figure's
static constexpr int JAMMER_EVERY = 3;     // of the infected
static constexpr int NEWCOMERS_LEVELS = 4; // until the last of which they aim ever better at a person

Mind::Mind(Match& match, Fighter& body)
    : m_Match(match)
    , m_Body(body)
    , m_Arm(*body.CurrentArm())
    , m_Aim(body.Position())
    , m_NextPlan(Clock::Seconds() + PLAN_INTERVAL * match.Chance()) // so that not all search their ways at once
{
}

void Mind::Tick(float seconds)
{
    if (Clock::Seconds() >= m_NextPlan)
        Plan();
    FollowTarget(seconds);
    Walk(seconds);
    Attack(seconds);
}

std::optional<Mind::Target> Mind::ChooseTarget() const
{
    const auto* container = m_Match.Fuel.FindExtracting();
    if (container && m_Body.Role == Role::Monster && m_Body.PhotonNumber % JAMMER_EVERY == 0)
        return Target{.Position = container->Position, .ContainerId = container->Id};

    const Fighter* nearest = nullptr;
    const auto wayTo = [&](const Fighter& other) { return distance(m_Body.Position(), other.Position()); };
    for (const auto& other : m_Match.Roster)
        if (other.IsAlive && m_Body.IsEnemyOf(other) && (!nearest || wayTo(other) < wayTo(*nearest)))
            nearest = &other;
    if (!nearest)
        return std::nullopt;
    if (const auto* kit = m_Match.Kits.FindDistraction(m_Body, nearest->Position()))
        return Target{.Position = kit->Position, .KitId = kit->Id};
    return Target{.Position = nearest->Position(), .Player = nearest->PhotonNumber};
}

/// Who shoots and is near enough dodges to and fro, and lets no blade near. Survivors of the infection don't go to meet
/// it.
std::optional<glm::vec3> Mind::ChooseGoal()
{
    if (!m_Arm.IsMelee() && !m_SeesTarget && m_Match.Rules.Infects)
        return ChoosePost();
    if (m_Arm.IsMelee() || !m_SeesTarget || DistanceToTarget() > SHOOTING_DISTANCE || !IsWithin(STRIKING_DISTANCE))
        return m_Target->Position;
    if (const auto retreat = FindRetreat())
        return retreat;
    if (m_Match.Chance() < DODGE_CHANGES)
    {
        m_Side = -m_Side;
        return std::nullopt;
    }
    const auto aside = Spatial::Normalized(cross(Spatial::UP, m_Target->Position - m_Body.Position()));
    return m_Body.Position() + aside * m_Side * DODGE;
}

/// Open ground away from a blade, straight back or aside.
std::optional<glm::vec3> Mind::FindRetreat() const
{
    auto* enemy = m_Match.Roster.Find(m_Target->Player);
    if (!enemy || !enemy->CurrentArm() || !enemy->CurrentArm()->IsMelee() || DistanceToTarget() > BLADE_DISTANCE)
        return std::nullopt;
    const auto back = RETREAT * Spatial::Normalized(Spatial::Flat(m_Body.Position() - m_Target->Position));
    const auto height = m_Body.Chest() - m_Body.Position();
    for (const float turn : {0.0f, 60.0f, -60.0f})
        if (const auto place = m_Body.Position() + Spatial::AngleAxis(turn, Spatial::UP) * back;
            m_Match.Ground().IsInSight(m_Body.Chest(), place + height))
            return place;
    return std::nullopt;
}

/// One of the places where players start, and after a while another one.
const glm::vec3& Mind::ChoosePost()
{
    if (Clock::Seconds() < m_NextPost)
        return m_Post;
    m_NextPost = Clock::Seconds() + POST_TIME;
    std::vector<glm::vec3> places;
    for (const auto& place : m_Match.Map.SpawnPoints)
        if (place->Type == EnumName(m_Match.Rules.Starts))
            places.push_back(place->Position);
    std::ranges::sample(places, &m_Post, 1, m_Match.Dice);
    return m_Post;
}

void Mind::Plan()
{
    m_NextPlan = Clock::Seconds() + PLAN_INTERVAL;
    const bool hasSeen = m_SeesTarget && IsWithin(1);
    m_Way.clear();
    m_Target = ChooseTarget();
    const auto& ground = m_Match.Ground();
    const auto height = m_Body.Chest() - m_Body.Position();
    m_SeesTarget = m_Target && ground.IsInSight(m_Body.Chest(), m_Target->Position + height) &&
                   !m_Match.Props.IsDoorBetween(m_Body.Chest(), m_Target->Position + height);
    if (!m_Target)
        return;
    if (!hasSeen && !m_Arm.IsMelee())
        m_NextAttack = std::max(m_NextAttack, Clock::Seconds() + REACTION_TIME);
    if (const auto goal = ChooseGoal())
        m_Way = ground.Ways().FindPath(m_Body.Position(), *goal).Corners;
    if (m_Arm.IsMelee() && m_Target->Player != 0 && !m_Way.empty() &&
        distance(m_Way.back(), m_Target->Position) > BODY_WIDTH)
        Climb();
    m_IsClimbing = !m_Way.empty() && distance(m_Way.front(), m_Body.Position()) > BODY_WIDTH;
    std::ranges::reverse(m_Way);
}

/// Goes where no way leads: persons squeeze in and get up there, but nobody is to be safe from blades. Once the prey
/// has left, it gets back to where the way from there ends.
void Mind::Climb()
{
    std::vector<glm::vec3> way{m_Target->Position};
    if (DistanceToTarget() >= LONGEST_CLIMB)
        way = m_Match.Ground().Ways().FindPath(m_Target->Position, m_Body.Position()).Corners;
    std::ranges::reverse(way);
    if (!way.empty() && distance(way.front(), m_Body.Position()) < LONGEST_CLIMB)
        m_Way = std::move(way);
}

void Mind::FollowTarget(float seconds)
{
    if (!m_Target)
        return;
    if (const auto* enemy = m_Match.Roster.Find(m_Target->Player); enemy && enemy->IsAlive)
        m_Target->Position = enemy->Position();
    else if (m_Target->Player != 0)
        return m_Target.reset();
    m_Aim = Spatial::Lerp(m_Aim, m_Target->Position, seconds / AIMING_TIME);
}

float Mind::DistanceToTarget() const
{
    return m_Target ? distance(m_Body.Position(), m_Target->Position) : INFINITY;
}

bool Mind::IsWithin(float shareOfRange) const
{
    return DistanceToTarget() <= std::min(m_Arm.Properties().Range, SHOOTING_RANGE) * shareOfRange;
}

void Mind::Walk(float seconds)
{
    if (m_Arm.IsMelee() && m_SeesTarget && IsWithin(STRIKING_DISTANCE))
        m_Way.clear();
    auto position = m_Body.Position();
    float left = seconds * RUNNING_SPEED * m_Body.Character.Mobility * m_Body.Factor(EffectType::SpeedMultiplier) *
                 (m_Arm.IsMelee() ? 1 : ARMED_PACE);
    for (; !m_Way.empty(); m_Way.pop_back())
    {
        const auto way = m_Way.back() - position;
        position += Spatial::ClampLength(way, left);
        if ((left -= length(way)) < 0)
            break;
    }
    if (const auto shove = Spatial::ClampLength(Crowding(position), seconds * LONGEST_SHOVE); m_IsClimbing)
        position += shove;
    else if (shove != glm::vec3(0))
        position = m_Match.Ground().Ways().Nearest(position + shove).value_or(position);
    Report(position);
}

/// The way out of those who stand too near a place. A person gets more room, or a crowd would fill all his view.
glm::vec3 Mind::Crowding(const glm::vec3& position) const
{
    const float armsLength = std::max(m_Arm.IsMelee() ? KEPT_DISTANCE * m_Arm.Properties().Range : 0, BODY_WIDTH);
    glm::vec3 out(0);
    for (const auto& other : m_Match.Roster)
    {
        const auto away = position - other.Position();
        const bool isPerson = other.Role == Role::Person;
        const float width = isPerson ? armsLength : BODY_WIDTH;
        if (!other.IsAlive || &other == &m_Body || dot(away, away) >= width * width)
            continue;
        const auto direction = Spatial::Normalized(Spatial::Flat(away));
        out += (direction == glm::vec3(0) ? Spatial::RIGHT : direction) * (width - length(away)) *
               (isPerson ? PERSONS_WEIGHT : 1);
    }
    return out;
}

void Mind::Report(const glm::vec3& position)
{
    auto& movement = m_Body.Movement;
    const auto step = position - m_Body.Position();
    const auto look = m_SeesTarget && IsWithin(1) ? m_Target->Position - position : Spatial::Flat(step);
    if (Spatial::Flat(look) != glm::vec3(0))
    {
        const auto angles = Spatial::EulerAngles(Spatial::LookRotation(look));
        movement.HorizontalRotation = AngleConversion::Angle2Byte(angles.y);
        movement.VerticalRotation = AngleConversion::Angle2Byte(angles.x);
    }
    movement.Position = position;
    movement.PlayerState = PlayerStates::Grounded | (m_Way.empty() ? PlayerStates::None : PlayerStates::Walking);
    movement.Time = m_Match.Room.RoomTime() + LEAD;
    m_Match.Roster.NoteMovement(m_Body);
}

void Mind::Attack(float seconds)
{
    const double now = Clock::Seconds();
    const bool canReach = m_SeesTarget && IsWithin(1);
    if (now >= m_BlowLandsAt)
    {
        m_BlowLandsAt = INFINITY;
        if (canReach)
            Land(1);
    }
    m_JammingTime = canReach && m_Target->ContainerId != 0 ? m_JammingTime + seconds : 0;
    if (m_JammingTime >= JAMMING_TIME)
    {
        m_Match.Fuel.Jam(m_Target->ContainerId);
        m_JammingTime = 0; // whoever ends the jam has as long again
    }
    if (!canReach || now < m_NextAttack || m_Arm.IsReloading())
        return;

    if (!m_Arm.IsMelee() && m_Arm.Rounds().CurrentMagazine == 0)
    {
        m_Arm.AddMagazines(1);
        return m_Actions.SendPlayerCommand({0, PlayerCommandType::Reload});
    }
    m_NextAttack = now + 60.0 / m_Arm.Properties().RoundsPerMinute;
    m_Actions.SendPlayerCommand({0, PlayerCommandType::Fire});
    if (m_Arm.IsMelee())
        m_BlowLandsAt = now + SWING_TIME;
    else // each pellet by its own chance
        Land(std::binomial_distribution(m_Arm.Properties().ProjectilesPerShot, Accuracy())(m_Match.Dice));
}

/// The chance that a projectile hits. Who steps aside is harder to hit than who stands still or comes straight on, and
/// a newcomer gets time to find the controls.
double Mind::Accuracy() const
{
    const auto line = Spatial::Normalized(m_Target->Position - m_Body.Position());
    const float miss = length(cross(line, m_Target->Position - m_Aim));
    const float accuracy = Spatial::Lerp(NEAR_ACCURACY, FAR_ACCURACY, DistanceToTarget() / SHOOTING_RANGE) *
                           BODY_WIDTH / (BODY_WIDTH + miss);
    const auto* enemy = m_Match.Roster.Find(m_Target->Player);
    if (!enemy || enemy->Role != Role::Person)
        return accuracy;
    return accuracy * std::min((1.0f + enemy->Level) / (1 + NEWCOMERS_LEVELS), 1.0f);
}

void Mind::Land(int32_t hits)
{
    if (hits > 0 && m_Target->KitId != 0)
        m_Actions.SendKitHits({m_Target->KitId});
    else if (hits > 0)
        m_Actions.SendHitPlayer({{m_Target->Player, BodyPart::UpperBody, hits}});
}
