#include "Comparison.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rect.h"
#include "server/chat/ChatService.h"
#include "social/chat/ChatManager.h"
#include "social/clans/ClanManager.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "web/cache/GameDataManager.h"

static constexpr int LINE_COUNT = 1000;
static constexpr int ROWS_TO_SCROLL = 8; ///< which the shorter list has, too
static constexpr auto WRITER = "0f8fad5bd9cb469fa16570867728950e";

static void MakeManagers()
{
    Resources::AddFolder("assets");
    Resources::Load<Template>("Managers")->Instantiate();
    GameDataManager::Player->Profile = std::make_shared<Models::Profile>();
}

static Chat::Texts Lines()
{
    Chat::Texts lines;
    for (int number = 0; number < LINE_COUNT; ++number)
    {
        const ClanTextMessage line{WRITER, "Astrid", Format("There is light at the harbour, bring {0} rods", number)};
        lines.push_back(WriteJson(ClanMessageContainer::Of(line), CHAT_KEYS));
    }
    return lines;
}

/// Takes lines from the chat client's listener to the history of a clan.
static void DeliverLines(benchmark::State& state)
{
    MakeManagers();
    const auto clan = std::make_shared<Models::ApiClan>();
    clan->Id = "wolves";
    clan->ClanMembers.push_back(std::make_shared<Models::ApiClanMember>(WRITER, EnumName(ClanRole::Leader)));
    const auto clans = ClanManager::Instance();
    clans->SetClan(clan);

    const ChatService service({.Authenticate = [](const auto&...) { return true; }});
    auto& client = ChatManager::Instance()->ChatClient();
    client.ServerAddress = service.Address();
    client.Connect("benchmark", "1", "reader");
    while (!clans->IsChatEnabled() && !ChatManager::Instance()->IsDisconnected())
        client.Service();

    ChatEventListener routes;
    Chat::IChatClientListener& listener = routes;
    const Chat::Texts senders(LINE_COUNT, WRITER);
    const auto lines = Lines();
    for (auto _ : state)
        listener.OnGetMessages("clan_chatwolves", senders, lines);
    if (clans->MessageHistory().empty())
        state.SkipWithError("No line has arrived");
    Frame::Quit();
}

static void ParseLines(benchmark::State& state)
{
    const auto lines = Lines();
    for (auto _ : state)
        for (const auto& line : lines)
            benchmark::DoNotOptimize(ReadJson<ClanMessageContainer>(line, CHAT_KEYS).Body<ClanTextMessage>());
}

/// Goes down the list by a friend in each frame.
template <int FRIEND_COUNT> static void ScrollFriends(benchmark::State& state)
{
    MakeManagers();
    for (int number = 0; number < FRIEND_COUNT; ++number)
        ChatManager::Instance()->AddFriend(
            {std::to_string(number), Format("Player {0}", number), EnumName(FriendRequestStatus::Accepted)});

    // Only the list and its conversation are shown, since the page would connect.
    const auto canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    const auto body = Resources::Load<Template>("menus/friends/Messenger")->Instantiate(canvas)->Find("View/Body");
    body->SetParent(canvas);
    Frame::Run(1.0 / 60);

    const auto list = body->GetBelow<DynamicScrollRect>();
    int row = 0;
    for (auto _ : state)
    {
        list->ScrollToIndex(row++ % ROWS_TO_SCROLL);
        Frame::Run(1.0 / 60);
    }
    if (list->Content()->Object().Children().size() < ROWS_TO_SCROLL)
        state.SkipWithError("The friends aren't listed");
    Frame::Quit();
    GameDataManager::Friends = {};
}

static const Comparison DELIVERING("delivering 1,000 chat lines, beside parsing them", 2, DeliverLines, ParseLines);
static const Comparison SCROLLING("scrolling 500 friends, beside 20", 1.5, ScrollFriends<500>, ScrollFriends<20>);
