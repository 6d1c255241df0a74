#include "server/matches/world/Props.h"

#include "core/util/Spatial.h"
#include "engine/base/Clock.h"
#include "server/matches/Match.h"
#include "web/records/RecordKeys.h"
#include "web/records/SharedRules.h"

static constexpr auto DOOR = "door_arctic";
static constexpr auto GAS = "explosive_gas";
static constexpr auto TARGET = "hit_target";
static constexpr auto TELEPORTER = "teleporter";

static constexpr float REACH = 7; // metres; a player is told to be where he was a moment ago
static constexpr std::size_t MOST_PROPS = 64;

// A door: what its leaves fill, to each side and up, and how far from them somebody opens it.
static constexpr float DOOR_WIDTH = 1.2f; // metres, as below
static constexpr float DOOR_HEIGHT = 2.6f;
static constexpr float DOOR_REACH = 3.4f;

static constexpr float GAS_DAMAGE = 130;
static constexpr float GAS_CORE = 2; // metres

// The seconds until a prop is back.
static constexpr double GAS_RETURN = 45;
static constexpr double TARGET_RETURN = 3;

static float FullHealth(const Match& match, const PhotonProp& prop)
{
    return static_cast<float>(FindById(match.Catalogue.Props, prop.PropId)->Health);
}

Props::Props(Match& match) : m_Match(match)
{
    for (const auto& placed : match.Map.Props)
    {
        auto& prop =
            Add({placed->Id, placed->PropId, {placed->XPos, placed->YPos, placed->ZPos}, {0, placed->Rotation, 0}});
        prop.Value = placed->Value;
        prop.IsOfMap = true;
    }
}

Props::Prop& Props::Add(const PhotonProp& placed)
{
    auto& prop = m_Props.emplace_back(placed);
    prop.Health = FullHealth(m_Match, prop);
    return prop;
}

Props::Prop* Props::Find(int32_t id)
{
    const auto found = std::ranges::find(m_Props, id, &Prop::Id);
    return found == m_Props.end() ? nullptr : &*found;
}

bool Props::IsAt(const Fighter& player, int32_t id, std::string_view kind) const
{
    return std::ranges::any_of(m_Props, [&](const Prop& prop) {
        return prop.Id == id && prop.PropId == kind && length(prop.Position - player.Position()) < REACH;
    });
}

void Props::Emit(const Fighter& player, const std::string& kind, const glm::vec3& position, int32_t yaw)
{
    if ((kind != GAS && kind != TARGET) || m_Props.size() >= MOST_PROPS ||
        !(distance(position, player.Position()) < REACH))
        return;
    auto& prop = Add({m_Match.NewId(), kind, position, {0, std::remainder(yaw, 360), 0}});
    prop.Value = Format("{0}", SharedRules::GAS_RADIUS);
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPropsEmitted>(player.PhotonNumber, {prop}));
}

void Props::Hit(Fighter& attacker, int32_t id)
{
    if (auto* prop = Find(id))
        Hurt(*prop, m_Match.Damage.OfHits(attacker, id, prop->Position, 1), &attacker);
}

void Props::Shake(const Blast& blast)
{
    for (auto& prop : m_Props)
        Hurt(prop, blast.DamageAt(prop.Position), blast.Attacker);
}

void Props::Hurt(Prop& prop, float amount, const Fighter* attacker)
{
    const auto damage = static_cast<int32_t>(std::lround(amount));
    if (damage == 0 || prop.Health <= 0 || (prop.PropId != GAS && prop.PropId != TARGET))
        return;
    prop.Health -= static_cast<float>(damage);
    prop.LastAttacker = attacker ? attacker->PhotonNumber : 0;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPropDamaged>(prop.Id, damage));
}

void Props::Break(Prop& prop)
{
    auto& roster = m_Match.Roster;
    prop.ReturnsAt = Clock::Seconds() + (prop.PropId == GAS ? GAS_RETURN : TARGET_RETURN);
    if (prop.PropId == TARGET)
        return roster.TellAll(RoomMessage<&Events::OnPropHitTargetActivationChanged>(prop.Id, false));

    roster.TellAll(RoomMessage<&Events::OnPropDestroyed>(prop.Id));
    m_Match.Damage.Explode(
        {prop.Position, GAS_CORE, std::stof(*prop.Value), GAS_DAMAGE, roster.Find(prop.LastAttacker), prop.Id});
    roster.TellAll(RoomMessage<&Events::OnPropsRemoved>({prop.Id}));
    if (std::exchange(prop.IsOfMap, false))
        m_Gone.push_back(prop.Id);
}

/// A target rises again; in the place of a canister there is a new one.
void Props::Restore(Prop& prop)
{
    prop.ReturnsAt = INFINITY;
    prop.Health = FullHealth(m_Match, prop);
    if (prop.PropId == TARGET)
        return m_Match.Roster.TellAll(RoomMessage<&Events::OnPropHitTargetActivationChanged>(prop.Id, true));
    prop.Id = m_Match.NewId();
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPropsEmitted>(0, {prop}));
}

void Props::Tick()
{
    for (auto& prop : m_Props)
        if (Clock::Seconds() >= prop.ReturnsAt)
            Restore(prop);
        else if (prop.Health <= 0 && std::isinf(prop.ReturnsAt))
            Break(prop);
}

void Props::MoveDoor(const Fighter& player, int32_t id, DoorAction action)
{
    // A player tells of whomever he sees at a door, so he may be far from it. Nobody has a key.
    const auto* door = Find(id);
    if (door && door->PropId == DOOR && (action == DoorAction::Open || action == DoorAction::Close))
        m_Match.Roster.TellAll(RoomMessage<&Events::OnPropDoorActionPerformed>(id, action), &player);
}

bool Props::IsDoorBetween(const glm::vec3& from, const glm::vec3& to) const
{
    return std::ranges::any_of(m_Props, [&](const Prop& prop) {
        if (prop.PropId != DOOR)
            return false;
        const auto across = Spatial::AngleAxis(prop.Rotation.y, Spatial::UP) * Spatial::FORWARD;
        const float start = dot(from - prop.Position, across);
        const float end = dot(to - prop.Position, across);
        if (start * end >= 0)
            return false;
        const auto point = Spatial::Lerp(from, to, start / (start - end)) - prop.Position;
        return length(Spatial::Flat(point)) < DOOR_WIDTH && point.y > 0 && point.y < DOOR_HEIGHT &&
               std::ranges::none_of(m_Match.Roster, [&](const Fighter& each) {
                   return each.IsAlive && distance(each.Position(), prop.Position) < DOOR_REACH;
               });
    });
}

void Props::Teleport(Fighter& player, int32_t id)
{
    if (!IsAt(player, id, TELEPORTER))
        return;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPropTeleporterTeleported>(id, player.PhotonNumber));
    const auto destination = ReadWebJson<Models::TeleportDestination>(*Find(id)->Value, RECORD_KEYS).value();
    player.MayLeap = destination.Type == EnumName(TeleportType::Normal); // he goes there by himself
    if (player.MayLeap)
        return;

    m_Match.Kits.RemoveAll(&player);
    if (destination.Type == EnumName(TeleportType::Infector))
        player.Infect(*m_Match.Catalogue.GameServerSettings.InfectedSettings->InfectedCharacterId);
    else
        player.Cure(m_Match.Rules.Teams.front());
    m_Match.Lives.Spawn(player, destination.Position, destination.Rotation);
}

void Props::Show(const Fighter& to)
{
    auto& roster = m_Match.Roster;
    if (!m_Gone.empty())
        roster.Tell(to, RoomMessage<&Events::OnPropsRemoved>(m_Gone));
    for (const auto& prop : m_Props)
    {
        const bool isDown = std::isfinite(prop.ReturnsAt);
        if (!prop.IsOfMap && (!isDown || prop.PropId == TARGET))
            roster.Tell(to, RoomMessage<&Events::OnPropsEmitted>(0, {prop}));
        if (prop.PropId == TARGET)
            roster.Tell(to, RoomMessage<&Events::OnPropHitTargetActivationChanged>(prop.Id, !isDown));
    }
}
