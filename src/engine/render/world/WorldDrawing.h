#pragma once

#include "engine/render/Colour.h"
#include "engine/render/world/Lighting.h"
#include "engine/render/world/SpriteShape.h"

#include <glm/mat4x4.hpp>

class Stage;
class Texture;
struct Model;
struct Skin;

/// A model as it stands in one frame. ModelRenderer tells what the values mean.
struct DrawnModel
{
    Asset<Model> Shape;
    Asset<Skin> Colours;
    std::vector<glm::mat4> Bones; ///< from each to the world; one for a model without any
    glm::vec3 Foot{0};            ///< below which its floor is sought
    Colour Tint;
    Colour Emission{0, 0, 0};
    Colour Rim{0, 0, 0};
    std::optional<Colour> Highlight;
    glm::vec4 PatternPlace{0, 0, 1, 1}; ///< offset and scale
    bool CastsShadow = false;
    float BlobRadius = 0;
};

/// What a flat thing in the world looks like.
struct SpriteLook
{
    SpriteShape Shape = SpriteShape::Halo;
    Colour Tint;
    float Light = 0;       ///< 0 covers what is behind it, 1 only adds to it
    bool NeedsSky = false; ///< it isn't seen under a roof
};

/// A corner of a sprite.
struct SpriteVertex
{
    glm::vec3 Position;
    glm::vec2 Place; ///< in the sprite, from -1 to 1; in a picture from 0 to 1
    Colour Tint;
    glm::vec3 Traits; ///< the shape, its share of light, and whether it needs the sky
};

/// The triangles of flat things.
struct SpriteList
{
    /// Adds a sprite that reaches so far from its centre to the right and up.
    void Add(const glm::vec3& centre, const glm::vec3& right, const glm::vec3& up, const SpriteLook& look);

    /// Adds four corners: two opposite sides, each in the same direction.
    void Add(const std::array<SpriteVertex, 4>& corners);

    /// Adds three corners.
    void AddTriangle(const std::array<SpriteVertex, 3>& corners);

    std::vector<SpriteVertex> Vertices;
    std::vector<uint32_t> Indices; ///< three for each triangle
};

/// All that a camera sees in one frame. It needs no display.
struct WorldDrawing
{
    /// A picture on one sprite.
    struct Sign
    {
        std::shared_ptr<const Texture> Picture;
        SpriteList Square;
    };

    struct MovingLight
    {
        glm::vec3 Position{0};
        glm::vec3 Amount{0};
        float Range = 1;
    };

    /// From the world to the picture.
    glm::mat4 View() const;

    /// Where the camera is.
    glm::vec3 EyePosition() const { return Eye[3]; }

    /// Whether there is nothing to be seen.
    bool IsEmpty() const
    {
        return !Scenery && Models.empty() && Sprites.Vertices.empty() && Marks.Vertices.empty() && Signs.empty();
    }

    /// Adds a sprite that faces the camera, turned by an angle in radians, if it's in view; one that would fill the
    /// view fades away.
    void AddFacing(const glm::vec3& centre, float radius, float angle, SpriteLook look);

    /// Adds the sides of a convex model that face the camera, each in a tone of its own; it fades away likewise.
    void AddSolid(const Model& model, const glm::vec3& centre, const glm::mat3& turn, SpriteLook look);

    /// How much is seen of a model whose bones stand there, when there is a clearance.
    float ShareOf(const std::vector<glm::mat4>& bones) const;

    /// Lets a light shine, unless another one matters more.
    void AddLight(const MovingLight& light);

    glm::mat4 Eye{1};      ///< from the camera to the world
    glm::vec2 HalfView{1}; ///< half of what it sees at the distance of a metre, in metres
    float Near = 0.15f;
    float Clearance = 0; ///< models that are nearer fade away
    glm::mat4 Grading{1};

    std::shared_ptr<Stage> Scenery; ///< without it, nothing is behind the models
    Asset<Lighting> Light;
    MovingLight Lamp;
    std::vector<DrawnModel> Models;
    SpriteList Marks; ///< what lies on floors and walls, below all other sprites
    SpriteList Sprites;
    std::vector<Sign> Signs;

private:
    /// How much is seen of a sprite of this radius, whichever way it is turned.
    float ShareOf(const glm::vec3& centre, float radius) const;
};
