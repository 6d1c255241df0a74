#pragma once

#include "engine/base/Describe.h"

#include <glm/vec3.hpp>
#include <optional>
#include <string>
#include <vector>

/// The bones that all figures share, parents first. A bone is known by its place in the list.
struct Skeleton
{
    struct Bone
    {
        std::string Name;
        std::string On;  ///< the name of the bone that carries it
        int Parent = -1; ///< the place of that bone; the first one has none
        glm::vec3 At{0}; ///< where it begins in that bone
        float Aim = 0;   ///< its share of the look's pitch
        int Mirror = 0;  ///< the place of the same bone on the other side; its own for one in the middle

        DESCRIBE(Bone, On, At, Aim)
    };

    /// The one that ships as the settings asset `Skeleton`; on any thread.
    static const Skeleton& Shared();

    /// The place of the bone with this name, or none.
    std::optional<int> Find(std::string_view name) const;

    std::vector<Bone> Bones;
};
