/*
 * Draws icons by building an item in the scene, looking at it once and destroying it again. Show
 * makes a turned object of a model and a skin, and Take fits a camera to a box around the item.
 * For weapons and kits, TakeWhole measures that box from the model itself, while characters and
 * crates are framed by boxes of a fixed size.
 */
#include "tools/studio/ItemPictures.h"

#include "core/settings/ItemSettings.h"
#include "engine/model/Model.h"
#include "engine/posing/Rig.h"
#include "engine/render/world/WorldRenderer.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Template.h"
#include "engine/world/Camera.h"
#include "engine/world/ModelRenderer.h"

static const glm::ivec2 SQUARE(256, 256);
static const glm::ivec2 WIDE(384, 192);
static const Bounds CRATE_BOX{{-0.66f, -0.2f, -0.5f}, {0.66f, 0.84f, 0.5f}}; ///< as it is turned
static constexpr float DISTANCE = 20; ///< metres: from so far, there is hardly a perspective
static constexpr float MARGIN = 1.08f;
static constexpr float BUST_HEIGHT = 0.86f;    ///< metres
static constexpr float LONGEST_UPRIGHT = 1.5f; ///< times its length: a weapon that is higher is laid down
static constexpr std::string_view KIT_PREFIX = "Standard";

static Ref<ModelRenderer> Show(const std::string& model, const std::string& skin, const glm::vec3& angles)
{
    const auto renderer = SceneObject::Create("Item")->Add<ModelRenderer>();
    renderer->SetModel(Resources::Load<Model>(model));
    renderer->SetSkin(Resources::Load<Skin>(skin));
    renderer->Object().SetLocalAngles(angles);
    return renderer;
}

/// Looks along z at a box, and ends the item.
static Picture Take(SceneObject& item, const Bounds& box, glm::ivec2 size)
{
    const float aspect = static_cast<float>(size.x) / static_cast<float>(size.y);
    // The box has to fit both ways, so its width is turned into the height that this shape of
    // picture needs. The crate's 1.32 by 1.04 m in a square gives 1.32 * 1.08 = 1.43 m, and a view
    // of about 4.1 degrees.
    const float height = std::max(box.Size().y, box.Size().x / aspect) * MARGIN;
    const auto camera = SceneObject::Create("Eye")->Add<Camera>();
    camera->Object().LocalPosition = box.Centre() - glm::vec3(0, 0, DISTANCE);
    camera->FieldOfView = 2 * glm::degrees(std::atan(height / 2 / DISTANCE));
    // Has to come before the camera and the item go, as the picture is then made from this
    // drawing.
    const WorldDrawing drawings[] = {camera->Look(aspect)};
    camera->Object().Destroy();
    item.Destroy();
    return WorldRenderer::Shared().TakePicture(drawings, size);
}

static Picture TakeWhole(ModelRenderer& item, glm::ivec2 size)
{
    const auto measure = [&] {
        Bounds box;
        for (const auto& vertex : item.GetModel()->Vertices)
            box.Add(item.Object().PointToWorld(vertex.Position));
        return box;
    };
    // The diagonal becomes 1, so one of 0.25 m grows four times. The box has to be measured again
    // afterwards.
    item.Object().LocalScale /= length(measure().Size()); // the narrowest view is still too wide for a pistol
    return Take(item.Object(), measure(), size);
}

Picture ItemPictures::OfCharacter(const std::string& prefab, const std::string& skin)
{
    const auto figure = Show("figures/" + prefab, skin, {0, 155, 0});
    const auto rig = figure->Object().Add<Rig>();
    rig->Stand = Resources::Load<Clip>("legs/Stand");
    rig->Settle();
    // A frame of no length, so that the head is read where the stance puts it.
    Frame::Run(0);
    const auto head = figure->Find("Head")->Position();
    return Take(figure->Object(), {head - BUST_HEIGHT / 2, head + BUST_HEIGHT / 2}, SQUARE);
}

bool ItemPictures::HasWeapon(const std::string& prefab)
{
    return static_cast<bool>(Resources::Load<Model>("weapons/" + prefab));
}

Picture ItemPictures::OfWeapon(const std::string& prefab, const std::string& skin)
{
    const auto weapon = Show("weapons/" + prefab, skin, {0, 98, 0});
    // A weapon 0.3 m long is laid down from just over 0.45 m of height. The new angles replace the
    // old ones, so the turn of 98 is given again.
    if (const auto size = weapon->GetModel()->Box.Size(); size.y > size.z * LONGEST_UPRIGHT)
        weapon->Object().SetLocalAngles({72, 98, 0});
    return TakeWhole(*weapon, WIDE);
}

Picture ItemPictures::OfKit(const std::string& prefab)
{
    // The first 8 characters are dropped whatever they are, so the name has to begin with the
    // prefix.
    const auto kit = Show("kits/" + prefab.substr(KIT_PREFIX.size()), {}, {0, 150, 0});
    kit->Object().LocalRotation = angleAxis(glm::radians(-25.0f), glm::vec3(1, 0, 0)) * kit->Object().LocalRotation;
    return TakeWhole(*kit, SQUARE);
}

Picture ItemPictures::OfCrate(const std::string& crateType)
{
    const auto crate = ItemSettings::GetCratePrefab(crateType)->Instantiate();
    crate->LocalRotation =
        angleAxis(glm::radians(-18.0f), glm::vec3(1, 0, 0)) * angleAxis(glm::radians(28.0f), glm::vec3(0, 1, 0));
    Frame::Run(0);
    // One box for all types keeps the crates at the same scale.
    return Take(*crate, CRATE_BOX, SQUARE);
}
