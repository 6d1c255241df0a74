#pragma once

#include "engine/scene/Resources.h"

#include <glm/mat4x4.hpp>

/// The last touch to the colours of the world. By itself it changes nothing.
struct Grading
{
    /// What it does to a colour.
    glm::mat4 Matrix() const;

    float Saturation = 1;
    float Contrast = 1;
    glm::vec3 Shadows{0};    ///< added to black, and less to brighter colours
    glm::vec3 Highlights{0}; ///< added to white, and less to darker colours

    DESCRIBE(Grading, Saturation, Contrast, Shadows, Highlights)
};

template <> struct AssetKind<Grading>
{
    static constexpr std::string_view FOLDER = "gradings";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const Grading> Read(const std::filesystem::path& file);
};
