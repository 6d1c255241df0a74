#include "core/states/MapConfiguration.h"
#include "engine/render/Screen.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Selectable.h"
#include "journeys/Companion.h"
#include "journeys/RoughJourney.h"
#include "match/RandomEvents.h"
#include "match/ScriptedRoom.h"
#include "server/matches/MatchRules.h"
#include "server/web/Catalogue.h"
#include "social/party/PartyManager.h"
#include "ui/views/UIViewManager.h"

/// Whatever is done to the game, it throws nothing, and the player finds home and can play again. Chance takes the
/// same course in each run; `--gtest_random_seed=N` gives it another.
class AbuseJourney : public RoughJourney
{
protected:
    AbuseJourney()
    {
        const_cast<GameCatalogue&>(m_Services->Web().Catalogue()).GameServerSettings.MatchmakingCountdownSec = 2;
    }

    /// Taps, swipes, types or presses something, and hardly waits for what comes of it.
    void Fumble()
    {
        static constexpr const char* TEXTS[] = {"a", "Runa", "{0}", "<b>", "مرحبا 你好 😀", " ", "a@b.example"};
        const auto anywhere = [&] { return glm::vec2(m_Dice.Below(100), m_Dice.Below(100)) * Screen::Size / 100.0f; };
        const int deed = m_Dice.Below(20);
        if (deed < 12)
        {
            const auto place = deed < 10 ? AnyControl().value_or(anywhere()) : anywhere();
            for (int taps = deed == 0 ? 2 : 1; taps > 0; --taps)
                Swipe(place, place, 0);
        }
        else if (deed < 14)
            Swipe(anywhere(), anywhere(), 0.1);
        else if (deed < 15)
            Type(m_Dice.OneOf(TEXTS));
        else
            Hold(m_Dice.OneOf(KEYS), m_Dice.Below(3) * 0.1);
        Play(m_Dice.Below(4) * 0.1);
    }

    void ExpectToPlayAgain()
    {
        FindWayHome();
        Tap("mainmenu.training");
        AwaitPlay();
    }

    Dice m_Dice{static_cast<uint32_t>(GTEST_FLAG_GET(random_seed))};

private:
    static constexpr Key KEYS[] = {Key::Escape, Key::Return, Key::Return, Key::Tab, Key::Space,    Key::Up, Key::Down,
                                   Key::Left,   Key::Right,  Key::W,      Key::A,   Key::S,        Key::D,  Key::R,
                                   Key::Q,      Key::V,      Key::F,      Key::E,   Key::LeftShift};

    std::optional<glm::vec2> AnyControl()
    {
        std::vector<glm::vec2> places;
        for (const auto& control : Scenes::FindAll<Selectable>())
            if (const auto place = ScreenReader::PlaceToTouch(control->Object()))
                places.push_back(*place);
        return places.empty() ? std::nullopt : std::optional(m_Dice.OneOf(places));
    }

    /// Errors are how the game tells of bad input; an exception is a fault of its own.
    void TearDown() override
    {
        std::set<std::string> exceptions;
        for (const auto& [text, trace, type] : m_Log)
            if (type == LogType::Exception)
                exceptions.insert(text + "\n" + trace.ToText());
        for (const auto& exception : exceptions)
            ADD_FAILURE() << exception;
    }
};

TEST_F(AbuseJourney, RandomTapsAndKeysAllOverTheMenus)
{
    Begin();
    for (int visit = 0; visit < 20; ++visit)
    {
        for (int deed = 0; deed < 30 && GameManager::IsMenu(); ++deed)
            Fumble();
        FindWayHome();
    }
    ExpectToPlayAgain();
}

TEST_F(AbuseJourney, RandomTapsAndKeysInAMatch)
{
    PlayBy(Hands::Gamepad); // and the screen, which he may touch as well
    Begin();
    for (const auto* way : {"mainmenu.training", "mainmenu.quick_play"})
    {
        Tap(way);
        Until("the match", GameManager::IsMultiplayer);
        for (int deed = 0; deed < 150 && !GameManager::IsMenu(); ++deed)
            Fumble();
        FindWayHome();
    }
}

/// The room's server has gone mad.
class MadRoomJourney : public AbuseJourney
{
protected:
    void SitThrough(GameMode mode)
    {
        ScriptedRoom room(mode);
        UIViewManager::CloseAll();
        GameManager::Instance()->LoadLevel("harbour", {}, true);
        Until("the map", [] { return !GameManager::Instance()->IsLoadingLevel(); });
        Match().ResetMap();

        const auto gather = [&] {
            for (uint8_t number = ScriptedRoom::ME; number < 4; ++number)
            {
                room.Join(number, number % 2 ? TeamID::Alpha : TeamID::Delta);
                room.Spawn(number, Match().Map->SinglePlayerSpawnPoint->PointToWorld({0, 0, number}));
            }
        };
        const std::function<void()> phases[] = {
            [] {}, [&] { room.WarmUp(), gather(); }, [&] { gather(), room.Play(mode); },
            [&] {
                room.Tell(RoomMessage<&Events::OnSetFinishedMatchState>({room.IdOf(1), room.IdOf(2)}));
            }};
        RandomEvents events(m_Dice, room.Loadout);
        for (const auto& enter : phases)
            for (int count = 0; count < EVENTS_PER_PHASE && MultiplayerGameState::CurrentRoom(); ++count)
            {
                if (count % EVENTS_PER_ENTRY == 0)
                    MayRefuse(enter);
                MayRefuse([&] { room.Tell(events.Next()); });
                if (count % EVENTS_PER_FRAME == 0)
                    Play(m_FrameSeconds);
            }
        if (MultiplayerGameState::CurrentRoom()) // only a room can end a warm-up
            MayRefuse(phases[std::size(phases) - 1]);
        FindWayHome();
    }

private:
    static constexpr int EVENTS_PER_PHASE = 100;
    static constexpr int EVENTS_PER_ENTRY = 20; // one of them may have led into another phase
    static constexpr int EVENTS_PER_FRAME = 5;

    /// An event that makes no sense may end in an exception. The frames after it may not.
    static void MayRefuse(const std::function<void()>& event)
    {
        try
        {
            event();
        }
        catch (const std::exception& refusal)
        {
            Log::Error(refusal.what());
        }
    }
};

TEST_F(MadRoomJourney, RandomEventsInEveryPhaseOfEveryMode)
{
    PlayBy(Hands::Touch);
    Begin();
    for (const auto& rules : MatchRules::All())
    {
        SCOPED_TRACE(EnumName(rules.Mode));
        SitThrough(rules.Mode);
    }
    ExpectToPlayAgain();
}

enum class WayName
{
    Training,
    QuickPlay,
    Mission,
    Browser,
    Party
};
ENUMERATION(WayName, Training, QuickPlay, Mission, Browser, Party)

/// A way into a match, and the taps that it begins with.
struct Way
{
    WayName Name;
    std::vector<const char*> Taps;
};

static void PrintTo(const Way& way, std::ostream* out)
{
    *out << EnumName(way.Name);
}

/// Something befalls the game in each phase of a way into a match and out of it.
class MishapJourney : public AbuseJourney, public testing::WithParamInterface<Way>
{
protected:
    void InEachPhase(const std::function<void()>& mishap)
    {
        const auto isIn = [](MatchState phase) { return GameManager::GameState()->CurrentMatchState() == phase; };
        const auto isLoading = [] { return GameManager::Instance()->IsLoadingLevel(); };
        const std::pair<std::string, std::function<void()>> phases[] = {
            {"the request", [] {}},
            {"the room", [&] { Until("the room", [] { return !!GameServerManager::FindClient()->CurrentRoom(); }); }},
            {"the map's loading", [&] { Until("the loading", isLoading); }},
            {"the warm-up", [&] { Until("the warm-up", [&] { return isIn(MatchState::Warmup); }); }},
            {"the round", [&] { AwaitPlay(); }},
            {"the way out", [&] { GameManager::Instance()->ReturnToMainMenu(), Play(0.1); }}};

        PlayBy(Hands::Touch);
        Begin();
        for (std::size_t last = 0; last < std::size(phases); ++last)
        {
            SCOPED_TRACE(phases[last].first);
            for (const auto* button : GetParam().Taps)
                Tap(button);
            if (GetParam().Name == WayName::Browser)
                JoinRoomOf("Host" + std::to_string(last));
            if (GetParam().Name == WayName::Party)
                LeadParty();
            GameServerManager::FindClient()->Peer->SilenceLimit = 3000; // of links that are yet to be opened
            for (std::size_t phase = 0; phase <= last; ++phase)
                phases[phase].second();
            mishap();
            FindWayHome();
        }
        ExpectToPlayAgain();
    }

private:
    /// Somebody makes a room, and the player taps it in the browser.
    void JoinRoomOf(const std::string& name)
    {
        const auto options = GameServerManager::GetRoomOptions({{CustomRoomProperties::GameMode, GameMode::Mayhem},
                                                                {CustomRoomProperties::RoomType, RoomType::Matchmaking},
                                                                {CustomRoomProperties::HostPlayerName, name}},
                                                               true);
        m_Host.emplace(m_Services->Web(), m_Rooms, name, options);
        Tap(name + "'s Mayhem");
    }

    /// Starts as the button does that a host gets once somebody has joined.
    void LeadParty()
    {
        if (!PartyManager::HasParty())
        {
            Tap("Tabs/Party");
            Tap("mainmenu.party.create.button");
        }
        See("mainmenu.party.waiting_for_friend");
        PartyManager::Instance()->LaunchGameStart();
    }

    std::optional<Companion> m_Host;
};

TEST_P(MishapJourney, TheLinkIsCut)
{
    InEachPhase([&] {
        m_Rooms.SetFaults({.Loss = 1});
        const auto hasNoticed = [] {
            std::this_thread::sleep_for(std::chrono::milliseconds(30)); // silence is measured in real time
            return GameServerManager::FindClient()->State() == Realtime::ClientState::Disconnected;
        };
        Until("the game to notice", hasNoticed);
        m_Rooms.SetFaults({});
    });
}

TEST_P(MishapJourney, TheApplicationIsPaused)
{
    InEachPhase([&] {
        Frame::Pause(true);
        Clock::Advance(m_Dice.OneOf(std::array{2, 40, 600}));
        Frame::Pause(false);
        Play(0.5);
    });
}

INSTANTIATE_TEST_SUITE_P(
    Ways, MishapJourney,
    testing::Values(Way{WayName::Training, {"mainmenu.training"}}, Way{WayName::QuickPlay, {"mainmenu.quick_play"}},
                    Way{WayName::Mission, {"mainmenu.missions", "global.map.stadium", "mission.start"}},
                    Way{WayName::Browser, {"mainmenu.multiplayer", "mainmenu.play.rooms"}},
                    Way{WayName::Party, {"mainmenu.multiplayer"}}),
    [](const auto& info) { return EnumName(info.param.Name); });
