#include "engine/base/Hash.h"
#include "engine/base/Random.h"
#include "net/protocol/PlayerModels.h"
#include "net/protocol/ScoreModels.h"
#include "net/protocol/WorldModels.h"
#include "net/wire/RecordProxy.h"

#include <cmath>
#include <gtest/gtest.h>

template <class T> static Payload Write(const T& value)
{
    Payload payload;
    Proxy<T>::Serialize(payload, value);
    return payload;
}

template <class T> static T Read(const Payload& payload)
{
    PayloadReader reader(payload);
    return Proxy<T>::Deserialize(reader);
}

/// Expects a value to travel as these bytes and to arrive as it was; blanks only part the members.
template <class T> static void ExpectBytes(const T& value, std::string bytes)
{
    std::erase(bytes, ' ');
    const auto payload = Write(value);
    EXPECT_EQ(ToHex(payload), bytes);

    PayloadReader reader(payload);
    EXPECT_EQ(ToHex(Write<T>(Proxy<T>::Deserialize(reader))), bytes);
    EXPECT_EQ(reader.BytesLeft(), 0u);
}

static const ShortVector3 PLACE{1, 2, -3}; // 6400c800d4fe

TEST(ProxyTest, SendsPlainValues)
{
    ExpectBytes(true, "01");
    ExpectBytes(int16_t(-2), "feff");
    ExpectBytes(uint32_t(1000), "e8030000");
    ExpectBytes(glm::vec3(1, -2, 0.5f), "0000803f 000000c0 0000003f");
    ExpectBytes(PlayerStates::Teleporting, "08");
    ExpectBytes(PlayerDeathType(99), "63000000");
    ExpectBytes<std::string>("abc", "0300 610062006300");
    ExpectBytes<std::string>("é龍😀", "0400 e900 8d9f 3dd800de");
    ExpectBytes<std::optional<std::string>>({}, "0000");
    ExpectBytes(std::vector{5, 7}, "0200 05000000 07000000");
    ExpectBytes(std::vector<std::string>{"a", ""}, "0200 01006100 0000");
    ExpectBytes(OrderedMap<TeamID, int32_t>{{TeamID::Delta, 1}, {TeamID::Alpha, 3}},
                "02000000 03000000 01000000 02000000 03000000");
}

TEST(ProxyTest, SendsPositionsInSteps)
{
    const std::tuple<ShortVector3, const char*, ShortVector3> CASES[] = {
        {{1.234f, -0.005f, 400}, "7b000000ff7f", {1.23f, 0, 327.67f}},
        {{-400, 2.5f, -1.999f}, "0080fa0039ff", {-327.68f, 2.5f, -1.99f}},
        {{NAN, INFINITY, -INFINITY}, "ff7fff7f0080", {327.67f, 327.67f, -327.68f}},
    };
    for (const auto& [sent, bytes, arrived] : CASES)
    {
        const auto payload = Write(sent);
        EXPECT_EQ(ToHex(payload), bytes);
        const auto read = Read<ShortVector3>(payload);
        for (int i = 0; i < 3; ++i)
            EXPECT_FLOAT_EQ(read[i], arrived[i]) << bytes;
    }
}

TEST(ProxyTest, SendsLoadouts)
{
    ExpectBytes(PhotonCharacter{"abc", 2}, "fdffffff 0300610062006300 02000000");
    ExpectBytes(PhotonCharacter{{}, 2}, "fcffffff 02000000");
    ExpectBytes(PhotonWeapon{"a", 1, "b"}, "ffffffff 01006100 01000000 01006200");
    ExpectBytes(PhotonKit(), "feffffff");
    ExpectBytes(PhotonKit::None(), "ffffffff 0000");
    ExpectBytes(PhotonLoadout(), "e0ffffff");
    ExpectBytes(PhotonLoadout{PhotonCharacter{{}, 1}, PhotonWeapon{{}, 2}, PhotonWeapon{{}, 3}, PhotonWeapon{{}, 4}},
                "fdffffff fcffffff01000000 fcffffff02000000 fcffffff03000000 fcffffff04000000");
    ExpectBytes(PhotonLoadout{.Kit = PhotonKit{"a"}}, "e2ffffff ffffffff01006100");
}

TEST(ProxyTest, SendsWhatHappensToPlayers)
{
    ExpectBytes(PhotonPlayerState{3, 2, {}, {}, 100, 90, TeamID::Alpha, PhotonLoadout()},
                "f9ffffff 02000000 5a00 e0ffffff 6400 03 02000000");
    ExpectBytes(PhotonPlayerState{3, 2, "p", "n", 100, 90, TeamID::Alpha},
                "feffffff 02000000 5a00 6400 01006e00 03 01007000 02000000");
    ExpectBytes(PhotonPlayerRespawn{3, "n", 90, 100, PLACE, 64, TeamID::Delta, PhotonLoadout()},
                "ffffffff 5a00 e0ffffff 6400 01006e00 03 6400c800d4fe 40 03000000");
    ExpectBytes(PhotonPlayerDeath{PlayerDeathType::Killed, 4, 5, 6, BodyPart::Head, PLACE},
                "05 01000000 03000000 6400c800d4fe 06000000 04");
    ExpectBytes(PhotonCharacterState{3, PLACE, 64, 5, PlayerStates::Sprint, 1000}, "40 03 02 6400c800d4fe e8030000 05");
    ExpectBytes(PhotonPlayerCommand{3, PlayerCommandType::Reload, 9}, "02000000 03 09000000");
    ExpectBytes(PhotonAmmoPool{WeaponSlotType::SecondaryWeapon, 30, 90}, "5a000000 1e000000 02000000");
    ExpectBytes(PhotonActiveEffect{"a", EffectType::Invulnerability, 1.5f, 1000},
                "ffffffff 06000000 e8030000 0000c03f 01006100");
    ExpectBytes(std::vector{PlayerHitData{3, BodyPart::Head, 2}}, "0100 01000000 02000000 03");
}

TEST(ProxyTest, SendsThingsAndScores)
{
    ExpectBytes(PhotonPickup{7, "a", PLACE}, "ffffffff 07000000 01006100 6400c800d4fe");
    ExpectBytes(PhotonProp{7, "a", PLACE, {0, 0.5f, 0}}, "ffffffff 07000000 6400c800d4fe 01006100 000032000000");
    ExpectBytes(WaveData{1, 30, 12}, "01000000 0c000000 1e000000");
    ExpectBytes(PlayerScoreData{3, 4, PlayerScoreType::Revenge, 50}, "03 32000000 06000000 04");
    ExpectBytes(ScoreboardData{{}, {{}}}, "feffffff 00000000");
    ExpectBytes(ScoreboardData{{{{3, {"p", 1, "n", TeamID::Alpha, 3, 4, 5, 6, 7}}}}},
                "fdffffff 01000000 03 ffffffff 07000000 06000000 01006e00 01007000 01000000 05000000 03000000 04000000"
                "02000000");

    PlayerMatchScoreData score{"p", 1, TeamID::Alpha, 3, {}, "t", 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, "j", "d"};
    score.AwardLongestInnings = "l";
    ExpectBytes(score, "65ffffff 01006c00 01006400 08000000 0d000000 04000000 05000000 01006a00 0c000000 0b000000"
                       "07000000 01007000 01000000 03000000 06000000 0a000000 01007400 02000000 09000000");
}

TEST(ProxyTest, ReadsWhatIsCutShort)
{
    EXPECT_EQ(Read<int32_t>({}), 0);
    EXPECT_EQ(Read<int32_t>({10, 1}), 266);
    EXPECT_EQ(Read<uint8_t>({}), 255);
    EXPECT_EQ(Read<std::string>({}), "");
    EXPECT_EQ(Read<std::string>({3, 0, 'a', 0, 'b'}), std::string("ab\0", 3));
    EXPECT_EQ(Read<std::vector<int32_t>>({3, 0, 5, 0, 0, 0, 7}), (std::vector{5, 7, 0}));
    EXPECT_EQ(Read<std::vector<int32_t>>({3, 0}), (std::vector{0, 0, 0}));
    EXPECT_FALSE(Read<PhotonLoadout>({}).Character);
    EXPECT_EQ(Read<PhotonCharacterState>({64, 3}).VerticalRotation, 255);
}

TEST(ProxyTest, ReadsWhatNoHonestPeerSends)
{
    EXPECT_TRUE(Read<bool>({2}));
    EXPECT_EQ(Read<std::string>({2, 0, 0x3D, 0xD8, 'a', 0}), "\uFFFDa"); // half a pair
    EXPECT_EQ(Read<std::vector<int32_t>>({255, 255, 5, 0, 0, 0}).size(), 65'535u);

    using Kills = OrderedMap<TeamID, int32_t>;
    EXPECT_THROW(Read<Kills>({255, 255, 255, 255}), ArgumentError);
    EXPECT_THROW(Read<Kills>({255, 255, 255, 127}), ArgumentError); // two billion entries
    EXPECT_THROW(Read<Kills>({2, 0, 0, 0, 1, 0, 0, 0, 5, 0, 0, 0, 1, 0, 0, 0, 6, 0, 0, 0}), ArgumentError);
}

TEST(ProxyTest, RefusesToSendMoreThanACountCanSay)
{
    EXPECT_EQ(Write(std::string(65'535, 'a')).size(), 2u + 2 * 65'535);
    EXPECT_THROW(Write(std::string(65'536, 'a')), ArgumentError);
    EXPECT_THROW(Write(std::vector<uint8_t>(65'536)), ArgumentError);
}

/// Reads random payloads, mostly of small numbers as in honest ones; what comes out must be sound enough to send on.
template <class T> static void ReadNoise()
{
    for (int i = 0; i < 200; ++i)
    {
        Payload noise(Random::Range(0, 200));
        for (auto& byte : noise)
            byte = Random::Range(0, Random::Range(0, 8) ? 2 : 256);
        try
        {
            const auto payload = Write(Read<T>(noise));
            PayloadReader reader(payload);
            Proxy<T>::Deserialize(reader);
            EXPECT_EQ(reader.BytesLeft(), 0u) << ToHex(noise);
        }
        catch (const ArgumentError&)
        {
        }
    }
}

TEST(ProxyTest, SurvivesNoise)
{
    Random::Seed(1);
    ReadNoise<PhotonPlayerState>();
    ReadNoise<PlayerMatchScoreData>();
    ReadNoise<ScoreboardData>();
    ReadNoise<std::vector<PhotonProp>>();
    ReadNoise<std::vector<PhotonCharacterState>>();
    ReadNoise<std::vector<std::string>>();
}
