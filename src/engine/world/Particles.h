#pragma once

#include "engine/render/world/SpriteShape.h"
#include "engine/scene/Asset.h"
#include "engine/world/Gradient.h"
#include "engine/world/Visual.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

struct Model;

/// Sends out specks that fly, change and die: sparks, smoke, flames, snow. A pair of numbers is the least and the most
/// that chance picks from. All end when it stops running.
class Particles : public Visual
{
public:
    /// Begins to emit anew, and so do the active ones below its object.
    void Play();

    /// Emits no more, nor do those below its object; what flies lives on.
    void Stop();

    /// Whether it emits or something still flies, here or below its object.
    bool IsPlaying() const;

    /// How many fly.
    std::size_t Count() const { return m_Specks.size(); }

    void AddTo(WorldDrawing& drawing) const override;

    float Duration = 1; ///< in seconds
    bool IsLooping = false;
    bool PlaysOnEnable = true;
    int Burst = 0;         ///< how many start at once, at the beginning
    float Rate = 0;        ///< how many start in each second
    glm::vec2 Lifetime{1}; ///< in seconds

    glm::vec3 Box{0};       ///< the size of the space in which they start
    glm::vec2 Speed{0};     ///< in metres a second, along the object's forward axis
    float Spread = 0;       ///< by how many degrees they may leave that axis; 180 is everywhere
    float Gravity = 0;      ///< in metres a second squared; below 0 they rise
    float Drag = 0;         ///< how fast they lose speed, in each second
    bool IsLocal = false;   ///< they move with the object
    bool IsWeather = false; ///< the box repeats for ever, and is seen around the camera and under the open sky

    SpriteShape Shape = SpriteShape::Puff;
    Asset<Model> Solid;   ///< a convex model in place of that shape; stretched, its +y leads
    glm::vec2 Size{0.1f}; ///< their radius at the start, in metres
    float Growth = 1;     ///< multiplies that by the end
    float Stretch = 0;    ///< draws them along their way, as long as that of so many seconds
    bool IsFlat = false;  ///< they are marks, which lie across the object's forward axis
    Gradient Colours;     ///< over their lives
    Colour Tint;          ///< multiplies those
    float Light = 0;      ///< 0 covers what is behind them, 1 only adds to it; from 0.1 on they need no other light

    DESCRIBE_AFTER(Visual, Particles, Duration, IsLooping, PlaysOnEnable, Burst, Rate, Lifetime, Box, Speed, Spread,
                   Gravity, Drag, IsLocal, IsWeather, Shape, Solid, Size, Growth, Stretch, IsFlat, Colours, Tint, Light)

private:
    struct Speck
    {
        glm::vec3 Position;
        glm::vec3 Velocity;
        float Size;
        float Angle; ///< in radians
        float Lifetime;
        float Age = 0;
    };

    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

    void Begin();
    void Emit(float seconds);
    Speck NewSpeck() const;

    std::vector<Speck> m_Specks;
    bool m_IsEmitting = false;
    float m_Time = 0; ///< since it began to emit
    float m_Due = 0;  ///< how many wait to start
};
