#include "journeys/MatchJourney.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/camera/GameCamera.h"
#include "core/states/MapConfiguration.h"
#include "core/util/Spatial.h"
#include "engine/render/Screen.h"
#include "engine/world/Camera.h"
#include "server/matches/ground/MapGround.h"

/// Where an action is, for each kind of hands.
struct Buttons
{
    const char* OnScreen;
    Key OnGamepad;
    Key OnDesk;
};

static const std::map<GamepadButtonMapping, Buttons> BUTTONS{
    {GamepadButtonMapping::Shoot, {"Shoot", Key::JoystickButton5, Key::MouseLeft}},
    {GamepadButtonMapping::Reload, {"Reload", Key::JoystickButton0, Key::R}},
    {GamepadButtonMapping::Kit, {"Kit", Key::JoystickButton4, Key::F}},
    {GamepadButtonMapping::SwitchWeapon, {"Switch", Key::JoystickButton2, Key::Q}},
    {GamepadButtonMapping::ToggleMelee, {"Melee", Key::JoystickButton1, Key::V}},
    {GamepadButtonMapping::ScopeToggle, {"Scope/View/Button", Key::JoystickButton11, Key::MouseRight}},
    {GamepadButtonMapping::Use, {"UseButton/View/Button", Key::JoystickButton9, Key::E}},
    {GamepadButtonMapping::Pause, {"Pause", Key::JoystickButton7, Key::Escape}},
    {GamepadButtonMapping::Scoreboard, {"ScoreboardButton/View/Button", Key::JoystickButton12, Key::Tab}}};

static constexpr int LOOK_FINGER = 1;
static constexpr int WALK_FINGER = 2;

// In shares of the screen, away from all buttons.
static const glm::vec2 LOOK_START{0.62f, 0.62f};
static const glm::vec2 LOOK_REACH{0.1f, 0.15f};
static const glm::vec2 WALK_START{0.2f, 0.3f};
static const glm::vec2 WALK_PUSH{0, 0.2f};

static constexpr float ON_TARGET = 0.4f;       // degrees
static constexpr float ON_COURSE = 5;          // degrees
static constexpr float PIXELS_PER_DEGREE = 2;  // less than it takes, so that he doesn't overshoot
static constexpr float FULL_STICK = 12;        // degrees
static constexpr float AT_CORNER = 0.5f;       // metres
static constexpr double LONGER_THAN_TAP = 0.5; // seconds

void MatchJourney::PlayBy(Hands hands)
{
    m_Hands = hands;
    Input::IsBarePhone = hands != Hands::Mouse;
    if (hands == Hands::Gamepad)
        InputFeed::SetGamepads({"Gamepad"});
}

void MatchJourney::AwaitPlay()
{
    Until("the round", [] {
        const auto match = MultiplayerGameState::Current();
        return match && match->IsMatchInProgress && match->IsPlayingPlayerState() &&
               !ScreenFaderUIViewController::Instance()->IsShown();
    });
    Play(0.5);
}

static const Transform& Eye()
{
    return GameCamera::Instance()->Camera()->Object();
}

/// By how many degrees a point lies to the right of the view, and above it.
static glm::vec2 WayTo(const glm::vec3& point)
{
    const auto anglesOf = [](const glm::vec3& way) {
        return glm::degrees(glm::vec2(std::atan2(way.x, way.z), std::asin(glm::normalize(way).y)));
    };
    const auto way = anglesOf(point - Eye().Position()) - anglesOf(Eye().Forward());
    return {std::remainder(way.x, 360.0f), way.y};
}

void MatchJourney::Turn(glm::vec2 degrees)
{
    if (m_Hands == Hands::Mouse)
        return InputFeed::MoveMouseBy(5 * PIXELS_PER_DEGREE * degrees);
    if (m_Hands == Hands::Gamepad)
    {
        const auto stick = glm::sign(degrees) * glm::sqrt(glm::min(glm::abs(degrees) / FULL_STICK, 1.0f));
        InputFeed::MoveAxis("LookHorizontal", stick.x);
        return InputFeed::MoveAxis("LookVertical", stick.y);
    }

    const auto start = LOOK_START * Screen::Size;
    const auto reach = LOOK_REACH * Screen::Size;
    if (m_LookFinger && glm::any(glm::greaterThan(glm::abs(*m_LookFinger - start), reach)))
        return EndTurn();
    if (!m_LookFinger)
        return InputFeed::PressFinger(m_LookFinger.emplace(start), LOOK_FINGER);
    *m_LookFinger += glm::clamp(PIXELS_PER_DEGREE * degrees, -reach / 3.0f, reach / 3.0f);
    InputFeed::DragFinger(*m_LookFinger, LOOK_FINGER);
}

void MatchJourney::EndTurn()
{
    InputFeed::MoveAxis("LookHorizontal", 0);
    InputFeed::MoveAxis("LookVertical", 0);
    if (std::exchange(m_LookFinger, {}))
        InputFeed::ReleaseFinger(LOOK_FINGER);
}

bool MatchJourney::TurnTo(const glm::vec3& target)
{
    const auto way = WayTo(target);
    Turn(way);
    return glm::length(way) < ON_COURSE;
}

void MatchJourney::AimAt(const std::function<glm::vec3()>& target)
{
    Until("the aim", [&] {
        const auto way = WayTo(target());
        Turn(way);
        return glm::length(way) < ON_TARGET;
    });
    if (m_LookFinger)
        Play(LONGER_THAN_TAP);
    EndTurn();
    Play(0.1);
}

void MatchJourney::AimAt(const BaseAvatar& avatar, BodyPart bodyPart)
{
    AimAt([&] { return avatar.GetLimb(bodyPart)->Object().Position(); });
}

void MatchJourney::SetWalking(bool isWalking)
{
    if (m_Hands == Hands::Mouse)
        return isWalking ? InputFeed::PressKey(Key::W) : InputFeed::ReleaseKey(Key::W);
    if (m_Hands == Hands::Gamepad)
        return InputFeed::MoveAxis("Vertical", isWalking);
    if (!isWalking)
        return InputFeed::ReleaseFinger(WALK_FINGER);
    InputFeed::PressFinger(WALK_START * Screen::Size, WALK_FINGER);
    Play(LONGER_THAN_TAP);
    InputFeed::DragFinger((WALK_START + WALK_PUSH) * Screen::Size, WALK_FINGER);
}

void MatchJourney::WalkStraightTo(const glm::vec3& place, float distance)
{
    const auto way = [&] { return Spatial::Flat(place - Me().Feet->Position()); };
    if (glm::length(way()) < distance)
        return;
    const auto steer = [&] {
        const float degrees = WayTo(Eye().Position() + way()).x;
        Turn({degrees, 0});
        return std::abs(degrees) < ON_COURSE;
    };
    Until("the course", steer);
    EndTurn();
    SetWalking(true);
    Until("the end of the walk", [&] { return steer(), glm::length(way()) < distance; });
    SetWalking(false);
    EndTurn();
    Play(LONGER_THAN_TAP);
}

void MatchJourney::WalkTo(const glm::vec3& place, float distance)
{
    const auto corners = MapGround::Of(Match().Map->Id).get().Ways().FindPath(Me().Feet->Position(), place).Corners;
    for (std::size_t i = 1; i + 1 < corners.size(); ++i)
        WalkStraightTo(corners[i], AT_CORNER);
    WalkStraightTo(place, distance);
}

void MatchJourney::Do(Action action, double seconds)
{
    const auto& [onScreen, onGamepad, onDesk] = BUTTONS.at(action);
    if (m_Hands == Hands::Touch)
        Hold(onScreen, seconds);
    else
        Hold(m_Hands == Hands::Gamepad ? onGamepad : onDesk, seconds);
}

void MatchJourney::Quit()
{
    Do(Action::Pause);
    const bool isAsked = !GameManager::IsTraining();
    Tap("Quit");
    if (isAsked)
        Tap("Buttons/Ok");
    SeeMenu();
}
