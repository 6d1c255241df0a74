#include "engine/base/Format.h"
#include "engine/base/Hash.h"
#include "net/rooms/QuietRoom.h"
#include "net/wire/RoomMessage.h"

/// Writes down which hooks are called.
class RecordingRoom : public QuietRoom
{
public:
    using QuietRoom::QuietRoom;

    void OnSetCountdownTimer(int32_t seconds) override { Note("{0} seconds", seconds); }
    void OnSetTrainingMatchState() override { Note("training"); }
    void OnShowMessage(const std::string& message) override { Note("message '{0}'", message); }
    void OnScoreboardUpdated(const ScoreboardData&) override { Note("scoreboard"); }
    void OnPickupTriggered(uint8_t photonNumber, int32_t id) override { Note("{0} took {1}", photonNumber, id); }

    void OnRoundComplete(TeamID winningTeam, const std::vector<uint8_t>& winners, bool isMatchComplete) override
    {
        Note("{0} won with {1}, {2}", winningTeam, ToHex(winners), isMatchComplete);
    }

    void OnPlayerReceivedDamage(uint8_t victim, uint16_t damage, uint8_t attacker, int32_t propId) override
    {
        Note("{0} lost {1} by {2}, {3}", victim, damage, attacker, propId);
    }

    void OnPlayerReceivedHealth(uint8_t photonNumber, int16_t health) override
    {
        Note("{0} has {1}", photonNumber, health);
    }

    std::string m_Calls;

private:
    void Note(std::string_view format, const auto&... values) { m_Calls += Format(format, values...); }
};

class GameRoomTest : public testing::Test
{
protected:
    /// The hook that an event calls.
    std::string Receive(const Realtime::EventData& event)
    {
        m_Room.OnEvent(event);
        return std::exchange(m_Room.m_Calls, {});
    }

    RecordingRoom m_Room{"room", 0};
};

static std::string PayloadOf(const Realtime::Parameters& content)
{
    return ToHex(std::get<Realtime::Bytes>(content.at(0)));
}

TEST_F(GameRoomTest, SendsOperationsAndReceivesThemAlike)
{
    struct Case
    {
        std::function<void(GameRoomOperations&)> Send;
        int Code;
        std::string Payload;
        bool IsReliable = true;
    };
    const Case CASES[] = {
        {[](auto& room) { room.SendJoinGame(); }, 1, ""},
        {[](auto& room) { room.SendSetWeaponSlot(WeaponSlotType::SecondaryWeapon); }, 2, "02000000"},
        {[](auto& room) {
             room.SendHitPlayer({{3, BodyPart::Head, 2}});
         },
         3, "0100 01000000 02000000 03"},
        {[](auto& room) { room.SendPlayerSuicide(PlayerDeathType::Falling, 9); }, 4, "04000000 09000000"},
        {[](auto& room) {
             room.SendPlayerCommand({3, PlayerCommandType::Fire});
         },
         5, "01000000 03 00000000"},
        {[](auto& room) { room.SendPlayerRespawn(); }, 6, ""},
        {[](auto& room) {
             room.SendUpdateCharacterState({1, 2, -3}, 64, 0, PlayerStates::Grounded, 1000);
         },
         7, "6400c800d4fe 40 00 01 e8030000", false},
        {[](auto& room) { room.SendPropEmitted({}, 90, "abc"); }, 8,
         std::string(24, '0') + "5a000000 0300610062006300"},
        {[](auto& room) { room.SendPropHits({9}); }, 9, "0100 09000000"},
        {[](auto& room) { room.SendPropDoorPerformAction(9, DoorAction::Lock); }, 10, "09000000 03000000"},
        {[](auto& room) { room.SendPropTeleporterTeleport(9); }, 11, "09000000"},
        {[](auto& room) { room.SendPropFuelContainerPerformAction(9, FuelContainerAction::Collect); }, 12,
         "09000000 02000000"},
        {[](auto& room) { room.SendPropDropZoneDepositFuelRod(9); }, 13, "09000000"},
        {[](auto& room) {
             room.SendKitEmitted({1, 0, 0}, {0, 0, 1});
         },
         14, "0000803f0000000000000000 00000000000000000000803f"},
        {[](auto& room) {
             room.SendKitDeployed(9, {1, 0, 0}, {0, 0, 1});
         },
         15, "09000000 0000803f0000000000000000 00000000000000000000803f"},
        {[](auto& room) { room.SendKitTriggered(9); }, 16, "09000000"},
        {[](auto& room) {
             room.SendKitHits({9, 8});
         },
         17, "0200 09000000 08000000"},
        {[](auto& room) { room.SendInfectedSpawned(""); }, 18, "0000"},
    };

    // The second room stands for the server's side: it is told what the first one sends, and says the same again.
    RecordingRoom server("room", 0);
    std::string sent;
    const auto note = [&](uint8_t code, const Realtime::Parameters& content, bool isReliable) {
        sent += Format("{0} {1} {2};", code, PayloadOf(content), isReliable);
    };
    server.SendOperation.Add(note);
    m_Room.SendOperation.Add(note);
    m_Room.SendOperation.Add([&](uint8_t code, const Realtime::Parameters& content, bool) {
        ReceiveMessage<IGameRoom>({code, content}, server);
    });
    for (auto [send, code, payload, isReliable] : CASES)
    {
        std::erase(payload, ' ');
        const auto message = Format("{0} {1} {2};", code, payload, isReliable);
        send(m_Room);
        EXPECT_EQ(std::exchange(sent, {}), message + message);
    }

    m_Room.SendUpdateCharacterState({}, 0, 0, PlayerStates::Teleporting, 0, true);
    EXPECT_TRUE(sent.starts_with("7 00000000000000000800000000 True;")) << sent;
}

TEST_F(GameRoomTest, CallsTheHooksOfEvents)
{
    const std::tuple<Realtime::EventData, int, const char*, const char*> CASES[] = {
        {RoomMessage<&GameRoomEvents::OnSetCountdownTimer>(10), 19, "0a000000", "10 seconds"},
        {RoomMessage<&GameRoomEvents::OnRoundComplete>(TeamID::Alpha, {1, 4}, true), 21, "020000000200010401",
         "Alpha won with 0104, True"},
        {RoomMessage<&GameRoomEvents::OnSetTrainingMatchState>(), 23, "", "training"},
        {RoomMessage<&GameRoomEvents::OnShowMessage>(""), 32, "0000", "message ''"},
        {RoomMessage<&GameRoomEvents::OnPlayerReceivedDamage>(5, 300, 7, 0), 44, "052c010700000000",
         "5 lost 300 by 7, 0"},
        {RoomMessage<&GameRoomEvents::OnPickupTriggered>(3, 9), 73, "0309000000", "3 took 9"},
    };
    for (const auto& [event, code, payload, call] : CASES)
    {
        EXPECT_EQ(event.Code, code);
        EXPECT_EQ(PayloadOf(event.Parameters), payload);
        EXPECT_EQ(Receive(event), call);
    }
    EXPECT_EQ(EnumName(IGameRoomEventsType{35}), "SetCharacterStates");
    EXPECT_EQ(EnumName(IGameRoomOperationsType{18}), "InfectedSpawned");
}

TEST_F(GameRoomTest, TakesEventsThatNoHonestServerSends)
{
    const Realtime::Bytes payload{3};
    EXPECT_EQ(Receive({46, {{0, payload}}}), "3 has 0"); // cut short
    EXPECT_EQ(Receive({18, {{0, payload}}}), "");
    EXPECT_EQ(Receive({74, {{0, payload}}}), "");
    EXPECT_EQ(Receive({19, {{1, payload}}}), "");
    EXPECT_THROW(Receive({19, {{0, 3}}}), ParseError);
    EXPECT_THROW(Receive({19, {{0, {}}}}), ParseError);
    EXPECT_THROW(Receive({51, {{0, Realtime::Bytes(8, 255)}}}), ArgumentError); // a negative number of players
    EXPECT_EQ(m_Room.m_Calls, "");
}

TEST_F(GameRoomTest, IsMadeForItsPlugin)
{
    BaseGameRoom::Register("Test", [](std::string name, uint32_t creationTime) {
        return std::make_shared<RecordingRoom>(std::move(name), creationTime);
    });
    const auto room = BaseGameRoom::Create("Test", "a", 700);
    EXPECT_EQ(room->Name, "a");
    EXPECT_EQ(room->CreationTime, 700u);
    EXPECT_FALSE(BaseGameRoom::Create("Unknown", "a", 700));
}
