/*
 * Records snapshots of single frames and lists them in a panel. The Capture button starts
 * CaptureFrame, which waits for the end of the frame, stores the picture and frame rate, and lets
 * Count walk the scene from its roots. OnGUI then draws a row for each snapshot in the history,
 * with the details of the selected one. The history is a map keyed by frame number, and nothing
 * here removes entries from it.
 */
#include "diagnostics/performance/PerformanceTracker.h"

#include "core/settings/PerformanceManager.h"
#include "engine/gui/Gui.h"
#include "engine/render/Display.h"
#include "engine/render/world/Culling.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"
#include "engine/world/Flare.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/Scenery.h"
#include "engine/world/TrailRenderer.h"
#include "engine/world/WorldText.h"

static constexpr float PICTURE_WIDTH = 200;

/// Whether something of it lies in the view of a running camera.
static bool IsVisible(const Visual& visual, const std::vector<Ref<Camera>>& cameras)
{
    const auto sees = [&](const Ref<Camera>& camera) {
        // The camera's mask has a bit for each layer: layer 5 is seen if bit 5 is set. The & 31
        // keeps the shift within 32 bits.
        if (!camera->IsRunning() || (camera->CullingMask >> (visual.Object().Layer & 31) & 1) == 0)
            return false;
        // The visual is added to a trial drawing made from this camera's view, and what ends up in
        // that drawing decides the answer.
        WorldDrawing drawing{glm::mat4_cast(camera->Object().Rotation()), camera->HalfView(), camera->Near};
        drawing.Eye[3] = {camera->Object().Position(), 1};
        visual.AddTo(drawing);
        return ShowsAnything(drawing);
    };
    // A visual that isn't running is ruled out before any camera is tried, and the search ends at
    // the first camera that sees it.
    return visual.IsRunning() && std::ranges::any_of(cameras, sees);
}

Task PerformanceTracker::CaptureFrame()
{
    co_await EndOfFrame();
    // A second capture in the same frame replaces the first, with all counts back at 0, so they
    // don't add up twice. The reference stays valid, as a map doesn't move its entries.
    auto& stats = m_PerfStatHistory[Time::Frame] = {.FPS = PerformanceManager::Instance()->FpsString()};
    // Without pixels the picture stays null, which Draw checks for.
    if (auto picture = Display::Capture(); !picture.Pixels.empty())
        stats.ScreenShot = std::make_shared<const Texture>(std::move(picture));
    const auto cameras = Scenes::FindAll<Camera>();
    for (const auto& root : Scenes::Roots())
        Count(*root, cameras, stats);
}

void PerformanceTracker::Count(const SceneObject& object, const std::vector<Ref<Camera>>& cameras, PerfStats& stats)
{
    // An inactive object ends its branch: neither it nor anything below it is counted.
    if (!object.IsActiveInHierarchy())
        return;
    ++stats.ActiveGameObjects;
    for (const auto& child : object.Children())
        Count(*child, cameras, stats);
    for (const auto& visual : object.GetAll<Visual>())
    {
        if (!IsVisible(*visual, cameras))
            continue;
        // A model with bones is a figure, one without is a plain mesh. Scenery counts both as
        // static and as mesh, so the kinds may add up to more than the total.
        const auto model = visual.As<ModelRenderer>();
        const bool isFigure = model && !model->Bones().empty();
        const bool isScenery = static_cast<bool>(visual.As<Scenery>());
        ++stats.TotalRenderers;
        stats.StaticBatchedRenderers += isScenery;
        stats.MeshRenderers += isScenery || (model && !isFigure);
        stats.SkinnedMeshRenderers += isFigure;
        stats.BillboardRenderers += static_cast<bool>(visual.As<Flare>());
        stats.TrailRenderers += static_cast<bool>(visual.As<TrailRenderer>());
        stats.SpriteRenderers += static_cast<bool>(visual.As<WorldText>());
    }
}

void PerformanceTracker::OnGUI()
{
    Component::OnGUI();
    const auto screen = Gui::Screen();
    // The panel keeps 10 from the right edge and, when maximized, 20 from the bottom. On a screen
    // of 1920 by 1080 it starts at 1610 and is 1000 high.
    const auto panel = Gui::Area({screen.Width - 310, 60, 300, m_IsMaximized ? screen.Height - 80 : 64});
    if (Gui::Button("Capture"))
        StartTask(CaptureFrame());
    if (Gui::Button(m_IsMaximized ? "Minimize" : "Maximize"))
        m_IsMaximized = !m_IsMaximized;
    if (!m_IsMaximized)
        return;

    const auto list = Gui::ScrollView();
    Gui::Label("-- Stats --");
    for (const auto& [frame, stats] : m_PerfStatHistory)
    {
        // The row comes before the comparison because its button may change the selection; the
        // details then follow in the same pass.
        DrawRow(frame);
        if (frame == m_SelectedKey)
            Draw(stats);
    }
}

void PerformanceTracker::DrawRow(uint32_t frame)
{
    const auto row = Gui::Row();
    const bool isOpen = frame == m_SelectedKey;
    Gui::Label(Format("Capture:{0}", frame));
    // One key holds the selection, so opening a row closes the one that was open.
    if (Gui::Button(isOpen ? "Hide" : "Show"))
        m_SelectedKey = isOpen ? 0 : frame;
}

void PerformanceTracker::Draw(const PerfStats& stats)
{
    if (stats.ScreenShot)
        Gui::Picture(*stats.ScreenShot, {.Width = PICTURE_WIDTH});
    Gui::Label("FPS:" + stats.FPS);
    Gui::Label(Format("GameObjects:{0}", stats.ActiveGameObjects));
    Gui::Label("Renderers");
    Gui::Label(Format("  Mesh:{0}", stats.MeshRenderers));
    Gui::Label(Format("  SkinnedMesh:{0}", stats.SkinnedMeshRenderers));
    // These kinds are listed only when there are some, while the mesh counts and the total appear
    // even at 0.
    for (const auto& [caption, count] : {std::pair{"  Billboard:", stats.BillboardRenderers},
                                         {"  Sprite:", stats.SpriteRenderers},
                                         {"  Trail:", stats.TrailRenderers}})
        if (count > 0)
            Gui::Label(caption + std::to_string(count));
    Gui::Label(Format("  Total:{0}", stats.TotalRenderers));
}

COMPONENT(PerformanceTracker)
