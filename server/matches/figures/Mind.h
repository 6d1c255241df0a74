#pragma once

#include "server/matches/fight/PlayerActions.h"

#include <cmath>

class Arm;

/// Thinks for a player whom the room runs, survivor or infected: walks towards the nearest enemy until he is in sight
/// and reach, and attacks him. It has no powers but a person's, except that its rounds never run out.
class Mind
{
public:
    Mind(Match& match, Fighter& body);

    /// Acts for some hundredths of a second.
    void Tick(float seconds);

private:
    /// What it goes for: a player, a kit, or a fuel container.
    struct Target
    {
        glm::vec3 Position{0};
        uint8_t Player = 0;
        int32_t KitId = 0;
        int32_t ContainerId = 0;
    };

    void Plan();
    void Climb();
    std::optional<Target> ChooseTarget() const;
    std::optional<glm::vec3> ChooseGoal();
    std::optional<glm::vec3> FindRetreat() const;
    const glm::vec3& ChoosePost();
    void FollowTarget(float seconds);
    float DistanceToTarget() const;
    bool IsWithin(float shareOfRange) const;
    void Walk(float seconds);
    glm::vec3 Crowding(const glm::vec3& position) const;
    void Report(const glm::vec3& position);
    void Attack(float seconds);
    double Accuracy() const;
    void Land(int32_t hits);

    Match& m_Match;
    Fighter& m_Body;
    PlayerActions m_Actions{m_Match, m_Body};
    Arm& m_Arm;

    std::optional<Target> m_Target;
    bool m_SeesTarget = false;
    glm::vec3 m_Aim;              // where it shoots
    std::vector<glm::vec3> m_Way; // the corners still ahead, the next one last
    bool m_IsClimbing = false;    // off the ways
    float m_Side = 1;             // to which it dodges
    float m_JammingTime = 0;
    glm::vec3 m_Post{0}; // where it waits for the infected

    // In seconds on the engine's clock.
    double m_NextPlan;
    double m_NextAttack = 0;
    double m_BlowLandsAt = INFINITY;
    double m_NextPost = 0;
};
