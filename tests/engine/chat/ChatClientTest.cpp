#include "engine/chat/ChatUser.h"
#include "server/chat/ChatService.h"
#include "server/rooms/DatagramRelay.h"

#include <gtest/gtest.h>
#include <list>

using Chat::Texts;
using namespace std::chrono_literals;

class ChatClientTest : public testing::Test
{
protected:
    ChatUser& Join(const std::string& id)
    {
        auto& user = m_Users.emplace_back(m_Service.Address(), id, "token of " + id);
        Hears(user, {"connected"});
        return user;
    }

    /// Expects that these are the next things that a user is told.
    void Hears(ChatUser& user, const Texts& expected)
    {
        for (int turn = 0; turn < 10'000 && user.Notes.size() < expected.size(); ++turn)
        {
            for (auto& each : m_Users)
                each.Client.Service();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_EQ(std::exchange(user.Notes, {}), expected) << user.Id;
    }

    std::atomic<int> m_HookCalls = 0;
    ChatService m_Service{{0,
                           [](const std::string& user, const Chat::Properties& credentials) {
                               return credentials.Get<std::string>("session_token") == "token of " + user;
                           },
                           [this](auto&&...) { ++m_HookCalls; }}};
    std::list<ChatUser> m_Users;
};

TEST_F(ChatClientTest, OnlyWhoProvesHisIdGetsInAndOnlyOnce)
{
    auto& ann = Join("ann");
    Hears(m_Users.emplace_back(m_Service.Address(), "ann", "a guess"), {"The user isn't who he says", "disconnected"});
    Hears(m_Users.emplace_back("", "ann", ""), {"disconnected"});
    EXPECT_EQ(ann.Client.State(), Chat::ChatState::ConnectedToFrontEnd);

    ann.Client.Subscribe("den");
    Hears(ann, {"in den"});
    auto& again = Join("ann");
    Hears(ann, {"disconnected"});
    EXPECT_TRUE(ann.Client.IsDisplaced());
    EXPECT_TRUE(ann.Client.PublicChannels().empty());
    EXPECT_FALSE(ann.Client.PublishMessage("den", "anybody?"));

    m_Service.SetDown(true);
    Hears(again, {"disconnected"});
    EXPECT_FALSE(again.Client.IsDisplaced());
    m_Service.SetDown(false);
    ASSERT_TRUE(again.Client.Connect("test", "1", "ann"));
    Hears(again, {"connected"});
}

TEST_F(ChatClientTest, WhoNeverSaysWhoHeIsLosesHisLink)
{
    const ChatService service({.Authenticate = [](auto&&...) { return true; }, .Patience = 1s});
    auto& ann = m_Users.emplace_back(service.Address(), "ann", "");
    Hears(ann, {"connected"});

    Realtime::Endpoint silent(1);
    silent.Open(Realtime::Address::Parse(service.Address()).value());
    std::optional<Realtime::Arrival> last;
    for (int turn = 0; turn < 5000 && !(last && last->What == Realtime::Arrival::Kind::Closed); ++turn)
    {
        std::this_thread::sleep_for(1ms);
        ann.Client.Service();
        silent.Exchange();
        while (auto next = silent.Next())
            last = std::move(next);
    }
    ASSERT_TRUE(last);
    EXPECT_EQ(last->What, Realtime::Arrival::Kind::Closed);
    EXPECT_EQ(ann.Client.State(), Chat::ChatState::ConnectedToFrontEnd);
}

TEST_F(ChatClientTest, TheLinkOutlastsAFrameThatIsLongerThanItsSilenceLimit)
{
    constexpr uint32_t LIMIT = 2000;
    auto& ann = m_Users.emplace_back(m_Service.Address(), "ann", "token of ann");
    ann.Client.SilenceLimit = LIMIT;
    Hears(ann, {"connected"});
    ann.Client.SendPrivateMessage("ann", "before");
    ann.Client.Service();
    std::this_thread::sleep_for(std::chrono::milliseconds(LIMIT + 500));
    ann.Client.SendPrivateMessage("ann", "after");
    Hears(ann, {"ann: before", "ann: after"});
}

TEST_F(ChatClientTest, OverANetworkThatLosesMuchAndBreaksTheLinksEachLineArrivesOnceAndInOrder)
{
    DatagramRelay network(*Realtime::Address::Parse("127.0.0.1:0"), *Realtime::Address::Parse(m_Service.Address()));
    std::list<ChatUser> users;
    for (const std::string id : {"ann", "bob"})
        users.emplace_back(network.OwnAddress().ToText(), id, "token of " + id).Client.SilenceLimit = 1500;
    int breaks = 0;
    const auto play = [&](double loss) {
        network.Run({.Loss = loss, .Delay = 0.01});
        for (auto& user : users)
        {
            user.Client.Service();
            breaks += user.Client.Connect("test", "1", user.Id); // unless it is connected
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    };

    std::map<std::string, Texts> said;
    for (int i = 0; i < 100; ++i)
    {
        for (auto& user : users)
        {
            said[user.Id].push_back(user.Id + ": " + std::to_string(i));
            user.Client.SendPrivateMessage(user.Id == "ann" ? "bob" : "ann", std::to_string(i));
        }
        const bool isCut = i % 40 == 30;
        for (int turn = 0; turn < (isCut ? 2000 : 5); ++turn)
            play(isCut ? 1 : 0.15);
    }
    const auto isHeard = [&](const ChatUser& user) {
        return std::ranges::all_of(said, [&](const auto& lines) {
            Texts heard;
            std::ranges::copy_if(user.Notes, std::back_inserter(heard),
                                 [&](const auto& note) { return note.starts_with(lines.first + ": "); });
            return heard == lines.second;
        });
    };
    for (int turn = 0; turn < 10'000 && !std::ranges::all_of(users, isHeard); ++turn)
        play(0.15);
    for (const auto& user : users)
        EXPECT_TRUE(isHeard(user)) << testing::PrintToString(user.Notes);
    EXPECT_GT(breaks, 1);
}

TEST_F(ChatClientTest, WhoWasAwayIsToldAllThatWasSaidMeanwhile)
{
    auto& ann = Join("ann");
    auto& bob = Join("bob");
    for (auto* user : {&ann, &bob})
    {
        user->Client.Subscribe("den", 2);
        Hears(*user, {"in den"});
    }
    for (int i = 0; i < 2; ++i) // at first nobody has said anything yet
    {
        bob.Client.Disconnect();
        Hears(bob, {"disconnected"});
        ann.Client.SendPrivateMessage("bob", "are you there?");
        for (const auto* line : {"1", "2", "3"})
            ann.Client.PublishMessage("den", line);
        Hears(ann, {"ann: are you there?", "ann in den: 1", "ann in den: 2", "ann in den: 3"});
        bob.Client.SendPrivateMessage("ann", "on my way");

        bob.Client.Connect("test", "1", "bob");
        Hears(bob, {"connected", "ann: are you there?", "bob: on my way"});
        Hears(ann, {"bob: on my way"});
        bob.Client.Subscribe("den", 2);
        Hears(bob, {"in den", "ann in den: 1", "ann in den: 2", "ann in den: 3"});
        EXPECT_EQ(bob.Client.TryGetChannel("den")->Missed, 3);
    }
}

TEST_F(ChatClientTest, WhatWasNotConfirmedComesToTheNextClientToo)
{
    auto& ann = Join("ann");
    for (const auto* line : {"stored", "lost"})
    {
        ann.Client.ConfirmMessages();
        ann.Client.SendPrivateMessage("ann", line);
        Hears(ann, {Format("ann: {0}", line)});
    }
    Hears(m_Users.emplace_back(m_Service.Address(), "ann", "token of ann"), {"connected", "ann: lost"});
}

TEST_F(ChatClientTest, AServiceThatWasStartedAnewKnowsNobodyAndTakesMessagesAllTheSame)
{
    const auto start = [](uint16_t port) {
        return std::make_unique<ChatService>(ChatServiceSettings{port, [](auto&&...) { return true; }});
    };
    auto service = start(0);
    const auto address = service->Address();
    auto& ann = m_Users.emplace_back(address, "ann", "");
    ann.Client.SendPrivateMessage("ann", "before");
    Hears(ann, {"connected", "ann: before"});
    service->SetDown(true);
    Hears(ann, {"disconnected"});

    service.reset();
    service = start(Realtime::Address::Parse(address)->Port);
    ann.Client.Connect("test", "1", "ann");
    ann.Client.SendPrivateMessage("ann", "after");
    Hears(ann, {"connected", "ann: after"});
}

TEST_F(ChatClientTest, WhatABrokenLinkHasSwallowedIsSentAgainOnce)
{
    auto& ann = Join("ann");
    for (const bool isAgain : {false, true})
    {
        ann.Client.Subscribe("den", 5);
        ann.Client.Subscribe("bell");
        Hears(ann, isAgain ? Texts{"in den", "in bell", "ann in den: line"} : Texts{"in den", "in bell"});

        m_Service.SetDown(true);
        ann.Client.SendPrivateMessage("ann", "word");
        ann.Client.PublishMessage("den", "line");
        ann.Client.PublishMessage("bell", "ring"); // which keeps nothing
        Hears(ann, {"disconnected"});
        m_Service.SetDown(false);
        ann.Client.Connect("test", "1", "ann");
        Hears(ann, {"connected", "ann: word"});
    }
}

TEST_F(ChatClientTest, ALostLineIsSentAgainAlsoWhenItHasBeenSaidBefore)
{
    auto& bob = Join("bob");
    auto& ann = Join("ann");
    bob.Client.Subscribe("den", 5);
    Hears(bob, {"in den"});
    ann.Client.Subscribe("den", 5);
    ann.Client.PublishMessage("den", "ok");
    Hears(ann, {"in den", "ann in den: ok"});

    auto& displacer = m_Users.emplace_back(m_Service.Address(), "ann", "token of ann");
    while (displacer.Notes.empty())
        displacer.Client.Service();
    ann.Client.PublishMessage("den", "ok"); // over a link that has just ended
    Hears(ann, {"disconnected"});
    ann.Client.Connect("test", "1", "ann");
    Hears(ann, {"connected"});
    ann.Client.Subscribe("den", 5);
    Hears(ann, {"in den", "ann in den: ok", "ann in den: ok"});
}

TEST_F(ChatClientTest, FriendsHearOfPresenceAndPrivateMessagesComeBack)
{
    auto& ann = Join("ann");
    auto& bob = Join("bob");
    bob.Client.SetOnlineStatus(2, "fishing");
    bob.Client.SendPrivateMessage("ann", "hello", true);
    bob.Client.SendPrivateMessage("eve", "hello?");
    Hears(bob, {"bob: hello", "bob: hello?"});
    EXPECT_EQ(m_HookCalls, 1);

    ann.Client.AddFriends({"bob", "eve"});
    Hears(ann, {"bob: hello", "bob is 2, fishing", "eve is 0"});
    bob.Client.SetOnlineStatus(3);
    bob.Client.Disconnect();
    EXPECT_TRUE(bob.Notes.empty()) << "only Service reports";
    Hears(ann, {"bob is 3", "bob is 0"});
}

TEST_F(ChatClientTest, AChannelIsAsItsFirstSubscriberMadeItUntilTheLastOneLeaves)
{
    auto& ann = Join("ann");
    auto& bob = Join("bob");
    auto& eve = Join("eve");
    ann.Client.Subscribe("den", 2, {true, 2}, {{"Kind", "party"}});
    EXPECT_FALSE(ann.Client.SetChannelProperties("den", {{"Kind", "early"}}));
    for (const auto* line : {"1", "2", "3"})
        ann.Client.PublishMessage("den", line);
    Hears(ann, {"in den", "ann in den: 1", "ann in den: 2", "ann in den: 3"});

    bob.Client.Subscribe("den", 9, {}, {{"Kind", "other"}});
    Hears(bob, {"in den", "ann in den: 2", "ann in den: 3"});
    EXPECT_EQ(bob.Client.TryGetChannel("den")->Properties.Get<std::string>("Kind"), "party");
    eve.Client.Subscribe("den");
    eve.Client.PublishMessage("den", "let me in");
    Hears(eve, {"The channel is full", "The channel isn't subscribed"});

    bob.Client.Unsubscribe({"den"});
    EXPECT_TRUE(bob.Client.TryGetChannel("den"));
    Hears(ann, {"bob came", "bob left"});

    ann.Client.Unsubscribe({"den"});
    Hears(ann, {"left den"});
    eve.Client.Subscribe("den", 9);
    Hears(eve, {"in den"});
    EXPECT_TRUE(eve.Client.TryGetChannel("den")->Properties.empty());
}

TEST_F(ChatClientTest, WhoComesIsToldAsManyOfTheLastLinesAsOneMessageHolds)
{
    auto& ann = Join("ann");
    auto& bob = Join("bob");
    const std::string page(16'000, 'x');
    ann.Client.Subscribe("den", 20);
    for (int i = 0; i < 20; ++i)
        ann.Client.PublishMessage("den", page);
    Texts expected(21, "ann in den: " + page);
    expected.front() = "in den";
    Hears(ann, expected);

    bob.Client.Subscribe("den", 20);
    expected.resize(13);
    Hears(bob, expected);
}

TEST_F(ChatClientTest, OnlyItsKeeperChangesAChannelAndHeNamesWhoFollowsHim)
{
    auto& ann = Join("ann");
    auto& eve = Join("eve");
    auto& bob = Join("bob");
    for (auto* user : {&ann, &eve, &bob})
    {
        user->Client.Subscribe("den");
        Hears(*user, {"in den"});
    }
    const auto write = [&](ChatUser& user, const Texts& keepers) {
        user.Client.SetChannelProperties("den", {{"By", user.Id}}, false, keepers);
    };

    write(eve, {"eve"});
    Hears(eve, {"Another keeps the channel"});
    write(ann, {"ann", "absent", "bob"});
    ann.Client.Unsubscribe({"den"});
    Hears(ann, {"left den"});
    write(eve, {"eve"});
    Hears(eve, {"Another keeps the channel"});
    EXPECT_EQ(eve.Client.TryGetChannel("den")->Properties.Get<std::string>("By"), "ann");

    write(bob, {});
    bob.Client.PublishMessage("den", "done");
    Hears(eve, {"bob in den: done"});
    EXPECT_EQ(eve.Client.TryGetChannel("den")->Properties.Get<std::string>("By"), "bob");
}
