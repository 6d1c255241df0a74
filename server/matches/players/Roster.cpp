#include "server/matches/players/Roster.h"

#include "engine/realtime/Codes.h"
#include "server/rooms/HostedRoom.h"

static constexpr double STILL_TIME = 0.15; // seconds without a movement after which a player stands still

Fighter& Roster::Add(int32_t actor, Role role)
{
    uint8_t number = 1; // 0 is nobody
    while (Find(number))
        ++number;
    auto& fighter = m_Fighters.emplace_back();
    fighter.PhotonNumber = number;
    fighter.ActorNumber = actor;
    fighter.Role = role;
    fighter.EnteredAt = Clock::Seconds();
    return fighter;
}

Fighter& Roster::AddPerson(int32_t actor)
{
    return Add(actor, Role::Person);
}

Fighter& Roster::AddFigure(Role role)
{
    auto& figure = Add(--m_LastFigure, role);
    figure.PlayerId = "computer_" + std::to_string(-m_LastFigure);
    return figure;
}

void Roster::Remove(Fighter& fighter)
{
    fighter.LeftAt = Clock::Seconds();
    if (fighter.Role == Role::Person)
    {
        std::erase_if(m_Former, [&](const auto& each) { return each.PlayerId == fighter.PlayerId; });
        m_Former.push_back(fighter);
    }
    else
        TellAll({Realtime::EventCode::Leave, {{Realtime::ParameterCode::ActorNr, fighter.ActorNumber}}});

    // The next one to get his number has nothing to do with him.
    const auto number = fighter.PhotonNumber;
    std::erase_if(m_Movements, [&](const auto& movement) { return movement.PhotonNumber == number; });
    std::erase_if(m_Fighters, [&](const auto& each) { return each.PhotonNumber == number; });
    for (auto& other : m_Fighters)
        other.Score.Unavenged.erase(number);
}

const Fighter* Roster::FindFormer(const std::string& playerId) const
{
    const auto found = std::ranges::find(m_Former, playerId, &Fighter::PlayerId);
    return found == m_Former.end() ? nullptr : &*found;
}

std::vector<const Fighter*> Roster::Missing() const
{
    std::vector<const Fighter*> missing;
    for (const auto& former : m_Former)
        if (!former.HasQuit && std::ranges::count(m_Fighters, former.PlayerId, &Fighter::PlayerId) == 0)
            missing.push_back(&former);
    return missing;
}

Fighter* Roster::FindActor(int32_t actor)
{
    const auto found = std::ranges::find(m_Fighters, actor, &Fighter::ActorNumber);
    return found == m_Fighters.end() ? nullptr : &*found;
}

Fighter* Roster::Find(uint8_t number)
{
    const auto found = std::ranges::find(m_Fighters, number, &Fighter::PhotonNumber);
    return found == m_Fighters.end() ? nullptr : &*found;
}

std::vector<Fighter*> Roster::Ranking()
{
    std::vector<Fighter*> ranking;
    for (auto& fighter : m_Fighters)
        if (fighter.Role != Role::Monster)
            ranking.push_back(&fighter);
    std::ranges::stable_sort(ranking, std::ranges::greater(), [this](const Fighter* fighter) {
        return std::tuple(fighter->Score.*m_RankedBy, fighter->Score.Score, -fighter->Score.Deaths);
    });
    return ranking;
}

void Roster::Tell(const Fighter& fighter, const Realtime::EventData& message)
{
    if (fighter.Role == Role::Person)
        m_Room.Send({fighter.ActorNumber}, message);
}

std::vector<int32_t> Roster::Watchers(const Fighter* except) const
{
    std::vector<int32_t> actors;
    for (const auto& fighter : m_Fighters)
        if (fighter.IsWatching && &fighter != except)
            actors.push_back(fighter.ActorNumber);
    return actors;
}

void Roster::TellAll(const Realtime::EventData& message, const Fighter* except)
{
    m_Room.Send(Watchers(except), message);
}

void Roster::Draw(Fighter& fighter, WeaponSlotType slot)
{
    if (auto* arm = fighter.CurrentArm())
        arm->PutAway();
    fighter.Slot = slot;
    TellAll(RoomMessage<&Events::OnSetWeaponSlot>(fighter.PhotonNumber, slot), &fighter);
}

void Roster::NoteMovement(Fighter& fighter)
{
    fighter.MovedAt = Clock::Seconds();
    fighter.Trail.Add(fighter.Position());
    m_Movements.push_back(fighter.Movement);
}

void Roster::RelayMovements()
{
    const double now = Clock::Seconds();
    for (auto& fighter : m_Fighters)
        if (fighter.IsAlive && now - fighter.MovedAt > STILL_TIME)
        {
            // He tells nothing, but the others would see him run on. It counts for right after his last movement: with
            // the present time, one that is still on its way would seem older, or to have taken no time at all.
            fighter.MovedAt = now;
            ++fighter.Movement.Time;
            m_Movements.push_back(fighter.Movement);
        }
    if (m_Movements.empty())
        return;
    m_Room.Send(Watchers(nullptr), RoomMessage<&Events::OnSetCharacterStates>(m_Movements), false);
    m_Movements.clear();
}
