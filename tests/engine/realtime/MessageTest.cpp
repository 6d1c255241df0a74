#include "engine/realtime/Message.h"

#include "engine/realtime/Record.h"

#include <gtest/gtest.h>
#include <random>

using namespace Realtime;

enum class Gear
{
    First,
    Second
};

static Message AnyMessage()
{
    const Properties properties{{"none", {}},    {"flag", true},         {"byte", uint8_t{200}}, {"number", -70'000},
                                {"real", 1.25F}, {"text", "Zo\xC3\xAB"}, {"gear", Gear::Second}};
    return {
        MessageKind::Response,
        226,
        -4,
        {{0, Bytes{0, 1, 255}}, {7, ValueList{1, "two", ValueList{}}}, {248, properties}, {255, Parameters{{9, ""}}}}};
}

TEST(MessageTest, EveryKindOfValueTravels)
{
    const auto message = AnyMessage();
    const auto copy = Message::FromBytes(message.ToBytes());
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->Kind, message.Kind);
    EXPECT_EQ(copy->Code, message.Code);
    EXPECT_EQ(copy->ReturnCode, message.ReturnCode);
    EXPECT_EQ(copy->Parameters, message.Parameters);
    EXPECT_EQ(copy->Parameters.Get<Properties>(248).Get<Gear>("gear"), Gear::Second);
    EXPECT_EQ(copy->Parameters.Get<int32_t>(0, 5), 5); // there is a value, but of another kind
}

TEST(MessageTest, WhatIsNoWholeMessageReadsAsNone)
{
    const auto bytes = AnyMessage().ToBytes();
    for (std::size_t size = 0; size < bytes.size(); ++size)
        EXPECT_FALSE(Message::FromBytes(std::span(bytes).first(size))) << size;

    auto longer = bytes;
    longer.push_back(0);
    EXPECT_FALSE(Message::FromBytes(longer));

    // A list that announces four billion entries, and lists in lists in lists.
    const Bytes start{2, 19, 1, 0, 0, 0, 0};
    auto endless = start;
    endless.insert(endless.end(), {7, 255, 255, 255, 255, 0, 0, 0});
    EXPECT_FALSE(Message::FromBytes(endless));
    auto deep = start;
    for (int i = 0; i < 50'000; ++i)
        deep.insert(deep.end(), {7, 1, 0, 0, 0});
    deep.push_back(0);
    EXPECT_FALSE(Message::FromBytes(deep));
}

TEST(MessageTest, RandomBytesDoNoHarm)
{
    std::minstd_rand random;
    const auto message = AnyMessage().ToBytes();
    for (int i = 0; i < 20'000; ++i)
    {
        auto bytes = message;
        for (int changes = 0; changes < 1 + i % 4; ++changes)
            bytes[random() % bytes.size()] = static_cast<uint8_t>(random() >> 8);
        const auto read = Message::FromBytes(bytes);
        EXPECT_TRUE(!read || Message::FromBytes(read->ToBytes())); // what can be read can also be written
    }
}

struct Wheel
{
    std::string Size;
    DESCRIBE(Wheel, Size)
};

struct Car
{
    std::optional<Wheel> Spare;
    std::vector<Wheel> Wheels;
    std::vector<std::string> Owners;
    ::Gear Gear = Gear::First;
    int32_t Doors = 5;
    DESCRIBE(Car, Spare, Wheels, Owners, Gear, Doors)
};

TEST(RecordTest, RecordsTravelAndMembersMayBeMissing)
{
    const Car car{Wheel{"small"}, {{"17"}, {"18"}}, {"Ann"}, Gear::Second, 3};
    Parameters parameters{{ParameterCode::Record, ToValue(car)}};
    auto copy = ReadRecord<Car>(parameters);
    EXPECT_EQ(copy.Spare.value().Size, "small");
    EXPECT_EQ(copy.Wheels.at(1).Size, "18");
    EXPECT_EQ(copy.Owners, car.Owners);
    EXPECT_EQ(copy.Gear, Gear::Second);
    EXPECT_EQ(copy.Doors, 3);

    parameters = {{ParameterCode::Record, Properties{{"Spare", {}}, {"Doors", "many"}, {"Wings", 2}}}};
    copy = ReadRecord<Car>(parameters);
    EXPECT_FALSE(copy.Spare);
    EXPECT_EQ(copy.Doors, 5);
}
