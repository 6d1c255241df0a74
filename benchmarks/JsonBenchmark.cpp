/*
 * Times reading and writing a login reply of about 2 MB against Boost.JSON's bare parse of the
 * same text. ReplyText fills a LoginReply, writes it with WriteWebJson and keeps the text;
 * ReadReply and ParseAlone go through that one text, and WriteReply turns it back into a
 * LoginReply before its own loop. The two Comparison objects at the end register all of this while
 * static objects are set up, before main runs.
 */
#include "Comparison.h"
#include "engine/base/DateTime.h"
#include "engine/base/Json.h"

#include <boost/json/parse.hpp>

// ReplyText fills this and the structs below by position, so a field added, removed or moved here
// has to be followed there in the same order.
struct Skin
{
    std::optional<std::string> Id;
    std::optional<std::string> WeaponId;
    std::optional<std::string> Name;
    std::optional<std::string> Description;
    int32_t Price = 0;
    std::optional<std::string> Rarity;
    int32_t CardCost = 0;
    int32_t LevelLock = 0;
    bool AppearsInInventory = false;
    bool DisplayOnlyOwned = false;
    DESCRIBE(Skin, Id, WeaponId, Name, Description, Price, Rarity, CardCost, LevelLock, AppearsInInventory,
             DisplayOnlyOwned)
};

struct WeaponProperties
{
    int32_t DamagePerProjectile = 0;
    float ReloadTimeSecs = 0;
    int32_t RoundsPerMinute = 0;
    int32_t MagSize = 0;
    int32_t InitialMagCount = 0;
    int32_t MaxMagCount = 0;
    float MovementModifier = 0;
    int32_t ProjectilesPerShot = 0;
    float Range = 0;
    float Spread = 0;
    float ScannerCooldownSecs = 0;
    float ScannerLockHeading = 0;
    std::optional<std::string> ReticleType;
    bool HasScope = false;
    float ScopeMin = 0;
    float ScopeMax = 0;
    DESCRIBE(WeaponProperties, DamagePerProjectile, ReloadTimeSecs, RoundsPerMinute, MagSize, InitialMagCount,
             MaxMagCount, MovementModifier, ProjectilesPerShot, Range, Spread, ScannerCooldownSecs, ScannerLockHeading,
             ReticleType, HasScope, ScopeMin, ScopeMax)
};

struct Upgrade
{
    std::optional<std::string> Id;
    std::optional<WeaponProperties> Properties;
    DESCRIBE(Upgrade, Id, Properties)
};

struct SpawnPoint
{
    std::optional<std::string> Type;
    int32_t Rotation = 0;
    glm::vec3 Position;
    DESCRIBE(SpawnPoint, Type, Rotation, Position)
};

struct LoginReply
{
    DateTime ServerTime;
    std::vector<Skin> Skins;
    std::vector<Upgrade> Upgrades;
    std::vector<SpawnPoint> SpawnPoints;
    DESCRIBE(LoginReply, ServerTime, Skins, Upgrades, SpawnPoints)
};

// The text is written and read with the same keys, so what ReplyText produces is what ReadWebJson
// looks for.
static const JsonKeys KEYS{{}};

/// A reply of 2 MB, made of such parts as a server sends at the login.
static const std::string& ReplyText()
{
    // Built by the first call and kept until the program ends, so the benchmarks here share one
    // string. With 2,700 rounds for some 2 MB, one skin, upgrade and spawn point together take
    // about 740 characters.
    static const std::string text = [] {
        LoginReply reply;
        for (int i = 0; i < 2700; ++i)
        {
            const auto number = std::to_string(i);
            reply.Skins.push_back({"assault_rifle_skin_" + number, "assault_rifle_" + number, "Winter " + number,
                                   "Painted by hand in the last winter before the fall, one of " + number, 1200 + i,
                                   "Legendary", 40, i % 60, true, i % 2 == 0});
            reply.Upgrades.push_back({"assault_rifle_" + number + "_level_7",
                                      WeaponProperties{30 + i % 9, 2.35F, 600, 30, 4, 8, 0.85F, 1, 120.5F, 1.25F, 0, 0,
                                                       "SpreadReticle", true, 1.5F, 4}});
            reply.SpawnPoints.push_back({"Deathmatch", i % 360, {i * 0.37F, 1.5F, i * -1.13F}});
        }
        return WriteWebJson(reply, KEYS);
    }();
    return text;
}

/// What a login reply costs at least: the library's own parse into its own values.
static void ParseAlone(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(boost::json::parse(ReplyText()));
}

static void ReadReply(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(ReadWebJson<LoginReply>(ReplyText(), KEYS));
}

static void WriteReply(benchmark::State& state)
{
    // Reading happens outside the loop, so only the writing is timed.
    const auto reply = ReadWebJson<LoginReply>(ReplyText(), KEYS);
    for (auto _ : state)
        benchmark::DoNotOptimize(WriteWebJson(*reply, KEYS));
}

static const Comparison READING("reading a JSON reply of 2 MB", 2, ReadReply, ParseAlone);
// The parse serves here just as a measure of the same size: if it takes 10 ms, writing may take
// 20.
static const Comparison WRITING("writing it, beside the same parse", 2, WriteReply, ParseAlone);
