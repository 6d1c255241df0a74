#include "engine/model/ModelReader.h"

#include "engine/model/Skeleton.h"
#include "engine/scene/DataReader.h"

#include <glm/gtc/noise.hpp>
#include <glm/gtx/component_wise.hpp>
#include <glm/gtx/transform.hpp>

static constexpr std::string_view PARTS[] = {"parts"};
static constexpr auto USUAL_MATERIAL = "steel";
static constexpr auto SNOW = "snow";
static constexpr float SMALLEST_OBSTACLE = 0.45f; ///< metres
static constexpr float FOOT_SHADE = 0.66f;
static constexpr float WORN_SHADE = 1.55f;
static constexpr float WIDEST_WORN = 1.45f; ///< bevels
static constexpr float MOST_COPIES = 1000;
static constexpr int MOST_SIDES = 100;
static constexpr int FELL_CELLS = 24; ///< along each side

Model ModelReader::Read(const DataNode& parts)
{
    parts.Expect(DataNode::Kind::List);
    for (const auto& part : parts.Items)
        AddCopies(part, {.Of = USUAL_MATERIAL});
    std::erase_if(m_Model.Pieces, [](const Model::Piece& piece) { return piece.Count == 0; });
    for (const auto& piece : m_Model.Pieces)
        m_Model.Box.Add(piece.Box);
    return std::move(m_Model);
}

const ModelPart& ModelReader::PartOf(const DataNode& node)
{
    const auto [entry, isNew] = m_Parts.try_emplace(&node);
    if (isNew)
        DataReader().ReadFields(node, TypeOf<ModelPart>(), &entry->second, PARTS);
    return entry->second;
}

ModelReader::Context ModelReader::Within(Context outer, const DataNode& node)
{
    const auto& part = PartOf(node);
    for (const auto& [from, to] : part.Paint)
    {
        for (const auto& material : {from, to})
            if (!Material::Find(material))
                node.Fail("There is no material '" + material + "'");
        outer.Paint[from] = to;
    }
    if (!part.Of.empty())
        outer.Of = part.Of;
    if (const auto painted = outer.Paint.find(outer.Of); painted != outer.Paint.end())
        outer.Of = painted->second;
    if (!part.Bone.empty())
    {
        const auto bone = Skeleton::Shared().Find(part.Bone);
        if (!bone)
            node.Fail("There is no bone '" + part.Bone + "'");
        outer.Bone = *bone;
        m_Model.HasBones = true;
    }
    outer.IsSolid = part.Solid ? part.Solid : outer.IsSolid;
    outer.IsSeen = part.Seen.value_or(outer.IsSeen);
    return outer;
}

void ModelReader::AddCopies(const DataNode& node, const Context& outer)
{
    const auto& part = PartOf(node);
    if (part.Repeat[0] > MOST_COPIES)
        node.Fail("This is repeated too often");
    if (part.Sides > MOST_SIDES)
        node.Fail("This has too many sides");
    auto context = Within(outer, node);
    const auto addRow = [&](const glm::mat4& side) {
        const glm::vec3 step(part.Repeat[1], part.Repeat[2], part.Repeat[3]);
        for (float i = 0; i < part.Repeat[0]; ++i)
        {
            context.Place = side * translate(i * step) * part.Place();
            Add(node, context);
        }
    };
    addRow(outer.Place);
    if (!part.Mirror)
        return;
    context.Bone = Skeleton::Shared().Bones.at(context.Bone).Mirror;
    addRow(scale(outer.Place, {-1, 1, 1}));
}

void ModelReader::Add(const DataNode& node, const Context& context)
{
    const auto& part = PartOf(node);
    const glm::vec3 position = context.Place[3];
    if (!part.Model.empty())
        return AddModel(node, context);
    if (part.Fell)
        return AddFell(node, context);
    if (node.Find(PARTS[0]))
    {
        for (const auto& inner : node.Get(PARTS[0], DataNode::Kind::List).Items)
            AddCopies(inner, context);
    }
    else if (!part.Anchor.empty())
        m_Model.Anchors[part.Anchor] = {context.Place, context.Bone};
    else if (const auto& lamp = part.Lamp)
    {
        const int material = Use(node, context.Of);
        const auto colour = m_Model.Materials[material].Is.Light;
        m_Model.Lamps.push_back({position, colour, lamp->x, lamp->y, lamp->z, context.Bone});
    }
    else
    {
        const auto outlines = part.Outlines(position);
        if (outlines.empty())
            node.Fail("This part has no shape");
        for (const auto& points : outlines)
            AddSolid(node, points, context);
    }
}

void ModelReader::AddModel(const DataNode& node, const Context& context)
{
    using Kind = AssetKind<Model>;
    const auto& name = PartOf(node).Model;
    if (std::ranges::find(m_Open, name) != m_Open.end())
        node.Fail("The model '" + name + "' contains itself");
    auto& parts = m_Files[name];
    if (!parts)
    {
        const auto file = Resources::Find(Kind::FOLDER, name, Kind::ENDINGS);
        if (file.empty())
            node.Fail("There is no model '" + name + "'");
        parts = DataNode::ReadFile(file);
        parts->Expect(DataNode::Kind::List);
    }
    m_Open.push_back(name);
    for (const auto& inner : parts->Items)
        AddCopies(inner, context);
    m_Open.pop_back();
}

// The hull is found before it's placed: turned, its flat faces would round into several.
void ModelReader::AddSolid(const DataNode& node, std::span<const glm::vec3> points, const Context& context)
{
    auto faces = Solid::FacesAround(points);
    const float volume = determinant(context.Place);
    if (faces.empty() || !std::isnormal(volume))
        node.Fail("This solid is flat");
    for (auto& face : faces)
    {
        for (auto& corner : face)
            corner = context.Place * glm::vec4(corner, 1);
        if (volume < 0)
            std::ranges::reverse(face);
    }
    Solid solid(faces);
    const int material = Use(node, context.Of);
    const float bevel = PartOf(node).Bevel * length(context.Place[0]);
    if (context.IsSeen)
    {
        m_Model.Pieces.push_back({m_Model.Indices.size()});
        for (const auto& face : faces)
            AddFace(face, material, context.Bone, {solid.Box.Low.y, solid.Box.High.y}, bevel);
    }
    const bool isTangible = context.IsSolid.value_or(compMax(solid.Box.Size()) >= SMALLEST_OBSTACLE);
    m_Model.Bodies.push_back(
        {std::move(solid), material, context.Bone, isTangible, context.IsSeen, context.IsSolid == false});
}

// A cone with ridges, and snow on what is high or flat.
void ModelReader::AddFell(const DataNode& node, const Context& context)
{
    const auto place = scale(context.Place, *PartOf(node).Fell);
    const float foot = place[3].y;
    const float height = place[1].y;
    if (!(height > 0))
        node.Fail("This fell is flat");
    const auto point = [&](int x, int z) -> glm::vec3 {
        const glm::vec2 cell(x, z);
        const auto at = (cell + glm::vec2(simplex(cell), simplex(glm::vec2(z, -x))) / 3.0f) / float{FELL_CELLS} - 0.5f;
        const auto fold = [&](float fine) { return std::abs(simplex(at * fine + glm::vec2(place[3].x, place[3].z))); };
        return place * glm::vec4(at.x, (1 - 2 * length(at)) * (1 - 0.4f * fold(2.2f) - 0.13f * fold(6)), at.y, 1);
    };
    const auto addTriangle = [&](int x, int z, int step) {
        const Solid::Face face{point(x, z), point(x, z + step), point(x + step, z)};
        const bool hasSnow = normalize(Solid::AreaOf(face)).y + 0.45f * face[0].y / height > 0.84f;
        if (std::max({face[0].y, face[1].y, face[2].y}) > foot)
            AddFace(face, Use(node, hasSnow ? SNOW : context.Of), context.Bone, {foot, foot + height / 2}, 0);
    };
    m_Model.Pieces.push_back({m_Model.Indices.size()});
    for (int z = 0; z < FELL_CELLS; ++z)
        for (int x = 0; x < FELL_CELLS; ++x)
        {
            addTriangle(x, z, 1);
            addTriangle(x + 1, z + 1, -1);
        }
}

// Two rules paint every solid: it darkens from the upper height to the lower one, and its bevels are worn bright.
void ModelReader::AddFace(const Solid::Face& face, int material, int bone, glm::vec2 heights, float bevel)
{
    const auto area = Solid::AreaOf(face);
    if (dot(area, area) == 0)
        return;
    float girth = distance(face.back(), face.front());
    for (std::size_t i = 1; i < face.size(); ++i)
        girth += distance(face[i - 1], face[i]);
    const float wear = length(area) / girth < WIDEST_WORN * bevel ? WORN_SHADE : 1;

    auto& piece = m_Model.Pieces.back();
    const auto first = static_cast<uint32_t>(m_Model.Vertices.size());
    for (uint32_t i = 2; i < face.size(); ++i)
        m_Model.Indices.insert(m_Model.Indices.end(), {first, first + i - 1, first + i});
    piece.Count = m_Model.Indices.size() - piece.First;
    for (const auto& corner : face)
    {
        const float shade = glm::mix(FOOT_SHADE, 1.0f, (corner.y - heights[0]) / (heights[1] - heights[0] + 1e-6f));
        m_Model.Vertices.push_back({corner, normalize(area), static_cast<float>(material), static_cast<float>(bone),
                                    wear * shade, static_cast<float>(m_Model.Materials[material].Pattern)});
        piece.Box.Add(corner);
    }
}

int ModelReader::Use(const DataNode& node, const std::string& material)
{
    auto& used = m_Model.Materials;
    const auto place = static_cast<std::size_t>(std::ranges::find(used, material, &Material::Name) - used.begin());
    if (place == used.size())
    {
        const auto* found = Material::Find(material);
        if (!found)
            node.Fail("There is no material '" + material + "'");
        used.push_back(*found);
    }
    return static_cast<int>(place);
}
