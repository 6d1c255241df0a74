#include "engine/render/world/ViewBlock.h"

#include "engine/render/Graphics.h"
#include "engine/render/world/Stage.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/Time.h"

#include <epoxy/gl.h>

namespace
{

constexpr float CLEAR_AIR = 1e6f;    ///< the distance of the fog where there is none
constexpr double TIME_PERIOD = 1000; ///< in seconds, after which all that drifts is back where it began

/// Three numbers take the room of four.
struct alignas(16) Padded
{
    glm::vec3 Value;
};

/// As the block `View` in Common.glsl.
struct Values
{
    glm::mat4 View{1}, Eye, ToShadow, Grading;
    Padded ToSun, Sun, Ambient, Bounce, Rim, Fog, Horizon, Middle, Zenith, Aurora, Deep;
    Padded Low, Size, LightColour;
    glm::vec4 Light;
    float FogDistance, Snow, WaterLevel, Time;
};

void Upload(const GraphicsObject& buffer, const Values& values)
{
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, buffer.Id());
    glBufferData(GL_UNIFORM_BUFFER, sizeof values, &values, GL_STREAM_DRAW);
}

}

void ViewBlock::Clear() const
{
    Upload(m_Buffer, {});
}

void ViewBlock::Set(const WorldDrawing& camera, const WorldDrawing& lit, const Stage& stage) const
{
    const auto& light = *lit.Light;
    const auto& weather = stage.Place.Weather;
    const auto& grid = stage.Grid();
    Upload(m_Buffer, {.View = camera.View(),
                      .Eye = camera.Eye,
                      .ToShadow = stage.ToShadow,
                      .Grading = lit.Grading,
                      .ToSun{light.ToSun},
                      .Sun{light.Sun},
                      .Ambient{light.Ambient},
                      .Bounce{light.Bounce},
                      .Rim{light.Rim},
                      .Fog{light.Fog},
                      .Horizon{light.Horizon},
                      .Middle{light.Middle},
                      .Zenith{light.Zenith},
                      .Aurora{light.Aurora},
                      .Deep{light.Deep},
                      .Low{grid.Low},
                      .Size{glm::vec3(grid.Size) * LightGrid::CELL},
                      .LightColour{lit.Lamp.Amount},
                      .Light{lit.Lamp.Position, lit.Lamp.Range},
                      .FogDistance = Graphics::HasFog && lit.Scenery ? weather.FogDistance : CLEAR_AIR,
                      .Snow = weather.Snow,
                      .WaterLevel = weather.WaterLevel,
                      .Time = static_cast<float>(std::fmod(Time::Now, TIME_PERIOD))});
}
