#pragma once

#include "engine/scene/Component.h"

#include <glm/gtc/quaternion.hpp>
#include <map>

class SpawnPoint;

/// Tours the view points of a map with a camera of its own, and reports how long the frames took at each.
class PerfTester : public Component
{
public:
    /// Adds a view point at each.
    void SetSpawnPoints(const std::vector<Ref<SpawnPoint>>& spawnPoints);

    /// Posts the times of the last tour, once.
    void CreateReport();

    DESCRIBE_AFTER(Component, PerfTester, m_UsesAllSpawnPoints)

private:
    struct ViewPoint
    {
        /// Forgets the frames.
        void Reset();

        /// Works out the totals and averages; without frames they are 0.
        void Summarize();

        glm::vec3 Position;
        glm::quat Rotation;
        std::map<uint32_t, float> FrameTimes; ///< seconds, by the number of the frame
        float TotalTime = 0;
        int32_t TotalFrames = 0;
        float AverageTimePerFrame = 0;
        float AverageFramesPerSec = 0;
    };

    void OnStart() override;
    void OnUpdate() override;
    void OnGUI() override;

    Task Prepare();

    /// Adds a view point wherever a player may come to life: at the scene's marks, and at the places of the map's plan.
    void FindViewPoints();
    void BeginTour();

    /// Puts the camera on its way from the present point to the next.
    void Glide() const;

    static inline bool s_IsDone = false; ///< whether the testers are idle

    bool m_UsesAllSpawnPoints = false; ///< of the scene, as it begins
    Ref<SceneObject> m_Camera;
    std::vector<ViewPoint> m_ViewPoints;
    std::size_t m_CurrentPoint = 0;
    float m_Timer = 0; ///< seconds at the present point
    bool m_IsReportCreated = false;
};
