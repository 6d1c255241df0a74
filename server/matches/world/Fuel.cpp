#include "server/matches/world/Fuel.h"

#include "engine/base/Clock.h"
#include "server/matches/Match.h"
#include "web/records/SharedRules.h"

using State = FuelContainerState;

static constexpr std::size_t CONTAINERS_FOR_COMPANY = 3;
static constexpr double JAM_SETBACK = 5; // seconds of its work, more than a jam takes: who only restarts it is stuck
static constexpr float REACH = 5;        // metres

static bool IsAt(const Fighter& player, const Container& container)
{
    return length(container.Position - player.Position()) < REACH;
}

static Realtime::EventData StateOf(const Container& container)
{
    const double left = container.State == State::Extracting ? container.NextStep - Clock::Seconds() : container.Work;
    return RoomMessage<&Events::OnPropFuelContainerStateChanged>(container.Id, container.State,
                                                                 static_cast<int32_t>(std::lround(left * 1000)));
}

static Realtime::EventData ActionAt(const Container& container, FuelContainerAction action, const Fighter& player)
{
    return RoomMessage<&Events::OnPropFuelContainerActionPerformed>(container.Id, action, player.PhotonNumber);
}

Fuel::Fuel(Match& match) : m_Match(match)
{
    if (!match.Rules.HasFuel)
        return;
    Models::ListOf<Models::MapPropSpawnPoint> places;
    std::ranges::sample(match.Map.PropSpawnPoints, std::back_inserter(places),
                        match.Type() == RoomType::SinglePlayer ? 1 : CONTAINERS_FOR_COMPANY, match.Dice);
    for (const auto& place : places)
    {
        const PhotonProp prop{
            match.NewId(), place->PropType, {place->XPos, place->YPos, place->ZPos}, {0, place->Rotation, 0}};
        m_Containers.emplace_back(prop).Work = SharedRules::EXTRACTION_TIME;
    }
}

void Fuel::Operate(Fighter& player, int32_t id, FuelContainerAction action)
{
    const auto container = std::ranges::find(m_Containers, id, &Container::Id);
    if (container == m_Containers.end() || !IsAt(player, *container))
        return;
    const bool isIdle =
        (container->State == State::Closed || container->State == State::Jammed) && !container->Operator;
    if (action == FuelContainerAction::StartSwitchOn && isIdle)
    {
        container->Operator = &player;
        container->NextStep = Clock::Seconds() + SharedRules::SWITCHING_TIME;
        m_Match.Roster.TellAll(ActionAt(*container, action, player));
    }
    else if (action == FuelContainerAction::CancelSwitchOn && container->Operator == &player)
        Cancel(*container);
    else if (action == FuelContainerAction::Collect && container->State == State::Extracted && !player.CarriesRod)
    {
        m_Match.Roster.TellAll(ActionAt(*container, action, player));
        SetState(*container, State::Collected);
        TakeRod(player);
    }
}

void Fuel::Hit(Fighter& attacker, int32_t id)
{
    const auto container = std::ranges::find(m_Containers, id, &Container::Id);
    if (container == m_Containers.end())
        return;
    const auto damage = std::lround(m_Match.Damage.OfHits(attacker, id, container->Position, 1));
    if (damage > 0)
        m_Match.Roster.TellAll(RoomMessage<&Events::OnPropDamaged>(id, static_cast<int32_t>(damage)));
}

void Fuel::Cancel(Container& container)
{
    m_Match.Roster.TellAll(ActionAt(container, FuelContainerAction::CancelSwitchOn, *container.Operator));
    container.Operator = nullptr;
    container.NextStep = INFINITY;
}

void Fuel::SetState(Container& container, FuelContainerState state)
{
    container.State = state;
    container.Operator = nullptr;
    container.NextStep = state == State::Extracting ? Clock::Seconds() + container.Work : INFINITY;
    m_Match.Roster.TellAll(StateOf(container));
}

void Fuel::SetCarrying(Fighter& player, bool isCarrying)
{
    player.CarriesRod = isCarrying;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerEquippedFuelRod>(player.PhotonNumber, isCarrying));
}

bool Fuel::GiveRod(Fighter& player)
{
    if (player.CarriesRod || player.Role != Role::Person)
        return false;
    TakeRod(player);
    return true;
}

/// His game draws the blade with the rod, and the former weapon after it, and tells of neither.
void Fuel::TakeRod(Fighter& player)
{
    player.SlotBeforeRod = player.Slot;
    m_Match.Roster.Draw(player, WeaponSlotType::MeleeWeapon);
    SetCarrying(player, true);
}

void Fuel::Deposit(Fighter& player, int32_t dropZoneId)
{
    if (!player.CarriesRod || !m_Match.Props.IsAt(player, dropZoneId, "drop_zone"))
        return;
    SetCarrying(player, false); // first, or the zone's marker would still ask for his rod
    m_Match.Roster.Draw(player, player.SlotBeforeRod);
    m_Deposits.push_back(dropZoneId);
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPropDropZoneFuelRodDeposited>(dropZoneId));
    m_Match.Scores.Reward(player, PlayerScoreType::Objective);
    m_Match.Scores.Tell();
}

void Fuel::Interrupt(const Fighter& player)
{
    for (auto& container : m_Containers)
        if (container.Operator == &player)
            Cancel(container);
}

void Fuel::LetGo(Fighter& player)
{
    Interrupt(player);
    if (!player.CarriesRod)
        return;
    SetCarrying(player, false);
    // Who has fallen off the map leaves it where the others can get it.
    m_Match.Pickups.DropRod(m_Match.Ground().Ways().Nearest(player.Position()).value_or(m_Containers.front().Position));
}

const Container* Fuel::FindExtracting() const
{
    const auto found = std::ranges::find(m_Containers, State::Extracting, &Container::State);
    return found == m_Containers.end() ? nullptr : &*found;
}

void Fuel::Jam(int32_t id)
{
    for (auto& container : m_Containers)
        if (container.Id == id && container.State == State::Extracting)
        {
            ++m_Jams;
            const double left = std::max(container.NextStep - Clock::Seconds(), 0.0);
            container.Work = std::min<double>(left + JAM_SETBACK, SharedRules::EXTRACTION_TIME);
            SetState(container, State::Jammed);
        }
}

void Fuel::Tick()
{
    for (auto& container : m_Containers)
        if (container.Operator && !IsAt(*container.Operator, container))
            Cancel(container);
        else if (Clock::Seconds() >= container.NextStep && container.Operator)
            SetState(container, State::Extracting);
        else if (Clock::Seconds() >= container.NextStep)
        {
            container.Work = 0;
            SetState(container, State::Extracted);
        }
}

void Fuel::Show(const Fighter& to)
{
    auto& roster = m_Match.Roster;
    if (!m_Containers.empty())
        roster.Tell(to, RoomMessage<&Events::OnPropsEmitted>(0, {m_Containers.begin(), m_Containers.end()}));
    for (const auto& container : m_Containers)
    {
        if (container.State == State::Collected) // his list of the rods follows one only from there
            roster.Tell(to, RoomMessage<&Events::OnPropFuelContainerStateChanged>(container.Id, State::Extracted, 0));
        if (container.State != State::Closed)
            roster.Tell(to, StateOf(container));
    }
    for (const auto dropZoneId : m_Deposits)
        roster.Tell(to, RoomMessage<&Events::OnPropDropZoneFuelRodDeposited>(dropZoneId));
    for (const auto& other : roster)
        if (other.CarriesRod)
            roster.Tell(to, RoomMessage<&Events::OnPlayerEquippedFuelRod>(other.PhotonNumber, true));
}
