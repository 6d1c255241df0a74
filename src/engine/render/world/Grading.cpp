#include "engine/render/world/Grading.h"

#include "engine/scene/DataReader.h"

static constexpr glm::vec3 BRIGHTNESS{0.3f, 0.59f, 0.11f}; ///< what each part of a colour adds to it

glm::mat4 Grading::Matrix() const
{
    const auto grey = glm::outerProduct(glm::vec3(1), BRIGHTNESS);
    const auto saturated = glm::mat3(Saturation) + grey * (1 - Saturation);
    glm::mat4 matrix(saturated * Contrast + glm::outerProduct(Highlights - Shadows, BRIGHTNESS));
    matrix[3] = {Shadows + (1 - Contrast) / 2, 1};
    return matrix;
}

std::shared_ptr<const Grading> AssetKind<Grading>::Read(const std::filesystem::path& file)
{
    auto grading = std::make_shared<Grading>();
    DataReader().Read(*DataNode::ReadFile(file), TypeOf<Grading>(), grading.get());
    return grading;
}
