#pragma once

#include "engine/scene/Component.h"

class Animator;
class Image;
class Label;
class XPCounter;

/// Brings what the last match has earned into the main menu: shows each gain as a badge, then counts it in. It begins
/// when the player sees the top bar.
class PostGameUIItem : public Component
{
public:
    /// Begins with the gains that are waiting, unless it is still busy with them.
    void PostGameCheck();

    DESCRIBE_AFTER(Component, PostGameUIItem, m_XPCounter, m_MedalText, m_LeagueText, m_LeagueIcon, m_ExperienceGroup,
                   m_ExperienceGainText, m_MedalGroup, m_MedalGainText, m_CrateGroup, m_CratePicture, m_LeagueUpDisplay,
                   m_PostGameAnimator)

private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;

    /// Whether nothing lies over the bar into which it counts.
    bool IsTopBarSeen() const;

    /// Stops. What isn't counted in yet waits for the next check.
    void Interrupt();

    /// Forgets what isn't counted in yet: a login brings a profile that has it, or another player's.
    void DropGains();

    /// Runs one of the tasks below, and is busy for as long.
    Task Play(Task gain);

    Task StartCountdownExperience();
    Task StartCountdownMedals();
    Task StartCountdownToCrate();

    void ShowNewLeague(const std::string& league, bool isRise) const;

    Ref<XPCounter> m_XPCounter;
    Ref<Label> m_MedalText; ///< this one and the league are those of the top bar
    Ref<Label> m_LeagueText;
    Ref<Image> m_LeagueIcon;
    Ref<SceneObject> m_ExperienceGroup;
    Ref<Label> m_ExperienceGainText;
    Ref<SceneObject> m_MedalGroup;
    Ref<Label> m_MedalGainText;
    Ref<SceneObject> m_CrateGroup;
    Ref<Image> m_CratePicture;
    Ref<Animator> m_LeagueUpDisplay;
    Ref<Animator> m_PostGameAnimator;

    int m_PlayGainAnimation = 0; ///< how many gains are on their way
};
