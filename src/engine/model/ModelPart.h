#pragma once

#include "engine/base/Describe.h"

#include <glm/mat4x4.hpp>
#include <map>
#include <optional>
#include <string>
#include <vector>

/// An entry of a model's file: one solid, another model, a lamp or an anchor. Solids are convex, so a hollow or a waist
/// takes two. `parts` is a model written in place; what a part says of material, bone and presence holds for all in it.
///
///     - {of: steel, box: [2, 1, 1], bevel: 0.05, at: [0, 0.5, 0], repeat: [3, 0, 0, 2]}
///     - {model: props/Crate, paint: {timber: barn}, turn: [0, 15, 0], mirror: true}
struct ModelPart
{
    /// From the part's space to that around it.
    glm::mat4 Place() const;

    /// The points that each of its solids is the hull of. Where it stands gives a rock its shape.
    std::vector<std::vector<glm::vec3>> Outlines(const glm::vec3& position) const;

    // What it is: one of these.
    std::optional<glm::vec3> Box;  ///< width, height, depth; with `bevel` and `top`
    std::vector<glm::vec4> Loft;   ///< eight-sided rings, each y, width, depth, z: limbs, heads, hulls; with `round`
    std::vector<glm::vec2> Tube;   ///< rings, each radius and y: cylinders, cones, domes, balls; with `sides`
    std::vector<glm::vec2> Cut;    ///< an outline from the side, each point z and y; with `width` and `bevel`
    std::vector<glm::vec3> Beam;   ///< a bar from each point to the next; with `width`, `sides` and `tip`
    std::optional<glm::vec3> Rock; ///< the size of a lump, another one at each place
    std::optional<glm::vec3> Fell; ///< the size of a mountain, for the view only
    std::optional<glm::vec3> Lamp; ///< range, strength, halo; in the colour of its material
    std::string Model;             ///< the path of another model
    std::string Anchor;            ///< the name of a place

    float Bevel = 0;
    glm::vec2 Top{1};   ///< how much of a box's width and depth is left at its top
    float Round = 0.5f; ///< the corners' share of a ring
    std::optional<int> Sides;
    float Width = 0;
    float Tip = 1; ///< how much of a beam's width is left at its end

    std::string Of;                           ///< the material
    std::map<std::string, std::string> Paint; ///< materials that become others
    std::string Bone;
    std::optional<bool> Solid; ///< whether it stops those who walk or shoot; else its size decides
    std::optional<bool> Seen;

    glm::vec3 At{0};
    glm::vec3 Turn{0};
    float Scale = 1;
    glm::vec4 Repeat{1, 0, 0, 0}; ///< how many there are, and the way from each to the next
    bool Mirror = false;          ///< once more across x, on the other side's bone

    DESCRIBE(ModelPart, Box, Loft, Tube, Cut, Beam, Rock, Fell, Lamp, Model, Anchor, Bevel, Top, Round, Sides, Width,
             Tip, Of, Paint, Bone, Solid, Seen, At, Turn, Scale, Repeat, Mirror)
};
