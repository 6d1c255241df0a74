/*
 * Makes three kinds of pictures of maps. A banner is the scenery seen from a camera that the map's
 * own file places, and a mosaic joins slanted strips from the middles of several banners. A
 * minimap isn't rendered: for each pixel a ray goes straight down onto the map's solid bodies, and
 * the height it meets becomes a colour.
 */
#include "tools/studio/MapPictures.h"

#include "engine/model/Model.h"
#include "engine/render/world/WorldRenderer.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"
#include "engine/world/Scenery.h"
#include "match/maps/MapPlan.h"
#include "tools/studio/Shot.h"

static const glm::ivec2 BANNER_SIZE(1024, 576);
static constexpr float PIXELS_PER_METRE = 6;
static constexpr int OVERSIZE = 2;           ///< a minimap is drawn so much larger first, for smooth edges
static constexpr float HIGHEST_FOOT = 2.65f; ///< metres; what begins above is a roof
static constexpr float LOWEST_BARRIER = 9;   ///< of the unseen walls around an arena
static constexpr float LOWEST_GROUND = -0.5f;
static constexpr float HIGHEST_GROUND = 0.25f;
static constexpr float BRIGHTEST = 4; ///< the height in metres from which nothing gets brighter

Picture MapPictures::Banner(const std::string& mapId)
{
    using Kind = AssetKind<MapPlan>;
    std::map<std::string, Shot> shots;
    // The shots are read from the map's file apart from its plan. One of them has to be named
    // Banner, or the lookup below throws.
    const auto file = DataNode::ReadFile(Resources::Find(Kind::FOLDER, mapId, Kind::ENDINGS));
    DataReader().Read(file->Get("Shots", DataNode::Kind::Map), TypeOf<decltype(shots)>(), &shots);

    const auto stage = SceneObject::Create("Stage");
    stage->Add<Scenery>()->Show(Resources::Load<MapPlan>(mapId)->Scenery);
    const auto camera = shots.at("Banner").PlaceCamera();
    const WorldDrawing drawings[] = {
        camera->Look(static_cast<float>(BANNER_SIZE.x) / static_cast<float>(BANNER_SIZE.y))};
    const auto picture = WorldRenderer::Shared().TakePicture(drawings, BANNER_SIZE);
    camera->Object().Destroy();
    stage->Destroy();
    return picture;
}

Picture MapPictures::Mosaic(std::span<const Picture> banners)
{
    // The copy only lends its size, as each pixel is overwritten. There has to be at least one
    // banner, and all must have the size of the first.
    auto mosaic = banners.front();
    const int count = static_cast<int>(banners.size());
    for (int y = 0; y < mosaic.Height; ++y)
        for (int x = 0; x < mosaic.Width; ++x)
        {
            // The borders move a pixel for every 4 rows, which pushes some corners beyond the
            // first or last strip; hence the clamp.
            const int slanted = x + (y - mosaic.Height / 2) / 4;
            const int strip = std::clamp(slanted * count / mosaic.Width, 0, count - 1);
            // With 4 banners of 1024 pixels, strip 1 has its middle at 384, so x = 400 takes
            // column 512 + 16 = 528 of its banner.
            const int fromMiddle = x - (2 * strip + 1) * mosaic.Width / (2 * count);
            const auto* source = &banners[strip].Pixels[4ul * (y * mosaic.Width + mosaic.Width / 2 + fromMiddle)];
            std::copy_n(source, 4, &mosaic.Pixels[4ul * (y * mosaic.Width + x)]);
        }
    return mosaic;
}

/// The top of the highest thing at a place that isn't a roof.
static float HeightAt(const std::vector<const Solid*>& solids, const glm::vec3& sky)
{
    // Also the answer where nothing is hit, which ColourOf then makes transparent.
    float height = LOWEST_GROUND;
    for (const auto* solid : solids)
        if (sky.x >= solid->Box.Low.x && sky.x <= solid->Box.High.x && sky.z >= solid->Box.Low.z &&
            sky.z <= solid->Box.High.z)
            if (const auto top = solid->Enter(sky, {0, -1, 0}, INFINITY))
                height = std::max(height, sky.y - top->Distance);
    return height;
}

static glm::vec4 ColourOf(float height)
{
    const auto named = [](std::string_view name) {
        const auto colour = Colour::Parse(name).value();
        return glm::vec4(colour.r, colour.g, colour.b, 1);
    };
    static const glm::vec4 GROUND = named("raised"), LOW = named("line"), HIGH = named("dim");
    if (height <= HIGHEST_GROUND)
        return {glm::vec3(GROUND), height > LOWEST_GROUND};
    return mix(LOW, HIGH, std::min(height / BRIGHTEST, 1.0f));
}

Picture MapPictures::Minimap(const Setting& setting)
{
    std::vector<const Solid*> solids;
    // A slab that begins at 3 m is left out as a roof, and an unseen wall that ends at 10 m as a
    // barrier; an unseen one that ends at 2 m stays.
    for (const auto& body : setting.Parts->Bodies)
        if (const auto& box = body.Shape.Box;
            body.IsTangible && box.Low.y < HIGHEST_FOOT && (body.IsSeen || box.High.y < LOWEST_BARRIER))
            solids.push_back(&body.Shape);

    const float density = PIXELS_PER_METRE * OVERSIZE;
    // At 12 pixels a metre, 50 by 40 m gives 600 by 480, and 300 by 240 in the end.
    const glm::ivec3 size = (setting.High - setting.Low) * density;
    Picture picture{size.x, size.z};
    for (int row = 0; row < size.z; ++row)
        for (int column = 0; column < size.x; ++column)
        {
            // Row 0 lies at the highest z. The rays start at a height of 100 m, so what they are
            // to hit must lie lower.
            const auto sky = glm::vec3(setting.Low.x, 100, setting.High.z) + glm::vec3(column, 0, -row) / density;
            const glm::u8vec4 colour = round(ColourOf(HeightAt(solids, sky)) * 255.0f);
            picture.Pixels.insert(picture.Pixels.end(), {colour.r, colour.g, colour.b, colour.a});
        }
    return picture.Scaled(size.x / OVERSIZE, size.z / OVERSIZE);
}
