#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

#include <map>

class Camera;

/// A panel that takes snapshots of frames: what each showed, how fast the game ran, and how much was in it.
class PerformanceTracker : public Component
{
public:
    /// Takes a snapshot at the end of the frame.
    Task CaptureFrame();

    DESCRIBE_AFTER(Component, PerformanceTracker)

private:
    /// The renderers are those in the view of a camera.
    struct PerfStats
    {
        Asset<Texture> ScreenShot; ///< none without a display
        std::string FPS;
        int32_t ActiveGameObjects = 0;
        int32_t TotalRenderers = 0;
        int32_t StaticBatchedRenderers = 0;
        int32_t MeshRenderers = 0;
        int32_t SkinnedMeshRenderers = 0;
        int32_t BillboardRenderers = 0;
        int32_t TrailRenderers = 0;
        int32_t SpriteRenderers = 0;
    };

    void OnGUI() override;

    static void Count(const SceneObject& object, const std::vector<Ref<Camera>>& cameras, PerfStats& stats);
    void DrawRow(uint32_t frame);
    static void Draw(const PerfStats& stats);

    std::map<uint32_t, PerfStats> m_PerfStatHistory; ///< by the number of the frame
    uint32_t m_SelectedKey = 0;                      ///< the one that is open; 0 for none
    bool m_IsMaximized = false;
};
