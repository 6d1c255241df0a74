#pragma once

#include "engine/model/Model.h"

#include <glm/gtc/type_precision.hpp>

/// The soft light of a place: how much sky and lamp light reaches each half metre of air. Walls and figures look it up
/// alike, so nothing needs finer triangles for it.
class LightGrid
{
public:
    static constexpr float CELL = 0.5f; ///< in metres

    /// One cell under the open sky.
    LightGrid() = default;

    /// Works it out for a box, on any thread.
    LightGrid(const Model& parts, const Bounds& box);

    /// The cell that holds a point, or the nearest one.
    const glm::u8vec4& At(const glm::vec3& point) const { return Cells[Index(CellAt(point))]; }

    glm::vec3 Low{0};
    glm::ivec3 Size{1};

    /// Lamp light, as the root of a quarter of it so that the dark keeps its steps, and the share of open sky.
    std::vector<glm::u8vec4> Cells{{0, 0, 0, 255}};

private:
    using Openness = std::vector<uint8_t>;

    int Index(const glm::ivec3& cell) const { return (cell.z * Size.y + cell.y) * Size.x + cell.x; }
    glm::ivec3 CellAt(const glm::vec3& point) const;

    /// Visits the index and the middle of each cell in a box.
    template <class Visit> void ForCells(const Bounds& box, Visit visit) const;

    Openness FindOpen(const Model& parts) const;

    /// Finds what each cell sees with one look at the sky, and takes what it doesn't from its share of all looks.
    void LookUp(const Openness& open, const glm::ivec3& step, std::vector<float>& seen, std::vector<float>& sky) const;

    void AddLamp(const Openness& open, const Model::Lamp& lamp, std::vector<glm::vec4>& light) const;
};
