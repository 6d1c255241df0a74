#include "engine/model/Material.h"

#include "engine/model/ModelData.h"
#include "engine/render/Colour.h"
#include "engine/scene/DataReader.h"

static constexpr std::size_t DIGITS = 6;

// Squaring stands in for the screen's curve.
std::optional<Rgb> Rgb::Parse(std::string_view text)
{
    const auto colour = text.size() == DIGITS ? Colour::Parse("#" + std::string(text)) : std::nullopt;
    if (!colour)
        return std::nullopt;
    const glm::vec3 shown(colour->r, colour->g, colour->b);
    return Rgb{shown * shown};
}

std::string Rgb::ToText() const
{
    const auto shown = sqrt(Light);
    return Colour{shown.r, shown.g, shown.b}.ToText().substr(1, DIGITS);
}

static Skin ReadTable(const DataNode& data)
{
    data.Expect(DataNode::Kind::Map);
    Skin table;
    for (std::size_t i = 0; i < data.Keys.size(); ++i)
    {
        auto& material = table.Materials[data.Keys[i]];
        material.Name = data.Keys[i];
        DataReader().Read(data.Items[i], TypeOf<Material>(), &material);
    }
    return table;
}

const Material* Material::Find(std::string_view name)
{
    static const Skin s_All = ReadTable(*ReadModelData("settings", "Materials"));
    const auto found = s_All.Materials.find(name);
    return found == s_All.Materials.end() ? nullptr : &found->second;
}

const Material& Skin::Of(const Material& material) const
{
    const auto found = Materials.find(material.Name);
    return found == Materials.end() ? material : found->second;
}

std::shared_ptr<const Skin> AssetKind<Skin>::Read(const std::filesystem::path& file)
{
    const auto data = DataNode::ReadFile(file);
    for (std::size_t i = 0; i < data->Keys.size(); ++i)
        if (!Material::Find(data->Keys[i]))
            data->Items[i].Fail("There is no material '" + data->Keys[i] + "'");
    return std::make_shared<const Skin>(ReadTable(*data));
}
