#include "engine/world/Camera.h"

#include "engine/render/Screen.h"
#include "engine/render/world/WorldRenderer.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Visual.h"

static constexpr float LEAST_DEPTH = 1e-5f; ///< in metres: a point right beside the camera has no place of its own
static constexpr float NARROWEST = 1;       ///< field of view, in degrees
static constexpr float WIDEST = 179;
static constexpr unsigned LAYER_COUNT = 32;

static std::vector<Camera*> s_Running;

/// The running cameras of one kind, from the lowest depth to the highest.
static std::vector<Camera*> FindRunning(bool isOverlay)
{
    auto cameras = s_Running;
    std::erase_if(cameras, [&](auto* camera) { return camera->IsOverlay != isOverlay; });
    std::ranges::stable_sort(cameras, {}, &Camera::Depth);
    return cameras;
}

Ref<Camera> Camera::Main()
{
    const auto cameras = FindRunning(false);
    return cameras.empty() ? nullptr : cameras.back();
}

std::vector<WorldDrawing> Camera::LookAll(float aspect)
{
    std::vector<WorldDrawing> drawings;
    const auto main = Main();
    if (!main)
        return drawings;
    drawings.push_back(main->Look(aspect));
    for (const auto* overlay : FindRunning(true))
    {
        drawings.push_back(overlay->Look(aspect));
        drawings.front().AddLight(drawings.back().Lamp);
    }
    return drawings;
}

void Camera::DrawAll(const Colour& background)
{
    const auto drawings = LookAll(Screen::Size.x / Screen::Size.y);
    if (!std::ranges::all_of(drawings, &WorldDrawing::IsEmpty))
        WorldRenderer::Shared().Draw(drawings, background);
}

glm::vec3 Camera::WorldToScreenPoint(const glm::vec3& point) const
{
    return WorldToViewportPoint(point) * glm::vec3(Screen::Size, 1);
}

glm::vec3 Camera::WorldToViewportPoint(const glm::vec3& point) const
{
    const auto local = Object().DirectionFromWorld(point - Object().Position());
    const float depth = std::abs(local.z) < LEAST_DEPTH ? LEAST_DEPTH : local.z;
    return {glm::vec2(local) / (HalfView() * depth) / 2.0f + 0.5f, local.z};
}

WorldDrawing Camera::Look(float aspect) const
{
    WorldDrawing drawing{glm::mat4_cast(Object().Rotation()), glm::vec2(aspect, 1) * HalfHeight(), Near};
    drawing.Eye[3] = {Object().Position(), 1};
    drawing.Clearance = Clearance;
    if (IsGrading && ColourGrading)
        drawing.Grading = ColourGrading->Matrix();
    for (const auto* visual : Visual::All())
        if (CullingMask >> visual->Object().Layer % LAYER_COUNT & 1)
            visual->AddTo(drawing);
    if (!drawing.Light)
        drawing.Light = Light ? Light : Resources::Load<Lighting>("Studio");
    return drawing;
}

void Camera::OnEnable()
{
    Component::OnEnable();
    s_Running.push_back(this);
}

void Camera::OnDisable()
{
    Component::OnDisable();
    std::erase(s_Running, this);
}

float Camera::HalfHeight() const
{
    return std::tan(glm::radians(std::clamp(FieldOfView, NARROWEST, WIDEST)) / 2);
}

glm::vec2 Camera::HalfView() const
{
    return Screen::Size / Screen::Size.y * HalfHeight();
}

COMPONENT(Camera)
