#include "Comparison.h"
#include "core/flow/GameManager.h"
#include "engine/base/Json.h"
#include "engine/scene/Frame.h"
#include "web/cache/GameDataManager.h"
#include "web/records/RecordKeys.h"

#include <boost/json/parse.hpp>

template <class T, class... Values> static T& Add(Models::ListOf<T>& list, Values... values)
{
    return *list.emplace_back(std::make_shared<T>(std::move(values)...));
}

static void AddWeapon(Models::PlayerWithConfig& reply, int number)
{
    const auto id = "assault_rifle_" + std::to_string(number);
    Add(reply.WeaponSkins, id + "_winter", id, "Winter " + id,
        "Painted by hand in the last winter before the fall, for " + id, 1200 + number, "Legendary", 40, number % 60,
        true, number % 2 == 0);
    auto& upgrade = Add(reply.WeaponUpgrades, id + "_level_7");
    upgrade.Properties = std::make_shared<Models::WeaponProperties>(30 + number % 9, 2.35f, 600, 30, 4, 8, 0.85f, 1,
                                                                    120.5f, 1.25f, 0.5f, 0.95f, 2.5f, 80.0f, 3);
}

static void AddMap(Models::PlayerWithConfig& reply, int number)
{
    auto& map = Add(reply.Maps, "map_" + std::to_string(number));
    for (int i = 0; i < 100; ++i)
        Add(map.SpawnPoints, "Deathmatch", "None", 0.0f, i, glm::vec3(i * 0.37f, 1.5f, i * -1.13f));
    for (const char* id : {"easy", "normal", "hard", "nightmare"})
    {
        auto& difficulty = Add(map.Difficulties, id);
        for (int i = 0; i < 10; ++i)
        {
            auto& wave = Add(difficulty.Waves, 5);
            for (int players = 1; players <= 4; ++players)
                Add(wave.InfectedAmounts, players, i, players * 12);
            for (const char* type : {"infected_soldier", "infected_screamer", "infected_brute", "infected_runner"})
                Add(wave.InfectedSpawnChances, type, 25);
        }
    }
}

/// A reply of 2 MB, made of what the longest lists of a real one hold.
static const std::string& ReplyText()
{
    static const std::string text = [] {
        Models::PlayerWithConfig reply;
        reply.Profile = std::make_shared<Models::Profile>("player");
        reply.Inventory = std::make_shared<Models::Inventory>();
        reply.Loadout = std::make_shared<Models::Loadout>();
        for (int i = 0; i < 1700; ++i)
            AddWeapon(reply, i);
        for (int i = 0; i < 12; ++i)
            AddMap(reply, i);
        return WriteWebJson(reply, RECORD_KEYS);
    }();
    return text;
}

/// What a reply costs at least: the library's own parse into its own values.
static void ParseAlone(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(boost::json::parse(ReplyText()));
}

static void ReadReply(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(ReadWebJson<Models::PlayerWithConfig>(ReplyText(), RECORD_KEYS));
}

static void FillCache(benchmark::State& state)
{
    SceneObject::Create("Game")->Add<GameManager>();
    for (auto _ : state)
        GameDataManager::SetPlayerWithConfig(
            *ReadWebJson<std::shared_ptr<Models::PlayerWithConfig>>(ReplyText(), RECORD_KEYS));
    Frame::Quit();
}

static void WriteReply(benchmark::State& state)
{
    const auto reply = ReadWebJson<Models::PlayerWithConfig>(ReplyText(), RECORD_KEYS);
    for (auto _ : state)
        benchmark::DoNotOptimize(WriteWebJson(*reply, RECORD_KEYS));
}

static const Comparison READING("reading a login reply of 2 MB", 2, ReadReply, ParseAlone);
static const Comparison FILLING("reading it and filling the cache", 2, FillCache, ParseAlone);
static const Comparison WRITING("writing it, beside the same parse", 2, WriteReply, ParseAlone);
