#include "Comparison.h"
#include "engine/base/Utf.h"
#include "net/protocol/PlayerModels.h"
#include "net/protocol/ScoreModels.h"
#include "net/wire/RecordProxy.h"

#include <cstring>

/// Takes the values of a payload that is known to be complete, as code for one event would.
class Cursor
{
public:
    explicit Cursor(const Payload& payload) : m_Next(payload.data()) {}

    template <class T> T Take()
    {
        T value;
        std::memcpy(&value, m_Next, sizeof(value));
        m_Next += sizeof(value);
        return value;
    }

    ShortVector3 TakeVector() { return {Take<int16_t>() * 0.01f, Take<int16_t>() * 0.01f, Take<int16_t>() * 0.01f}; }

    std::string TakeText()
    {
        std::u16string units(Take<uint16_t>(), 0);
        std::memcpy(units.data(), m_Next, 2 * units.size());
        m_Next += 2 * units.size();
        return FromUtf16(units);
    }

private:
    const uint8_t* m_Next;
};

template <class T> static Payload Write(const T& value)
{
    Payload payload;
    Proxy<T>::Serialize(payload, value);
    return payload;
}

template <auto make> static void Read(benchmark::State& state)
{
    const auto payload = Write(make());
    for (auto _ : state)
    {
        PayloadReader reader(payload);
        benchmark::DoNotOptimize(Proxy<decltype(make())>::Deserialize(reader));
    }
}

template <auto make, auto take> static void ReadByHand(benchmark::State& state)
{
    const auto payload = Write(make());
    for (auto _ : state)
    {
        Cursor cursor(payload);
        benchmark::DoNotOptimize(take(cursor));
    }
}

static constexpr int PLAYER_COUNT = 10;

static PhotonCharacterState MakeSample()
{
    return {3, {12.5f, 0.25f, -40}, 64, 250, PlayerStates::Grounded, 90'000};
}

static std::vector<PhotonCharacterState> MakeSamples()
{
    return std::vector(PLAYER_COUNT, MakeSample());
}

static std::vector<PhotonCharacterState> TakeSamples(Cursor& cursor)
{
    std::vector<PhotonCharacterState> samples(cursor.Take<uint16_t>());
    for (auto& sample : samples)
    {
        sample.HorizontalRotation = cursor.Take<uint8_t>();
        sample.PhotonNumber = cursor.Take<uint8_t>();
        sample.PlayerState = cursor.Take<PlayerStates>();
        sample.Position = cursor.TakeVector();
        sample.Time = cursor.Take<uint32_t>();
        sample.VerticalRotation = cursor.Take<uint8_t>();
    }
    return samples;
}

static const Comparison MOVEMENT("reading 10 movement samples", 4, Read<MakeSamples>,
                                 ReadByHand<MakeSamples, TakeSamples>);

static PhotonLoadout MakeLoadout()
{
    return {PhotonCharacter{"medic", 12, "medic_winter"}, PhotonWeapon{"machete", 3},
            PhotonWeapon{"assault_rifle", 7, "assault_rifle_gold"}, PhotonWeapon{"handgun", 5}, PhotonKit{"kit_ammo"}};
}

template <class Item> static Item TakeItem(Cursor& cursor)
{
    const auto mask = cursor.Take<uint32_t>();
    Item item;
    if (mask & 1)
        item.Id = cursor.TakeText();
    item.Level = cursor.Take<int32_t>();
    if (mask & 2)
        item.SkinId = cursor.TakeText();
    return item;
}

static PhotonLoadout TakeLoadout(Cursor& cursor)
{
    const auto mask = cursor.Take<uint32_t>();
    PhotonLoadout loadout;
    if (mask & 1)
        loadout.Character = TakeItem<PhotonCharacter>(cursor);
    if (mask & 2)
        loadout.Kit = cursor.Take<uint32_t>() & 1 ? PhotonKit{cursor.TakeText()} : PhotonKit();
    if (mask & 4)
        loadout.MeleeWeapon = TakeItem<PhotonWeapon>(cursor);
    if (mask & 8)
        loadout.PrimaryWeapon = TakeItem<PhotonWeapon>(cursor);
    if (mask & 16)
        loadout.SecondaryWeapon = TakeItem<PhotonWeapon>(cursor);
    return loadout;
}

static const Comparison LOADOUT("reading a loadout", 1.5, Read<MakeLoadout>, ReadByHand<MakeLoadout, TakeLoadout>);

static ScoreboardData MakeScoreboard()
{
    ScoreboardData board{{{}}, {{{TeamID::Alpha, 31}, {TeamID::Delta, 28}}}};
    for (uint8_t i = 0; i < PLAYER_COUNT; ++i)
        (*board.ScoreboardPlayerDatas)[i] = {"5d1f0c2ab7e94", i, "Night Walker", TeamID::Alpha, 2, 1'450, 4, 9, 6};
    return board;
}

static ScoreboardPlayerData TakeRow(Cursor& cursor)
{
    const auto mask = cursor.Take<uint32_t>();
    ScoreboardPlayerData row;
    row.Deaths = cursor.Take<int32_t>();
    row.Kills = cursor.Take<int32_t>();
    if (mask & 1)
        row.Name = cursor.TakeText();
    if (mask & 2)
        row.PlayerId = cursor.TakeText();
    row.Rank = cursor.Take<int32_t>();
    row.RoundKills = cursor.Take<int32_t>();
    row.RoundVictories = cursor.Take<int32_t>();
    row.Score = cursor.Take<int32_t>();
    row.Team = cursor.Take<TeamID>();
    return row;
}

static ScoreboardData TakeScoreboard(Cursor& cursor)
{
    const auto mask = cursor.Take<uint32_t>();
    ScoreboardData board;
    if (mask & 1)
    {
        auto& rows = board.ScoreboardPlayerDatas.emplace();
        for (auto count = cursor.Take<int32_t>(); count > 0; --count)
        {
            const auto number = cursor.Take<uint8_t>();
            rows.Insert(number, TakeRow(cursor));
        }
    }
    if (mask & 2)
    {
        auto& kills = board.TeamsKills.emplace();
        for (auto count = cursor.Take<int32_t>(); count > 0; --count)
        {
            const auto team = cursor.Take<TeamID>();
            kills.Insert(team, cursor.Take<int32_t>());
        }
    }
    return board;
}

static const Comparison SCOREBOARD("reading a scoreboard of 10 players", 1.5, Read<MakeScoreboard>,
                                   ReadByHand<MakeScoreboard, TakeScoreboard>);

static void WriteSample(benchmark::State& state)
{
    auto sample = MakeSample();
    Payload payload;
    for (auto _ : state)
    {
        benchmark::DoNotOptimize(sample);
        payload.clear();
        Proxy<PhotonCharacterState>::Serialize(payload, sample);
        benchmark::ClobberMemory();
    }
}

/// What the write above would cost at least if its buffer were new each time.
static void Allocate(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(Payload(14));
}

static const Comparison WRITING("writing a sample, beside one allocation", 3, WriteSample, Allocate);
