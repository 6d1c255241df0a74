#pragma once

#include "engine/scene/Resources.h"

#include <glm/vec3.hpp>

/// The light of a time of day. Colours are amounts of light; its file gives each as `[RRGGBB, strength]`.
struct Lighting
{
    glm::vec3 ToSun{0, 1, 0};
    glm::vec3 Sun{0};
    glm::vec3 Ambient{0}; ///< from above
    glm::vec3 Bounce{0};  ///< from below
    glm::vec3 Rim{0};     ///< on the edges of figures
    glm::vec3 Fog{0};
    glm::vec3 Horizon{0}; ///< the sky towards the sun, further up, and overhead
    glm::vec3 Middle{0};
    glm::vec3 Zenith{0};
    glm::vec3 Aurora{0};
    glm::vec3 Deep{0}; ///< of the water
};

template <> struct AssetKind<Lighting>
{
    static constexpr std::string_view FOLDER = "lights";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const Lighting> Read(const std::filesystem::path& file);
};
