#include "engine/render/world/LightGrid.h"

static constexpr float MARGIN = 0.16f;      ///< by which solids grow, so that a wall of 20 cm always closes a cell
static constexpr float THINNEST = 0.45f;    ///< in metres: poles and wires would only leave blots
static constexpr int SKY_REACH = 2;         ///< how many cells aside the flattest look at the sky goes for one upwards
static constexpr float FORGETTING = 0.04f;  ///< how much of the sky comes back with each cell: far things darken less
static constexpr float LAMP_HOUSING = 0.8f; ///< in metres, within which nothing stops a lamp's light
static constexpr float UPWARD_LIGHT = 0.25f;
static constexpr float BRIGHTEST = 4;

/// Blurs along the axis on which neighbours lie so far apart; the values become four times as large.
template <class T> static void Smooth(std::vector<T>& cells, std::size_t step)
{
    std::vector<T> before(cells.begin(), cells.begin() + step); // the last ones as they were
    for (std::size_t i = step; i + step < cells.size(); ++i)
    {
        const T old = cells[i];
        cells[i] = before[i % step] + old + old + cells[i + step];
        before[i % step] = old;
    }
}

LightGrid::LightGrid(const Model& parts, const Bounds& box)
    : Low(box.Low)
    , Size(glm::max(glm::ivec3(box.Size() / CELL), 1))
{
    auto open = FindOpen(parts);
    std::vector<float> sky(open.begin(), open.end());
    auto seen = sky;
    for (int z = -SKY_REACH; z <= SKY_REACH; ++z)
        for (int x = -SKY_REACH; x <= SKY_REACH; ++x)
            LookUp(open, {x, 1, z}, seen, sky);

    std::vector<glm::vec4> light(open.size());
    std::ranges::transform(sky, light.begin(), [](float share) { return glm::vec4(0, 0, 0, share); });
    for (const auto& lamp : parts.Lamps)
        AddLamp(open, lamp, light);
    for (const int step : {1, Size.x, Size.x * Size.y})
    {
        Smooth(light, step);
        Smooth(open, step);
    }

    Cells.resize(light.size());
    for (std::size_t i = 0; i < light.size(); ++i) // only open cells count, so closed ones stain no wall
    {
        const auto mean = light[i] / std::max<float>(open[i], 1);
        Cells[i] = glm::min(glm::vec4(glm::sqrt(glm::vec3(mean) / BRIGHTEST), mean.a), 1.0f) * 255.0f;
    }
}

glm::ivec3 LightGrid::CellAt(const glm::vec3& point) const
{
    return glm::clamp((point - Low) / CELL, glm::vec3(0), glm::vec3(Size - 1));
}

template <class Visit> void LightGrid::ForCells(const Bounds& box, Visit visit) const
{
    const auto low = CellAt(box.Low);
    const auto high = CellAt(box.High);
    for (int z = low.z; z <= high.z; ++z)
        for (int y = low.y; y <= high.y; ++y)
            for (int x = low.x; x <= high.x; ++x)
                visit(Index({x, y, z}), Low + (glm::vec3(x, y, z) + 0.5f) * CELL);
}

LightGrid::Openness LightGrid::FindOpen(const Model& parts) const
{
    Openness open(Size.x * Size.y * Size.z, 1);
    for (const auto& body : parts.Bodies)
    {
        const auto size = body.Shape.Box.Size();
        if (!body.IsSeen || (size.x > THINNEST) + (size.y > THINNEST) + (size.z > THINNEST) < 2)
            continue;
        ForCells(body.Shape.Box, [&](int index, const glm::vec3& middle) {
            open[index] = open[index] && !body.Shape.Contains(middle, MARGIN);
        });
    }
    return open;
}

// No rays: from the top down, a cell sees what the next one towards the sky sees, unless a wall stands between them.
void LightGrid::LookUp(const Openness& open, const glm::ivec3& step, std::vector<float>& seen,
                       std::vector<float>& sky) const
{
    constexpr float LOOKS = (2 * SKY_REACH + 1) * (2 * SKY_REACH + 1);
    const int next = Index(step);
    const int between = Index(step / 2);
    for (int y = Size.y - 2; y >= 0; --y)
        for (int z = SKY_REACH; z < Size.z - SKY_REACH; ++z)
            for (int i = Index({SKY_REACH, y, z}), end = Index({Size.x - SKY_REACH, y, z}); i < end; ++i)
            {
                const float share = FORGETTING + (1 - FORGETTING) * seen[i + next] * open[i + between];
                seen[i] = open[i] * share;
                sky[i] -= open[i] * (1 - share) / LOOKS;
            }
}

void LightGrid::AddLamp(const Openness& open, const Model::Lamp& lamp, std::vector<glm::vec4>& light) const
{
    ForCells({lamp.Position - lamp.Range, lamp.Position + lamp.Range}, [&](int index, const glm::vec3& middle) {
        const float way = glm::distance(middle, lamp.Position);
        if (!open[index] || way >= lamp.Range)
            return;
        for (float gone = LAMP_HOUSING; gone < way; gone += CELL)
            if (!open[Index(CellAt(glm::mix(lamp.Position, middle, gone / way)))])
                return;
        const float near = 1 - way / lamp.Range;
        const float down = glm::smoothstep(0.2f, 0.9f, (lamp.Position.y - middle.y) / std::max(way, MARGIN));
        light[index] += glm::vec4(lamp.Colour * lamp.Strength * near * near * glm::mix(UPWARD_LIGHT, 1.0f, down), 0);
    });
}
