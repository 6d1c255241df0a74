#include "engine/render/world/Lighting.h"

#include "engine/model/Material.h"
#include "engine/model/ModelData.h"
#include "engine/scene/DataReader.h"

namespace
{

constexpr std::pair<const char*, glm::vec3 Lighting::*> COLOURS[] = {
    {"SUN", &Lighting::Sun},       {"AMBIENT", &Lighting::Ambient}, {"BOUNCE", &Lighting::Bounce},
    {"RIM", &Lighting::Rim},       {"FOG", &Lighting::Fog},         {"HORIZON", &Lighting::Horizon},
    {"MIDDLE", &Lighting::Middle}, {"ZENITH", &Lighting::Zenith},   {"AURORA", &Lighting::Aurora},
    {"DEEP", &Lighting::Deep}};

struct LightColour
{
    Rgb Is;
    float Strength = 1;

    DESCRIBE(LightColour, Is, Strength)
};

struct LightFile
{
    glm::vec3 Turn{0}; ///< of the sun's rays
    std::map<std::string, LightColour> Colours;

    DESCRIBE(LightFile, Turn, Colours)
};

}

std::shared_ptr<const Lighting> AssetKind<Lighting>::Read(const std::filesystem::path& file)
{
    const auto node = DataNode::ReadFile(file);
    LightFile data;
    DataReader().Read(*node, TypeOf<LightFile>(), &data);

    Lighting lighting{-TurnOf(data.Turn)[2]};
    if (!(lighting.ToSun.y > 0))
        node->Fail("The sun must stand above the horizon");
    for (const auto& [name, member] : COLOURS)
    {
        const auto colour = data.Colours.find(name);
        if (colour == data.Colours.end())
            node->Fail("The colour " + std::string(name) + " is missing");
        lighting.*member = colour->second.Is.Light * colour->second.Strength;
    }
    return std::make_shared<const Lighting>(lighting);
}
