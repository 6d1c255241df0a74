#pragma once

#include "avatar/input/GamepadManager.h"
#include "avatar/players/LocalAvatar.h"
#include "journeys/Journey.h"
#include "match/flow/MultiplayerGameState.h"

/// The three ways to play.
enum class Hands
{
    Touch,
    Gamepad,
    Mouse ///< and keys
};
ENUMERATION(Hands, Touch, Gamepad, Mouse)

/// A journey through a match. The player sees where things are, and does all else with his hands.
class MatchJourney : public Journey
{
protected:
    using Action = GamepadButtonMapping;

    /// Chooses how he plays; before the game starts.
    void PlayBy(Hands hands);

    static MultiplayerGameState& Match() { return *MultiplayerGameState::Current(); }
    static LocalAvatar& Me() { return *Match().MyAvatar; }

    /// Waits until he is alive in a round that is being played, and sees it.
    void AwaitPlay();

    /// Does a frame's part of turning towards a point; true when the view is near enough for a quick shot.
    bool TurnTo(const glm::vec3& target);

    /// Turns until the middle of the screen covers a point, which may move.
    void AimAt(const std::function<glm::vec3()>& target);
    void AimAt(const BaseAvatar& avatar, BodyPart bodyPart = BodyPart::UpperBody);

    /// Walks round whatever is in the way, until he is so many metres from a place.
    void WalkTo(const glm::vec3& place, float distance = 1);

    /// Holds the button for an action, on the screen or wherever else it is.
    void Do(Action action, double seconds = 0.1);

    /// Gives up the match by the pause menu, and waits for the main menu.
    void Quit();

private:
    /// Does a frame's part of turning by so many degrees to the right and up, and lets go.
    void Turn(glm::vec2 degrees);
    void EndTurn();

    void SetWalking(bool isWalking);
    void WalkStraightTo(const glm::vec3& place, float distance);

    Hands m_Hands = Hands::Mouse;
    std::optional<glm::vec2> m_LookFinger;
};
