#include "journeys/Journey.h"

#include "core/flow/PhotonKeepAliveWorker.h"
#include "engine/http/Http.h"
#include "engine/realtime/Ping.h"
#include "server/matches/ground/MapGround.h"

#include <set>
#include <spawn.h>
#include <sys/wait.h>

using namespace std::chrono_literals;

static const std::filesystem::path PICTURES = "build/pictures";
static constexpr double LOADING_FRAME = 0.001; // seconds; files are read and maps surveyed in real time
static constexpr auto SERVICE_WAIT = 200ms;    // in a frame, for a service that is late
static constexpr float AT_REST = 0.5f;         // pixels in a frame

void Journey::Begin(const std::string& settings)
{
    Start(settings, true);
    m_Engine->IsDrawing = false;
    if (!ReachesMenu())
        SeeMenu(); // on a machine so busy that real time has run out
    Play(1);
    if (m_KeepsGivenName && ScreenReader::Shows("window.choose_name.title"))
    {
        Tap("global.ok");
        Play(0.3);
    }
}

void Journey::Restart()
{
    ASSERT_TRUE(IsFirstRun()) << "A journey restarts only once.";
    Frame::Quit();
    m_Services.reset();

    const auto& journey = *testing::UnitTest::GetInstance()->current_test_info();
    auto program = std::filesystem::read_symlink("/proc/self/exe").string();
    auto filter = Format("--gtest_filter={0}.{1}", journey.test_suite_name(), journey.name());
    const std::array<char*, 3> arguments{program.data(), filter.data(), nullptr};
    setenv(HOME_VARIABLE, m_Home.c_str(), 1);

    pid_t secondRun = 0;
    int status = 0;
    ASSERT_EQ(posix_spawn(&secondRun, program.c_str(), nullptr, nullptr, arguments.data(), environ), 0);
    ASSERT_EQ(waitpid(secondRun, &status, 0), secondRun);
    EXPECT_EQ(status, 0) << "The run after the restart has failed.";
}

/// Lets the room service take a turn, which ends with the answers to pings. If the game's clock ran on without it, the
/// player's patience would run out, or the game's. (The one with a faulty network, in a RoughJourney, may fall behind.)
static void AwaitTurn(const RoomService& rooms)
{
    const auto& server = rooms.Regions().front().Server;
    Realtime::Ping turn(server.substr(0, server.find(':')), rooms.EchoPort());
    const auto end = std::chrono::steady_clock::now() + SERVICE_WAIT;
    do
        std::this_thread::sleep_for(2ms);
    while (!turn.IsDone() && std::chrono::steady_clock::now() < end);
}

double Journey::Step()
{
    const auto game = GameManager::Instance();
    const double seconds =
        (game && game->IsLoadingLevel()) || MapGround::IsSurveying() ? LOADING_FRAME : m_FrameSeconds;
    AwaitTurn(m_Services->Rooms());
    Http::DeliverResults(SERVICE_WAIT);
    RunFrames(1, seconds);
    return seconds;
}

void Journey::Play(double seconds)
{
    while (seconds > 1e-6)
        seconds -= Step();
}

void Journey::Until(const std::string& what, const std::function<bool()>& condition, double seconds)
{
    for (; !condition(); seconds -= Step())
        if (seconds <= 0)
        {
            SavePicture("stuck");
            throw std::runtime_error("Waited in vain for " + what + ". The screen reads " +
                                     testing::PrintToString(ScreenReader::Texts()));
        }
}

void Journey::See(const std::string& what, double seconds)
{
    Until(
        "'" + what + "'", [&] { return ScreenReader::Shows(what); }, seconds);
}

void Journey::SeeNo(const std::string& what, double seconds)
{
    Until(
        "'" + what + "' to go", [&] { return !ScreenReader::Shows(what); }, seconds);
}

void Journey::SeeMenu()
{
    Until("the main menu", ShowsMenu);
}

glm::vec2 Journey::PlaceOf(const std::string& what)
{
    std::optional<glm::vec2> place;
    Until("'" + what + "' to be touched", [&] {
        const auto last = std::exchange(place, ScreenReader::PlaceToTouch(what));
        return last && place && glm::distance(*last, *place) < AT_REST;
    });
    return *place;
}

void Journey::Tap(const std::string& what)
{
    Hold(what, 0);
}

void Journey::Hold(const std::string& what, double seconds)
{
    InputFeed::PressFinger(PlaceOf(what));
    Play(std::max(seconds, m_FrameSeconds));
    InputFeed::ReleaseFinger();
    Step();
}

void Journey::Swipe(glm::vec2 from, glm::vec2 to, double seconds)
{
    InputFeed::PressFinger(from);
    for (double passed = Step(); passed < seconds; passed += Step())
        InputFeed::DragFinger(glm::mix(from, to, static_cast<float>(passed / seconds)));
    InputFeed::DragFinger(to);
    Step();
    InputFeed::ReleaseFinger();
    Step();
}

void Journey::Hold(Key key, double seconds)
{
    InputFeed::PressKey(key);
    Play(std::max(seconds, m_FrameSeconds));
    InputFeed::ReleaseKey(key);
    Step();
}

void Journey::Type(const std::string& text)
{
    InputFeed::Type(text);
    Step();
}

void Journey::SavePicture(const std::string& name)
{
    const PhotonKeepAliveWorker keepAlive; // on a busy machine, the first picture of a map takes seconds
    m_Engine->IsDrawing = true;
    RunFrames(2, LOADING_FRAME); // the first may still lack glyphs
    m_Engine->IsDrawing = false;

    const std::string suite = testing::UnitTest::GetInstance()->current_test_info()->test_suite_name();
    const auto folder = PICTURES / std::filesystem::path(suite).filename();
    std::filesystem::create_directories(folder);
    m_Engine->TakePicture().Write(folder / (name + ".jpg"));
}

void Journey::Photograph(const std::string& name)
{
    SavePicture(name);
    for (const auto& fault : ScreenReader::Faults())
        ADD_FAILURE() << "In the picture '" << name << "', " << fault;
}

void Journey::TearDown()
{
    std::set<std::string> errors;
    for (const auto& [text, trace, type] : m_Log)
        if (type != LogType::Log && type != LogType::Warning)
            errors.insert(text);
    for (const auto& tolerated : m_Tolerated)
        std::erase_if(errors, [&](const auto& error) { return error.find(tolerated) != error.npos; });
    for (const auto& error : errors)
        ADD_FAILURE() << "The log has the error: " << error;
}
