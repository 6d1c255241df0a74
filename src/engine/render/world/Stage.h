#pragma once

#include "engine/render/world/LightGrid.h"
#include "engine/render/world/Setting.h"

class Frustum;
class Shader;

/// A setting with all that is worked out once for drawing it: its mesh, the sun's shadows and the soft light. None of
/// that is made before there is a display.
class Stage
{
public:
    /// One without parts lets the sun and the sky shine everywhere.
    explicit Stage(Setting setting = {});
    ~Stage();

    /// The height of the first floor that lies at most so far below a point.
    std::optional<float> FloorBelow(const glm::vec3& point, float reach) const;

    /// Makes what is still missing, for some time; true once all is there and its textures are bound. The shader draws
    /// shapes flat, and from no view.
    bool Prepare(const Shader& flat, double seconds = INFINITY);

    /// Draws the parts that may be seen with the shader that is in use, near ones first.
    void Draw(const Frustum& frustum, const glm::vec3& eye) const;

    /// The soft light, once it is prepared.
    const LightGrid& Grid() const { return *m_Grid; }

    const Setting Place;
    const glm::mat4 ToShadow; ///< from the world to the sun's view of it

private:
    struct Uploaded;

    void AddSteps(const Shader& flat);
    void MakeShadowMap() const;
    void CastShadows(const Shader& flat) const;
    void UploadGrid();

    Asset<LightGrid> m_Grid;
    std::unique_ptr<Uploaded> m_Uploaded;
};
