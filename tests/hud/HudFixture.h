#pragma once

#include "combat/props/PropManager.h"
#include "engine/render/Screen.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"
#include "engine/world/Camera.h"
#include "journeys/ScreenReader.h"
#include "match/ScriptedMatch.h"

/// Looks at the HUD of a scripted match.
class HudFixture : public ScriptedMatch
{
protected:
    /// An object of the HUD, by its path.
    static Ref<SceneObject> Part(const std::string& path)
    {
        return HUDStateController::Instance()->Object().Find(path);
    }

    static bool IsShown(const std::string& path) { return Part(path)->IsActiveInHierarchy(); }
    static std::string TextOf(const std::string& path) { return Part(path)->Get<Label>()->Text(); }

    /// The components of a kind that are shown in a part of the HUD.
    template <class T> static std::vector<Ref<T>> ShownIn(const std::string& path)
    {
        return Part(path)->GetAllBelow<T>();
    }

    /// The place that lies so far to the right of the camera, above it and ahead.
    static glm::vec3 Seen(const glm::vec3& way) { return Camera::Main()->Object().PointToWorld(way); }

    /// Lets a player come to life so far to the right of the local one and ahead.
    void SpawnAt(uint8_t number, glm::vec2 way, TeamID team = TeamID::None)
    {
        m_Room->Spawn(number, Avatar(ME).Object().PointToWorld({way.x, 0, way.y}), team);
        Play(0.3);
    }

    /// The room sets up a prop there.
    template <class T> Ref<T> AddProp(int32_t id, const char* kind, glm::vec2 way) const
    {
        const auto place = Avatar(ME).Object().PointToWorld({way.x, 0, way.y});
        m_Room->Tell(RoomMessage<&Events::OnPropsEmitted>(0, {{id, kind, place, {}}}));
        return Match().PropManager().TryGetProp<T>(id);
    }

    /// A player finds a pickup and takes it.
    void Collect(uint8_t number, int32_t id, const char* kind) const
    {
        m_Room->Tell(RoomMessage<&Events::OnPickupsEmitted>({{id, kind, Seen({0, -1, 20})}}));
        m_Room->Tell(RoomMessage<&Events::OnPickupTriggered>(number, id));
        m_Room->Tell(RoomMessage<&Events::OnPickupsRemoved>({id}));
    }
};
