#pragma once

#include "engine/model/Material.h"
#include "engine/model/Solid.h"

#include <glm/mat4x4.hpp>

struct DataNode;

/// A thing made of convex solids: the triangles that show it, the bodies that it's hit by, its lamps and its anchors.
/// Data writes it as a list of parts, as `ModelPart.h` tells. What lies on a bone is placed from that bone; what names
/// none lies on the first.
struct Model
{
    struct Vertex
    {
        glm::vec3 Position;
        glm::vec3 Normal;
        float Material; ///< the place among the model's materials
        float Bone;
        float Shade; ///< what the material's colour is multiplied by
        float Pattern;
    };

    /// The triangles of one solid, which are culled and sorted together.
    struct Piece
    {
        std::size_t First = 0; ///< among the indices
        std::size_t Count = 0;
        Bounds Box;
    };

    struct Body
    {
        Solid Shape;
        int Material = 0;
        int Bone = 0;
        bool IsTangible = true; ///< whether it stops those who walk or shoot
        bool IsSeen = true;
        bool IsTrimming = false; ///< said not to be solid: it belongs to no hit box, whatever its size
    };

    struct Lamp
    {
        glm::vec3 Position;
        glm::vec3 Colour;
        float Range = 0;
        float Strength = 0;
        float Halo = 0; ///< the radius of the glow around it
        int Bone = 0;
    };

    /// A place that code asks for by name.
    struct Anchor
    {
        glm::mat4 Place{1};
        int Bone = 0;
    };

    /// Builds a list of parts, on any thread; raises ParseError with file and line when one is broken.
    static Model Read(const DataNode& parts);

    std::vector<Vertex> Vertices;
    std::vector<uint32_t> Indices;
    std::vector<Piece> Pieces;
    std::vector<Material> Materials; ///< those that it uses
    std::vector<Body> Bodies;
    std::vector<Lamp> Lamps;
    std::map<std::string, Anchor, std::less<>> Anchors;
    Bounds Box;            ///< of the vertices, as they stand on their bones
    bool HasBones = false; ///< whether any part names a bone
};

template <> struct AssetKind<Model>
{
    static constexpr std::string_view FOLDER = "models";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const Model> Read(const std::filesystem::path& file);
};
