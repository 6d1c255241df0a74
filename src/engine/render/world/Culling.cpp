#include "engine/render/world/Culling.h"

#include "engine/model/Model.h"
#include "engine/render/world/Frustum.h"

/// A box that holds a model, however its bones are turned.
static Bounds BoxAround(const DrawnModel& model)
{
    const auto& own = model.Shape->Box;
    const auto& first = model.Bones.front();
    const float scale = std::max({glm::length(first[0]), glm::length(first[1]), glm::length(first[2])});
    const float reach = glm::length(glm::max(glm::abs(own.Low), glm::abs(own.High))) * scale;
    Bounds box;
    for (const auto& bone : model.Bones)
        box.Add(bone[3]);
    return {box.Low - reach, box.High + reach};
}

std::vector<const DrawnModel*> FindSeen(const WorldDrawing& drawing)
{
    const Frustum frustum(drawing.View());
    std::vector<const DrawnModel*> seen;
    for (const auto& model : drawing.Models)
        if (frustum.Meets(BoxAround(model)))
            seen.push_back(&model);
    std::ranges::stable_sort(seen, {}, [&](auto* model) { return glm::distance(model->Foot, drawing.EyePosition()); });
    return seen;
}

bool ShowsAnything(const WorldDrawing& drawing)
{
    const auto isSeen = [frustum = Frustum(drawing.View())](const SpriteList& sprites) {
        Bounds box;
        for (const auto& vertex : sprites.Vertices)
            box.Add(vertex.Position);
        return !sprites.Vertices.empty() && frustum.Meets(box);
    };
    return drawing.Scenery || !FindSeen(drawing).empty() || isSeen(drawing.Sprites) || isSeen(drawing.Marks) ||
           std::ranges::any_of(drawing.Signs, isSeen, &WorldDrawing::Sign::Square);
}
