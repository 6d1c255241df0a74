#pragma once

#include "engine/render/world/Mesh.h"
#include "engine/render/world/Shader.h"
#include "engine/render/world/WorldDrawing.h"

/// Draws models in all the ways that they appear. Depths, blending and stencil are as its caller has set them.
class ModelPainter
{
public:
    /// Draws a model in the light.
    void Draw(const DrawnModel& model);

    /// Draws its silhouette in the colour of its highlight.
    void DrawHighlight(const DrawnModel& model);

    /// Draws its shadow on a floor of this height.
    void DrawShadow(const DrawnModel& model, float floor);

    /// Forgets the meshes that weren't drawn for long.
    void FreeUnused();

    const Shader Flat{"Flat"};

private:
    struct Kept
    {
        explicit Kept(const DrawnModel& model);

        Asset<Model> Shape; ///< both are held, so that no others come to lie at their addresses
        Asset<Skin> Colours;
        Mesh Triangles;
        uint32_t LastFrame = 0;
    };

    const Mesh& MeshOf(const DrawnModel& model);

    const Shader m_Plain{"Model"};
    const Shader m_Patterned{"Model", {"PATTERNED"}};
    const Shader m_Cast{"Flat", {"CAST"}};
    std::map<std::pair<const Model*, const Skin*>, Kept> m_Meshes;
};
