#include "server/matches/figures/Figures.h"

#include "engine/base/Clock.h"
#include "server/matches/Match.h"
#include "server/matches/ground/MapGround.h"
#include "web/records/SharedRules.h"

/// Somebody who steps in.
struct StandIn
{
    const char* Name;
    const char* Character;
    const char* Weapon;
};

static constexpr StandIn STAND_INS[] = {{"Sigrid", "medic", "northwind"},  {"Torvald", "warden", "breaker"},
                                        {"Eskil", "scout", "twins"},       {"Runa", "miner", "northwind"},
                                        {"Halvar", "trapper", "sexton"},   {"Ylva", "ranger", "northwind"},
                                        {"Ansgar", "scout", "breaker"},    {"Tove", "medic", "twins"},
                                        {"Birger", "warden", "northwind"}, {"Liv", "miner", "sexton"}};

static constexpr double MOURNING = 4;        // seconds for which the number of a dead infected stays his
static constexpr float SAFE_DISTANCE = 12;   // metres from any survivor at which one may come out
static constexpr float AMBUSH_DISTANCE = 30; // metres within which he had better

void Figures::Introduce(Fighter& figure)
{
    figure.Restore(m_Match.Catalogue);
    m_Match.Roster.TellAll(RoomMessage<&Events::OnPlayerJoinedGame>(figure));
}

Fighter& Figures::AddStandIn(TeamID team)
{
    std::vector<StandIn> others;
    std::ranges::copy_if(STAND_INS, std::back_inserter(others), [&](const StandIn& each) {
        return std::ranges::count(m_Match.Roster, each.Name, &Fighter::Name) == 0;
    });
    StandIn who = STAND_INS[0]; // should all be there
    std::ranges::sample(others, &who, 1, m_Match.Dice);

    auto& figure = m_Match.Roster.AddFigure(Role::StandIn);
    figure.Name = who.Name;
    figure.OwnLoadout = {PhotonCharacter{who.Character, 1, ""}, PhotonWeapon{"saber", 1, ""},
                         PhotonWeapon{who.Weapon, 1, ""}, PhotonWeapon{"sexton", 1, ""}, PhotonKit::None()};
    figure.Cure(team);
    Introduce(figure);
    return figure;
}

void Figures::ReleaseNear(const std::string& kind, const glm::vec3& point)
{
    Release(kind, FindLair([&](const glm::vec3& place) { return -distance(place, point); }));
}

void Figures::ReleaseUnseen(const std::string& kind)
{
    Release(kind, FindAmbush());
}

const Models::MapSpawnPoint* Figures::FindAmbush()
{
    return FindLair([&](const glm::vec3& place) {
        bool hasRoom = true;
        bool isFair = true;
        bool isNear = false;
        for (const auto& other : m_Match.Roster)
        {
            const float way = distance(place, other.Position());
            if (other.IsAlive && other.TeamID == TeamID::Infected)
                hasRoom = hasRoom && way > Lives::ELBOW_ROOM;
            else if (other.IsAlive)
            {
                const auto height = other.Chest() - other.Position();
                isFair = isFair && way > SAFE_DISTANCE && !m_Match.Ground().IsInSight(place + height, other.Chest());
                isNear = isNear || way < AMBUSH_DISTANCE;
            }
        }
        return (hasRoom ? 4.0f : 0.0f) + (isFair ? 2.0f : 0.0f) + (isNear ? 0.5f : 0.0f) + m_Match.Chance();
    });
}

/// The best of the places for the infected, or null.
const Models::MapSpawnPoint* Figures::FindLair(const std::function<float(const glm::vec3&)>& merit) const
{
    std::map<float, const Models::MapSpawnPoint*> places;
    for (const auto& place : m_Match.Map.SpawnPoints)
        if (place->Type == EnumName(SpawnPointType::Infected))
            places[merit(place->Position)] = place.get();
    return places.empty() ? nullptr : places.rbegin()->second;
}

void Figures::Release(const std::string& kind, const Models::MapSpawnPoint* place)
{
    const auto character = FindById(m_Match.Catalogue.Characters, kind);
    if (!place || !character || !FindById(m_Match.Catalogue.Weapons, SharedRules::AttackOf(kind)))
        return;

    const auto dead = std::ranges::find_if(m_Match.Roster, [](const Fighter& each) {
        return each.Role == Role::Monster && !each.IsAlive && Clock::Seconds() - each.DiedAt > MOURNING;
    });
    const bool isNew = dead == m_Match.Roster.end();
    auto& monster = isNew ? m_Match.Roster.AddFigure(Role::Monster) : *dead;
    monster.Name = character->Name;
    monster.Infect(kind);
    if (isNew)
        Introduce(monster);
    m_Match.Lives.Spawn(monster, place->Position, place->Rotation);
}

int Figures::CountMonsters()
{
    return static_cast<int>(std::ranges::count_if(
        m_Match.Roster, [](const Fighter& each) { return each.Role == Role::Monster && each.IsAlive; }));
}

void Figures::Tick(float seconds)
{
    for (auto& figure : m_Match.Roster)
    {
        if (figure.Role == Role::Person || !figure.IsAlive)
            continue;
        if (m_Match.IsOn)
            m_Minds.try_emplace(figure.PhotonNumber, m_Match, figure).first->second.Tick(seconds);
        else
            figure.Movement.PlayerState = PlayerStates::Grounded;
    }
}
