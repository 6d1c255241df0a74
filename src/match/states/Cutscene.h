#pragma once

#include "engine/scene/SceneObject.h"

class BaseAvatar;
class EventAudio;
class MultiplayerGameState;

/// The scene that ends a match: the best players on the podium, or in Scavenge the team at the generator. Figures take
/// the place of the avatars.
class Cutscene
{
public:
    Cutscene(MultiplayerGameState& match, const EventAudio& audio) : m_GameState(match), m_EventAudio(audio) {}

    /// Sets the scene up and points the camera at it.
    void Stage() const;

private:
    void DoScavengeCutscene() const;
    void DoMultiplayerCutscene() const;

    /// What the camera circles.
    Ref<SceneObject> FindCentre() const;

    /// The avatar of the player with an account; empty when he has left.
    Ref<BaseAvatar> FindAvatar(const std::string& playerId) const;

    /// Puts a figure that looks like an avatar on a place, in a pose.
    static Ref<SceneObject> CreateAvatar(const BaseAvatar& avatar, const Transform& place, int pose);

    MultiplayerGameState& m_GameState;
    const EventAudio& m_EventAudio;
};
