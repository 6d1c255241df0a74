#include "server/matches/figures/Waves.h"

#include "engine/base/Clock.h"
#include "server/matches/Match.h"

/// A kind of infected: from which wave on it comes, and how often beside the others.
struct Breed
{
    const char* Kind;
    int FirstWave;
    double Weight;
};

static constexpr Breed BREEDS[] = {{"infected_slave", 1, 10},        {"infected_crawler", 2, 5},
                                   {"infected_screamer", 3, 2},      {"infected_hunter", 4, 3},
                                   {"infected_hammer", 5, 1},        {"infected_slave_super", 6, 4},
                                   {"infected_crawler_super", 7, 2}, {"infected_screamer_super", 8, 1},
                                   {"infected_hunter_super", 9, 1},  {"infected_hammer_super", 11, 0.4}};

static constexpr int BASE_AMOUNT = 4; // of a wave, which has as many more as its index says
static constexpr int MOST_ALIVE = 12;

// For a player who is alone.
static constexpr int MISSION_PEAK = 3;   // the wave after which they grow no more, or who once falls behind is lost
static constexpr int FIRST_MISSIONS = 2; // that a newcomer may begin with
static constexpr int HEAD_START = 2;     // the waves by which each further one is fiercer

// In seconds.
static constexpr double WAVE_INTERVAL = 20;
static constexpr int32_t WAVE_WARM_UP = 2;
static constexpr int32_t FIRST_WARM_UP = 8; // to read the objective and look about
static constexpr double RELEASE_INTERVAL = 1;

/// The index of the wave. In a mission that stops growing, and the later missions add to it.
int Waves::Fierceness() const
{
    if (m_Match.Type() != RoomType::SinglePlayer)
        return m_Wave.Index;
    const auto earlier = static_cast<int>(std::ranges::count_if(m_Match.Catalogue.Maps, [&](const auto& map) {
        return map->SortOrder < m_Match.Map.SortOrder && !map->PropSpawnPoints.empty();
    }));
    return std::min(m_Wave.Index, MISSION_PEAK) + HEAD_START * std::max(earlier + 1 - FIRST_MISSIONS, 0);
}

void Waves::Begin()
{
    ++m_Wave.Index;
    m_Wave.WarmupSec = m_Wave.Index == 1 ? FIRST_WARM_UP : WAVE_WARM_UP;
    m_Waiting = m_Wave.InfectedAmount = BASE_AMOUNT + Fierceness();
    m_NextWave = Clock::Seconds() + WAVE_INTERVAL;
    m_NextRelease = Clock::Seconds() + m_Wave.WarmupSec;
    m_Match.Roster.TellAll(RoomMessage<&Events::OnWaveStarted>(m_Wave));
}

const char* Waves::ChooseKind()
{
    std::vector<double> weights;
    for (const auto& breed : BREEDS)
        weights.push_back(breed.FirstWave <= Fierceness() ? breed.Weight : 0);
    return BREEDS[std::discrete_distribution(weights.begin(), weights.end())(m_Match.Dice)].Kind;
}

void Waves::Tick()
{
    if (Clock::Seconds() >= m_NextWave)
        Begin();
    if (m_Waiting == 0 || Clock::Seconds() < m_NextRelease ||
        m_Match.Figures.CountMonsters() >= std::min(m_Wave.InfectedAmount, MOST_ALIVE))
        return;
    --m_Waiting;
    m_NextRelease = Clock::Seconds() + RELEASE_INTERVAL;
    m_Match.Figures.ReleaseUnseen(ChooseKind());
}
