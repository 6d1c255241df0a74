#pragma once

#include "journeys/Companion.h"
#include "journeys/MatchJourney.h"

class MapGround;

/// A journey by mouse and keys through a match against a real room and its figures. All waits of the room are short,
/// and nobody is hurt before he has fired in his life, so that things happen in the order of the journey.
class FightJourney : public MatchJourney
{
protected:
    FightJourney();

    /// Starts the game of a player who has a kit, and a rifle of a higher level than anybody else's.
    void BeginWith(const std::string& kit);

    /// Waits for the round, and sees its clock run.
    void AwaitRound();

    /// A second person comes into the match, unless he is there.
    void AwaitOther();
    BaseAvatar& Other() const { return *Match().FindAvatar(m_Other->Number); }

    /// What the latest scoreboard says of the player.
    static ScoreboardPlayerData MyScore();

    /// The place so many metres in front of the player, on the ground.
    static glm::vec3 Ahead(float metres);

    /// Runs on until he is so many metres from a place, whatever happens around him; false if he falls on the way.
    bool RunTo(const glm::vec3& place, float distance);

    /// Goes for the nearest of the infected who come in waves, or else of his rivals, until he has killed one.
    void Hunt(bool wantsMonsters);

    /// Does a frame's part of shooting the infected who have come near; false when there are none.
    bool ShootInfected();

    /// Throws or places his kit, and gives it once the room has armed it.
    Ref<BaseDeployable> UseKit();

    /// Opens the scoreboard, and finds his name and his points on it.
    void ReadScoreboard();

    /// Comes back from the dead by the button.
    void Respawn();

    /// Sees the end of the match and its summary, which he leaves for the menu. Gives what the match has brought him.
    PlayerMatchScoreData SeeResult(const std::string& heading = "hud.game_summary.match_finished");

    /// Pictures are named after it.
    std::string m_Title;
    std::optional<Companion> m_Other;

private:
    static const MapGround& Ground();
    Ref<BaseAvatar> FindPrey(bool wantsMonsters) const;

    /// Where to hit an enemy who is near and in sight.
    static std::optional<glm::vec3> TargetOn(const BaseAvatar& prey, BodyPart part);

    /// Does a frame's part of running towards a place.
    void HeadFor(const glm::vec3& place);

    glm::vec3 m_LastPlace{0};
    int m_FramesStuck = 0;
    int m_Sidesteps = 0;
};
