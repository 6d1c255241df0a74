#pragma once

#include "engine/chat/ChatUser.h"
#include "journeys/Journey.h"
#include "social/chat/ChatManager.h"
#include "social/clans/ClanManager.h"
#include "social/party/PartyManager.h"
#include "web/cache/GameDataManager.h"
#include "web/records/RecordKeys.h"
#include "web/records/Session.h"

/// Another player, with an account but no game: he says only what a test lets him.
struct OtherPlayer : ChatUser
{
    OtherPlayer(Services& services, const Models::PlayerSession& session, std::string name)
        : ChatUser(services.Chat().Address(), *session.PlayerId, *session.SessionToken)
        , Name(std::move(name))
        , m_Api(services.Web().Address())
        , m_Token(*session.SessionToken)
    {
    }

    /// Writes to the game's player.
    template <class Record> void Tell(const Record& body)
    {
        const ChatMessageContainer container{ChatMessageContainer::Of(body)};
        Client.SendPrivateMessage(GameDataManager::PlayerId, WriteJson(container, CHAT_KEYS), true);
    }

    /// Writes on a channel.
    template <class Record> void Publish(const std::string& channel, const Record& body)
    {
        Client.PublishMessage(channel, WriteJson(Envelope<std::decay_t<decltype(Record::KIND)>>::Of(body), CHAT_KEYS));
    }

    /// Changes something by the web API, and gives the reply.
    std::string Post(const std::string& path, httplib::Params fields = {}) const
    {
        fields.insert({{"session_token", m_Token}, {"player_id", Id}});
        const auto answer = httplib::Client(m_Api).Post(path, fields);
        EXPECT_EQ(answer->status, 200) << answer->body;
        return answer->body;
    }

    /// How many of his notes hold a text; the JSON in them is read without its backslashes.
    auto Heard(std::string_view text) const
    {
        return std::ranges::count_if(Notes,
                                     [&](auto& note) { return ReplaceAll(note, "\\", "").find(text) != note.npos; });
    }

    const std::string Name;

private:
    const std::string m_Api;
    const std::string m_Token;
};

/// The whole game, connected to the chat, among other players.
class SocialFixture : public Journey
{
protected:
    void SetUp() override
    {
        Frame::Add(FrameStep::Results, [this] {
            for (auto& other : m_Others)
                other.Client.Service();
        });
        Begin();
        Until("the chat", [] { return Chats().IsConnected(); });
    }

    static ChatManager& Chats() { return *ChatManager::Instance(); }
    static PartyManager& Parties() { return *PartyManager::Instance(); }
    static ClanManager& Clans() { return *ClanManager::Instance(); }
    static const std::string& Me() { return GameDataManager::PlayerId; }

    OtherPlayer& AddPlayer(const std::string& name)
    {
        const auto reply = httplib::Client(m_Services->Web().Address()).Post("/sessions", httplib::Params{{"a", ""}});
        auto& other =
            m_Others.emplace_back(*m_Services, *ReadWebJson<Models::PlayerSession>(reply->body, RECORD_KEYS), name);
        other.Post("/inventories/" + other.Id + "/iap_contraband/contraband_name_change",
                   {{"options", Format(R"({{"name":"{0}"}})", name)}});
        Hear(other, "connected");
        other.Client.SetOnlineStatus(Chat::ChatUserStatus::Online);
        return other;
    }

    OtherPlayer& AddFriend(const std::string& name)
    {
        auto& other = AddPlayer(name);
        other.Tell(ChatFriendRequest{other.Id, name, Me(), GameDataManager::PlayerName()});
        Until("the request", [&] { return Chats().FindFriend(other.Id) != nullptr; });
        Chats().SendFriendResponse(other.Id, true);
        Until("the friend", [&] { return Chats().FindFriend(other.Id)->IsOnline(); });
        return other;
    }

    void Hear(const OtherPlayer& other, const std::string& text)
    {
        Until(other.Name + " to hear " + text, [&] { return other.Heard(text) > 0; });
    }

    /// Waits until all that a player has sent so far has come to the game.
    void Settle(OtherPlayer& other)
    {
        const auto mark = "mark " + std::to_string(++m_Marks);
        other.Client.SendPrivateMessage(other.Id, mark);
        Hear(other, mark);
        Play(0.3);
    }

    /// Lets the game's connection break, and waits until it stands again.
    void BreakConnection()
    {
        Chats().ChatClient().Disconnect();
        Until("the chat to be back", [] { return Chats().IsConnected(); });
    }

    /// Lets another player come into a party, which he makes if there is none.
    void EnterParty(OtherPlayer& other, const std::string& partyId)
    {
        const PartyConfig config{.HostId = other.Id, .IsRandomGameMode = true, .IsRandomMap = true, .Region = "eu"};
        const PartyPlayerContainer members{{{other.Id, other.Name}}};
        other.Client.Subscribe("party" + partyId, 10, {true, 8},
                               {{"ChannelType", std::string("party")},
                                {"PartyId", partyId},
                                {"PartyConfig", WriteJson(config, CHAT_KEYS)},
                                {"Members", WriteJson(members, CHAT_KEYS)}});
        other.Client.Subscribe("partyaction" + partyId, 0, {}, {{"ChannelType", std::string("partyaction")}});
        other.Publish("partyaction" + partyId, PartyEvent{"Joined", other.Id, other.Name});
        Settle(other);
    }

    void AwaitArrival()
    {
        Until("the party", [] { return PartyManager::HasParty() && Parties().Party()->IsMember(Me()); });
    }

    /// Lets another player found a clan and hold its channels, and gives its id.
    std::string FoundClan(OtherPlayer& other, const std::string& name, ClanInviteType type)
    {
        const auto reply = other.Post("/clans/create", {{"clan_name", name},
                                                        {"clan_motto", "Keep the fire lit"},
                                                        {"clan_medal_limit", "0"},
                                                        {"clan_type", EnumName(type)}});
        const auto id = *ReadWebJson<Models::ApiClan>(reply, RECORD_KEYS)->Id;
        ListenToClan(other, id);
        return id;
    }

    void ListenToClan(OtherPlayer& other, const std::string& clanId)
    {
        for (const std::string type : {"clan_chat", "clan_action"})
            other.Client.Subscribe(type + clanId, type == "clan_chat" ? 50 : 0, {}, {{"ChannelType", type}});
        Settle(other);
    }

    std::list<OtherPlayer> m_Others;

private:
    int m_Marks = 0;
};
