/*
 * Times frames of the whole game in a running match, without drawing, for different numbers of
 * players and with the HUD off. BusyMatch logs in, loads the map, fills a ScriptedRoom and warms
 * up in its constructor; after that, each Step tells the room's messages and runs one frame. Game
 * time comes from a held Clock that RunFrame advances, so it doesn't depend on how long a frame
 * takes. The Comparison objects set a full match against a smaller or simpler one.
 */
#include "Comparison.h"
#include "avatar/players/LocalAvatar.h"
#include "core/states/MapConfiguration.h"
#include "core/util/AngleConversion.h"
#include "engine/Engine.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/input/InputFeed.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "hud/states/HUDStateController.h"
#include "server/Services.h"
#include "tests/match/ScriptedRoom.h"

#include <fstream>
#include <thread>
#include <unistd.h>

static constexpr double FRAME = 1.0 / 60;
// This makes 20 relays a second at 60 frames.
static constexpr uint32_t FRAMES_PER_RELAY = 3;
static constexpr uint32_t FRAMES_PER_SHOT = 7; // as a rifle fires
static constexpr int WARM_FRAMES = 300;        // fill the pools
// With the 1 ms steps of Await, this is 20 seconds of game time.
static constexpr int MOST_FRAMES_TO_LOAD = 20'000;
static constexpr float CIRCLE = 3; // metres; all run round on it

static void RunFrame(double seconds = FRAME)
{
    Clock::Advance(seconds);
    Frame::Run(seconds);
}

/// The services of all runs: the game reads only once in a process where they are.
struct LastingServices
{
    ~LastingServices() { std::filesystem::remove_all(Folder); }

    // Must stay before Running, which is constructed from it.
    const std::filesystem::path Folder =
        std::filesystem::temp_directory_path() / ("skarnfell-bench-" + std::to_string(getpid()));
    Services Running{Folder};
};

/// The whole game without its drawing, in a match whose other players run and fire as the local one does.
class BusyMatch
{
public:
    BusyMatch(uint8_t players, uint8_t infected) : m_Players(players), m_Count(players + infected)
    {
        LogIn();
        const auto mode = infected > 0 ? GameMode::Scavenge : GameMode::TeamDeathmatch;
        m_Room.emplace(mode);
        GameManager::Instance()->LoadLevel("harbour", {}, true);
        Await([] { return !GameManager::Instance()->IsLoadingLevel(); });
        Match().ResetMap();
        m_Centre = Match().Map->Podium->Position();

        m_Room->WarmUp();
        // Starts with the local player. Numbers up to m_Players are players and those above are
        // infected: with 10 and 12, the infected are 11 to 22.
        for (uint8_t number = ScriptedRoom::ME; number <= m_Count; ++number)
            Admit(number);
        m_Room->Play(mode);
        // The keys stay down for the whole match; the destructor lets them go.
        InputFeed::PressKey(Key::W);
        InputFeed::PressKey(Key::Right);
        InputFeed::PressKey(Key::Space);
        for (int i = 0; i < WARM_FRAMES; ++i)
            Step();
    }

    ~BusyMatch()
    {
        InputFeed::CancelAll();
        GameManager::Dispose();
        Frame::Quit();
    }

    /// A frame, with all that the room says in it.
    void Step()
    {
        if (Time::Frame % FRAMES_PER_RELAY == 0)
            RelayMovements();
        // Adding the number spreads the shots, so the players don't all fire in one frame: player
        // 7 fires in frame 700, player 2 in frame 705. The infected are left out.
        for (uint8_t number = ScriptedRoom::ME + 1; number <= m_Players; ++number)
            if ((Time::Frame + number) % FRAMES_PER_SHOT == 0)
                m_Room->Tell(RoomMessage<&Events::OnPlayerCommand>({number, PlayerCommandType::Fire}));
        // Gives the local player a new magazine once the old one is empty, so that the firing goes
        // on.
        if (Match().MyAvatar->GetCurrentMagazine() == 0)
            m_Room->Tell(RoomMessage<&Events::OnAmmoPoolChanged>({WeaponSlotType::PrimaryWeapon, 30, 90}));
        RunFrame();
        // Otherwise what the game has sent would pile up from frame to frame.
        m_Room->Sent.clear();
    }

private:
    static MultiplayerGameState& Match() { return *MultiplayerGameState::Current(); }

    static void Await(const std::function<bool()>& condition)
    {
        for (int frame = 0; !condition(); ++frame)
        {
            if (frame == MOST_FRAMES_TO_LOAD)
                throw InvalidOperation("The game doesn't get into its match");
            RunFrame(0.001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    void LogIn()
    {
        static const LastingServices s_Services;
        Clock::Hold();
        std::ofstream(s_Services.Folder / "settings.yaml") << s_Services.Running.GameSettings();
        Resources::AddFolder("assets");
        Resources::OverrideSettings(s_Services.Folder / "settings.yaml");
        Device::Current().SetDataFolder(s_Services.Folder / "data");
        m_Engine.emplace("Match", true).IsDrawing = false;
        Scenes::Load("Start");
        Await([] { return Scenes::Find("/UIMainMenuCanvas") && !GameManager::Instance()->IsLoadingLevel(); });
    }

    void Admit(uint8_t number)
    {
        const auto team = number > m_Players ? TeamID::Infected : number % 2 ? TeamID::Alpha : TeamID::Delta;
        // Nothing here sets the loadout back, so the infected have to be admitted after the
        // players, as their higher numbers ensure.
        if (team == TeamID::Infected)
            m_Room->Loadout = {{{"infected_idd_soldier", 1, ""}},
                               PhotonWeapon::None(),
                               {{"infected_idd_soldier_attack", 1, ""}},
                               PhotonWeapon::None(),
                               PhotonKit::None()};
        m_Room->Join(number, team);
        m_Room->Spawn(number, m_Centre, team);
    }

    void RelayMovements() const
    {
        std::vector<PhotonCharacterState> states;
        for (uint8_t number = ScriptedRoom::ME + 1; number <= m_Count; ++number)
        {
            // Two radians a second on a radius of 3 m is 6 m/s; adding the number sets neighbours
            // 1 rad apart.
            const auto angle = static_cast<float>(2 * Time::Now) + static_cast<float>(number);
            // The heading is the tangent of the circle: at angle 0 a player stands at +z of the
            // centre and moves towards +x, which is 90 degrees. The remainder keeps it below 360
            // for the conversion to a byte.
            states.push_back({number, m_Centre + CIRCLE * glm::vec3(std::sin(angle), 0, std::cos(angle)),
                              AngleConversion::Angle2Byte(std::fmod(glm::degrees(angle) + 90, 360.0f)), 0,
                              PlayerStates::Grounded | PlayerStates::Walking, Match().RoomTime()});
        }
        m_Room->Tell(RoomMessage<&Events::OnSetCharacterStates>(states));
    }

    const uint8_t m_Players;
    const uint8_t m_Count; ///< with the infected
    // Declared before the room, so it is destroyed after it.
    std::optional<Engine> m_Engine;
    std::optional<ScriptedRoom> m_Room;
    glm::vec3 m_Centre;
};

template <uint8_t players, uint8_t infected = 0> static void RunMatch(benchmark::State& state)
{
    BusyMatch match(players, infected);
    for (auto _ : state)
        match.Step();
}

static void RunMatchWithoutHud(benchmark::State& state)
{
    BusyMatch match(10, 0);
    HUDStateController::Instance()->Object().SetActive(false); // its views neither step nor hear of the match
    for (auto _ : state)
        match.Step();
}

static const Comparison PLAYERS("match/10 players against 5", 2.2, RunMatch<10>, RunMatch<5>);
// Twelve more on top of ten is 2.2 times as many, so the cost may grow with the head count but no
// faster.
static const Comparison INFECTED("match/12 infected more", 2.2, RunMatch<10, 12>, RunMatch<10>);
// The HUD may add half of what a frame costs without it.
static const Comparison HUD("match/the whole HUD", 1.5, RunMatch<10>, RunMatchWithoutHud);
