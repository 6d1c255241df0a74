#include "Comparison.h"
#include "tests/server/matches/RoomInHand.h"

/// Infected who chase a player whom they can't hurt, and who is ever at another place.
template <int COUNT> static void StepRoom(benchmark::State& state)
{
    constexpr std::size_t STEPS_AT_A_PLACE = 100;
    RoomInHand room;
    room.Open(GameMode::Training, "training_ground");
    auto& prey = room.Join();
    prey.ImmuneUntil = INFINITY;
    for (int i = 0; i < COUNT; ++i)
        room.Game->Figures.ReleaseUnseen("infected_slave");

    const auto& places = room.Game->Map.SpawnPoints;
    std::size_t steps = 0;
    for (auto _ : state)
    {
        prey.Movement.Position = places[steps++ / STEPS_AT_A_PLACE % places.size()]->Position;
        room.Step();
        room.Heard.clear();
    }
}

static const Comparison TWICE("a room's step with 24 figures, beside 12", 2.5, StepRoom<24>, StepRoom<12>);
