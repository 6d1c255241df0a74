/*
 * Plays whole matches through the game's own menus and controls, and measures what they leave
 * behind and how the others move. Enter taps its way into a match, Fight plays one frame of it,
 * and PlayThrough repeats that to the end and goes home again. The first test compares what
 * Holdings counts after the first round of matches and after the last. The second follows the
 * other avatars' steps from frame to frame while the network loses and delays messages.
 */
#include "avatar/body/CharacterLimb.h"
#include "core/states/MapConfiguration.h"
#include "journeys/RoughJourney.h"
#include "server/matches/ground/MapGround.h"
#include "server/web/Catalogue.h"
#include "ui/events/UIEventManager.h"

#include <malloc.h>

/// A match of the round, and the taps that lead into it.
struct Outing
{
    GameMode Mode;
    const char* Map;
    std::vector<const char*> Taps;
};

// The network test takes its match by index 6, the last one here, so a change of the order changes
// that test.
static const Outing ROUND[] = {
    {GameMode::Training, "training_ground", {"mainmenu.training"}},
    {GameMode::Scavenge, "stadium", {"mainmenu.missions", "global.map.stadium", "mission.start"}},
    {GameMode::Scavenge, "refinery", {"mainmenu.multiplayer", "global.gamemode.scavenge"}},
    {GameMode::Elimination, "stadium", {"mainmenu.multiplayer", "global.gamemode.elimination"}},
    {GameMode::Mayhem, "refinery", {"mainmenu.multiplayer", "global.gamemode.mayhem"}},
    {GameMode::Infected, "harbour", {"mainmenu.multiplayer", "global.gamemode.infection"}},
    {GameMode::TeamDeathmatch, "harbour", {"mainmenu.multiplayer", "global.gamemode.team_deathmatch"}}};

static constexpr int ROUNDS = 3;
static constexpr int MATCH_SECONDS = 40;
static constexpr double MEGABYTE = 1 << 20;
static constexpr double MOST_MEGABYTES = 450; // of the process, which also holds the services

static std::size_t CountListeners(const EventListeners& event)
{
    // An event without a list has no listeners. Those that are in the list but no longer alive
    // don't count.
    return event.m_Listeners ? std::ranges::count_if(*event.m_Listeners, &EventListeners::Listener::IsAlive) : 0;
}

/// What the game holds.
struct Holdings
{
    static Holdings Now()
    {
        Holdings now;
        for (const auto& root : Scenes::Roots())
            now.Components += root->GetAllBelow<Component>(Which::All).size();
        // Large blocks are mapped apart from the heap and are missing in uordblks, so hblkhd is
        // added.
        const auto heap = mallinfo2();
        now.HeapMegabytes = static_cast<double>(heap.uordblks + heap.hblkhd) / MEGABYTE;
        double pages = 0;
        // The first number is the whole address space and the second the resident part, both in
        // pages; reading twice into one variable keeps the second.
        std::ifstream("/proc/self/statm") >> pages >> pages;
        now.ResidentMegabytes = pages * getpagesize() / MEGABYTE;
#define EVENT(Raise, Handler, Record) now.Listeners += CountListeners(UIEventManager::Raise);
        UI_EVENTS(EVENT)
#undef EVENT
        return now;
    }

    std::size_t Components = 0;
    std::size_t Listeners = 0; ///< to the events of matches
    double HeapMegabytes = 0;
    double ResidentMegabytes = 0;
};

/// An evening of play. Its findings are the lines that begin with "=>".
class SoakJourney : public RoughJourney
{
protected:
    // The const is cast away to shorten the matches in the services' own catalogue: each mode
    // listed gets one round of 40 seconds.
    SoakJourney() : m_Catalogue(const_cast<GameCatalogue&>(m_Services->Web().Catalogue()))
    {
        auto& all = m_Catalogue.GameServerSettings;
        all.MatchmakingCountdownSec = 1;
        for (Models::GameModeSettings* mode : std::initializer_list<Models::GameModeSettings*>{
                 all.ScavengeSettings.get(), all.EliminationSettings.get(), all.MayhemSettings.get(),
                 all.TeamDeathmatchSettings.get(), all.InfectedSettings.get()})
        {
            mode->Rounds = 1;
            mode->RoundTimeLimitSec = MATCH_SECONDS;
        }
        PlayBy(Hands::Mouse);
    }

    template <class... Values> static void Tell(std::string_view finding, const Values&... values)
    {
        std::cout << "=> " << Format(finding, values...) << std::endl;
    }

    void Enter(const Outing& outing)
    {
        // The comparison serves as the count: the outing's map gets a list of one mode and the
        // others an empty list. Every map is written anew, so nothing is left of the outing
        // before.
        for (const auto& map : m_Catalogue.Maps) // leaves the room no choice
            map->SupportedGameModes.assign(map->Id == outing.Map, EnumName(outing.Mode));
        for (const auto* button : outing.Taps)
            Tap(button);
        Play(0.5);
        if (HasPopup()) // his crate slots are full
            Tap("global.continue");
        AwaitPlay();
        EXPECT_EQ(Match().Map->Id, outing.Map);
    }

    /// Does a frame's part of going for the nearest enemy, and of coming back from the dead.
    void Fight()
    {
        if (const auto respawn = ScreenReader::PlaceToTouch("hud.respawn"))
            return Swipe(*respawn, *respawn, 0);
        const auto wayTo = [](const auto& avatar) { return distance(Me().Head->Position(), avatar->Head->Position()); };
        Ref<BaseAvatar> enemy;
        for (const auto& [number, each] : Match().Avatars)
            if (!each->IsMe && !each->IsDead && (Me().Team() == TeamID::None || each->Team() != Me().Team()) &&
                (!enemy || wayTo(each) < wayTo(enemy)))
                enemy = each;
        if (!enemy || Me().IsDead)
            return;

        const auto& ground = MapGround::Of(Match().Map->Id).get();
        const auto chest = enemy->GetLimb(BodyPart::UpperBody)->Object().Position();
        const auto way = ground.Ways().FindPath(Me().Feet->Position(), enemy->Feet->Position()).Corners;
        // A path of fewer than two corners counts as sight, so way[1] is there whenever it's read.
        const bool isSeen = ground.IsInSight(Me().Head->Position(), chest) || way.size() < 2;
        // A corner lies on the ground, so the offset from feet to head is added to keep the aim
        // level: with the head 1.7 m up, a corner at 0 is aimed at as 1.7. He walks only when the
        // aim is there, and fires only when isSeen holds too.
        const bool isAimed = TurnTo(isSeen ? chest : way[1] + Me().Head->Position() - Me().Feet->Position());
        (isAimed && isSeen ? InputFeed::PressKey : InputFeed::ReleaseKey)(Key::MouseLeft);
        (isAimed ? InputFeed::PressKey : InputFeed::ReleaseKey)(Key::W);
    }

    /// Plays a match to its end, draws a frame of it now and then, and gives the most memory that it took.
    double PlayThrough(const Outing& outing)
    {
        constexpr int FRAMES_PER_PICTURE = 100;
        Enter(outing);
        double megabytes = 0;
        // Training is left after 10 seconds. The other matches have to finish by themselves.
        const double end = Clock::Seconds() + (outing.Mode == GameMode::Training ? MATCH_SECONDS / 4.0 : INFINITY);
        int frames = 0;
        const auto isOver = [&] {
            // Memory is measured only in the frames that are drawn, the first and then each
            // hundredth after it; in the others the 0 leaves the maximum as it is.
            m_Engine->IsDrawing = frames++ % FRAMES_PER_PICTURE == 0;
            megabytes = std::max(megabytes, m_Engine->IsDrawing ? Holdings::Now().ResidentMegabytes : 0);
            return Fight(), Match().IsFinishedMatchState() || Clock::Seconds() > end;
        };
        Until("the end of the match", isOver, 5 * MATCH_SECONDS);
        m_Engine->IsDrawing = false;
        FindWayHome();
        return megabytes;
    }

    GameCatalogue& m_Catalogue;
};

TEST_F(SoakJourney, MatchesLeaveNothingBehind)
{
    Begin();
    std::vector<Holdings> after;
    for (int round = 1; round <= ROUNDS; ++round)
    {
        double most = 0;
        for (const auto& outing : ROUND)
            most = std::max(most, PlayThrough(outing));
        Play(10); // the gains are counted in
        FindWayHome();
        // The log grows with play and would pass for a leak. Erasing keeps the vector's capacity,
        // so it's shrunk before the heap is measured.
        std::erase_if(m_Log, [](auto& line) { return line.Type == LogType::Log || line.Type == LogType::Warning; });
        m_Log.shrink_to_fit();

        const auto& now = after.emplace_back(Holdings::Now());
        Tell(
            "After {0} matches: {1} components, {2} listeners, {3:0.0} MB of heap, {4:0} MB resident; {5:0} in a match",
            round * std::size(ROUND), now.Components, now.Listeners, now.HeapMegabytes, now.ResidentMegabytes, most);
        EXPECT_LE(most, MOST_MEGABYTES);
    }
    constexpr double SLACK = 1.05; // pools grow to the busiest moment so far
    // The first round is the measure, not the start of the game: 1000 components after it allow
    // 1050 after the last.
    EXPECT_LE(after.back().Components, SLACK * after.front().Components);
    EXPECT_LE(after.back().Listeners, SLACK * after.front().Listeners);
    EXPECT_LE(after.back().HeapMegabytes, SLACK * after.front().HeapMegabytes);
}

TEST_F(SoakJourney, OthersMoveSmoothlyOverABadNetwork)
{
    constexpr float JUMP = 0.5f; // metres in a frame: 30 a second
    constexpr float RUN = 0.03f; // metres in a frame
    m_FrameSeconds = 1.0 / 60;
    Begin();
    m_Rooms.SetFaults({.Loss = 0.05, .Delay = 0.075}); // 150 ms there and back

    // The network's delay is real, so the game's time has to be.
    Frame::Add(FrameStep::Input, [start = std::chrono::steady_clock::now(), then = Clock::Seconds()] {
        // Sleeps until as much real time has passed as game time: 2 seconds into the game but 1.5
        // on the clock means a wait of 0.5. A late frame doesn't wait at all.
        std::this_thread::sleep_until(start + std::chrono::duration<double>(Clock::Seconds() - then));
    });
    Enter(ROUND[6]);

    struct Track
    {
        glm::vec3 Place;
        float Step = 0;
    };
    std::map<uint8_t, Track> tracks;
    int steps = 0, jumps = 0, halts = 0;
    const auto watch = [&] {
        for (const auto& [number, other] : Match().Avatars)
        {
            // The track is taken out, and put back only if the avatar can be watched. One that
            // can't be for a frame thus starts afresh, and its return elsewhere is no jump.
            const auto last = tracks.extract(number);
            if (other->IsMe || !other->CanBeWatched())
                continue;
            const auto place = other->Feet->Position();
            const float step = last ? distance(place, last.mapped().Place) : 0;
            tracks[number] = {place, step};
            steps += step > 0;
            jumps += step > JUMP;
            // Only a stop from a run counts: from more than 1.8 metres a second to nothing in one
            // frame.
            halts += last && last.mapped().Step > RUN && step == 0;
        }
        return Fight(), !Match().IsMatchInProgress;
    };
    Until("the end of the match", watch, 5 * MATCH_SECONDS);

    const auto score = Match().Scoreboard->ScoreboardPlayerDatas->At(Me().PhotonNumber());
    Tell("Of {0} steps of the others, {1} were jumps and {2} ended in a dead stop; the player killed {3}, died {4}",
         steps, jumps, halts, score.Kills, score.Deaths);
    // 12345 steps allow 122 faults. Below 100 steps the limit is 0, so the test can't pass if the
    // others hardly moved.
    EXPECT_LT(jumps + halts, steps / 100);
    EXPECT_GT(score.Kills, 0);
    FindWayHome();
}
