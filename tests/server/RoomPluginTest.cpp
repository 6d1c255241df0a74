#include "server/RoomServiceFixture.h"

using namespace Realtime;

/// Greets the players, and starts the game in the next tick.
class RefereePlugin : public RoomPlugin
{
public:
    explicit RefereePlugin(HostedRoom& room) : RoomPlugin(room) { room.ChangeProperties({{"kl", 20}}); }

    void OnJoin(const Player& player) override
    {
        m_Room.Send({player.ActorNumber}, {34, {}});
        for (const auto& [actor, other] : m_Room.Players())
            if (actor != player.ActorNumber)
                m_Room.Send({actor}, {54, {{0, player.NickName}}});
        m_Starts = m_Room.Players().size() == 2;
    }

    void OnQuit(const Player& player) override { m_Room.ChangeProperties({{"quit", player.NickName}}); }

    void OnLeave(const Player& player) override
    {
        m_Room.ChangeProperties({{"kl", {}}, {"gone", player.NickName}});
        throw InvalidOperation("an error ends only this call");
    }

    void OnOperation(const Player&, uint8_t, const Parameters&) override { m_Room.SetOpen(false); }

    void OnTick() override
    {
        if (std::exchange(m_Starts, false))
            m_Room.SendToAll({53, {}});
    }

private:
    bool m_Starts = false;
};

class RoomPluginTest : public RoomServiceFixture
{
protected:
    RoomPluginTest()
    {
        m_Settings.Plugins["Referee"] = [](HostedRoom& room) { return std::make_unique<RefereePlugin>(room); };
        Start();
    }
};

TEST_F(RoomPluginTest, APluginRunsItsRoom)
{
    auto& ann = Connect("ann");
    ann.OpCreateRoom("room", {.Plugins = {"Referee"}});
    WaitFor([&] { return ann.m_Events.size() == 3; });
    EXPECT_EQ(ann.m_Answers.back().Parameters.Get<std::string>(ParameterCode::PluginName), "Referee");
    const auto& properties = ann.CurrentRoom()->CustomProperties;
    EXPECT_EQ(properties.Get<int32_t>("kl"), 20);
    EXPECT_LT(m_Settings.Time() - static_cast<uint32_t>(properties.Get<int32_t>("ct")), 60'000u);

    auto& bob = Connect("bob");
    bob.OpJoinRoom("room");
    WaitFor([&] { return ann.m_Events.size() == 6 && bob.m_Events.size() == 4; });
    const auto lastReports = [](RecordingClient& client, std::size_t count) {
        const auto reports = client.TakeReports();
        return Reports(reports.end() - count, reports.end());
    };
    EXPECT_EQ(lastReports(ann, 6),
              (Reports{"event 255", "event 253", "event 34", "event 255", "event 54", "event 53"}));
    EXPECT_EQ(lastReports(bob, 5), (Reports{"Joined", "event 255", "event 253", "event 34", "event 53"}));

    bob.Disconnect();
    WaitFor([&] { return properties.Get<std::string>("gone") == "bob"; });
    EXPECT_FALSE(properties.contains("kl"));
    Connect("dan").OpJoinRoom("room");
    WaitFor([&] { return ann.CurrentRoom()->Players.size() == 2; });
    m_Clients.pop_back();
    WaitFor([&] { return properties.Get<std::string>("gone") == "dan"; });
    Connect("fay").OpJoinRoom("room");
    WaitFor([&] { return ann.CurrentRoom()->Players.size() == 2; });
    m_Clients.back().Disconnect(DisconnectCause::ConnectionLost);
    WaitFor([&] { return properties.Get<std::string>("gone") == "fay"; });
    EXPECT_EQ(properties.Get<std::string>("quit"), "bob") << "dan was cut off, and fay gave up her link";

    ann.OpRaiseEvent(1, {}, true);
    auto& eve = Connect("eve");
    eve.OpJoinRoom("room");
    WaitFor([&] { return !eve.m_Problems.empty(); });
    EXPECT_EQ(eve.m_Problems.back(), "JoinRoom failed: RoomClosed");
    EXPECT_FALSE(ann.CurrentRoom()->IsOpen);
}

TEST_F(RoomPluginTest, OnlyThePluginHearsWhatPlayersRaise)
{
    auto& ann = Enter("ann", "room");
    auto& bob = Enter("bob", "room");
    WaitFor([&] { return !ann.m_Events.empty(); }); // bob's join
    ann.m_Events.clear();
    ParrotPlugin::s_Operations = 0;
    for (const uint8_t code : {1, 0, 19, 73, 200, 254, 18})
        ann.OpRaiseEvent(code, {{0, Bytes{code}}}, true);
    WaitFor([&] { return ann.m_Events.size() == 2 && bob.m_Events.size() == 2; });
    EXPECT_EQ(ParrotPlugin::s_Operations, 2);
    EXPECT_EQ(bob.TakeReports(), (Reports{"event 2", "event 19"}));

    auto& eve = Enter("eve", "room without a plugin", {});
    auto& dan = Enter("dan", "room without a plugin", {});
    eve.OpRaiseEvent(1, {}, true);
    eve.OpSetPlayerProperties({{"last", true}});
    WaitFor([&] { return !dan.m_Events.empty(); });
    EXPECT_EQ(dan.TakeReports(), (Reports{"event 253"}));
}
