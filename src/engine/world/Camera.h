#pragma once

#include "engine/render/world/Grading.h"
#include "engine/render/world/Lighting.h"
#include "engine/scene/Component.h"

struct Colour;
struct WorldDrawing;

/// Looks along its object's forward axis. While it runs, what it sees fills the screen below all canvases; one that is
/// switched off can still serve a CameraView.
class Camera : public Component
{
public:
    /// The running camera that isn't an overlay and has the highest depth; empty when there is none.
    static Ref<Camera> Main();

    /// What the main camera sees, then the overlays; nothing without a main camera.
    static std::vector<WorldDrawing> LookAll(float aspect);

    /// Draws that on the frame, over this colour.
    static void DrawAll(const Colour& background);

    /// Where a point appears, in pixels from the lower left corner of the screen, and in z how far ahead it lies.
    /// Behind the camera z is negative, and the place mirrored.
    glm::vec3 WorldToScreenPoint(const glm::vec3& point) const;

    /// The same in fractions of the screen.
    glm::vec3 WorldToViewportPoint(const glm::vec3& point) const;

    /// What it sees, for a picture that is so many times as wide as high.
    WorldDrawing Look(float aspect) const;

    /// Half of what the screen shows at the distance of a metre, in metres.
    glm::vec2 HalfView() const;

    float FieldOfView = 60; ///< in degrees, from the lower edge to the upper one
    float Near = 0.15f;     ///< in metres: nothing nearer is seen
    float Clearance = 0;    ///< in metres: models that are nearer fade away
    int CullingMask = -1;   ///< a bit for each layer that it sees
    int Depth = 0;
    bool IsOverlay = false; ///< drawn over what the main camera sees and in its light: for the weapon in hand
    Asset<Lighting> Light;  ///< for when it sees no scenery; that of the studio unless set
    Asset<Grading> ColourGrading;
    bool IsGrading = false; ///< whether the colour grading is applied

    DESCRIBE_AFTER(Component, Camera, FieldOfView, Near, Clearance, CullingMask, Depth, IsOverlay, Light, ColourGrading,
                   IsGrading)

private:
    void OnEnable() override;
    void OnDisable() override;

    float HalfHeight() const;
};
