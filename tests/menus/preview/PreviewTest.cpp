#include "economy/details/ItemPreviewUIItem.h"
#include "engine/model/Model.h"
#include "engine/scene/Template.h"
#include "engine/world/ModelRenderer.h"
#include "journeys/Journey.h"
#include "menus/preview/ModelPreviewRigController.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

using PreviewTest = Journey;

TEST_F(PreviewTest, TheAvatarFollowsTheLoadout)
{
    Begin();
    const auto avatar = PlayerAvatarViewController::Instance();
    const auto loadout = GameDataManager::Loadout();
    const auto holder = Find("/MenuAvatar/Base/Spin/Container");

    loadout->Character = std::make_shared<Models::LoadoutCharacter>("miner");
    avatar->UpdatePlayerAvatar();
    EXPECT_FALSE(holder->Find("RangerUI"));
    EXPECT_TRUE(holder->Find("MinerUI/Model/Weapon/WeaponLocatorR/Right"));

    loadout->PrimaryWeapon = std::make_shared<Models::LoadoutWeapon>("twins");
    avatar->UpdatePlayerAvatar();
    EXPECT_EQ(holder->Find("MinerUI/Model/Weapon/WeaponLocatorR")->Children().size(), 1u);
    EXPECT_TRUE(holder->Find("MinerUI/Model/LeftGrip/WeaponLocatorL/Left"));

    loadout->PrimaryWeapon->Id = "unheard of";
    avatar->UpdatePlayerAvatar();
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u);
    EXPECT_TRUE(holder->Find("TwinsTP"));

    avatar->UnloadPlayerAvatar();
    EXPECT_TRUE(holder->Children().empty());
}

TEST_F(PreviewTest, EveryWeaponAndKitTurnsAboutItsMiddleAndFillsTheStage)
{
    Begin();
    const auto rig = Find<ModelPreviewRigController>("/PreviewStage");
    const auto check = [&](const char* screen, const auto& items) {
        const auto preview = Find<ItemPreviewUIItem>(screen);
        for (const auto& [id, item] : items)
        {
            if (item->Prefab->starts_with("Infected")) // their claws are nobody's items
                continue;
            preview->Load(*item->Prefab, "");
            const Ref<SceneObject> shown = rig->CurrentDisplayModel();
            ASSERT_TRUE(shown) << id;

            Bounds box;
            for (const auto& part : shown->GetAllBelow<ModelRenderer>())
                for (const auto& vertex : part->GetModel()->Vertices)
                    box.Add(part->Object().PointToWorld(vertex.Position));
            EXPECT_LT(glm::distance(box.Centre(), shown->Position()), 0.12f) << id;
            EXPECT_NEAR(glm::length(box.Size()), 1.5f, 0.35f) << id;
        }
    };
    check("/UIMainMenuCanvas/WeaponScreen", GameDataManager::Weapons);
    check("/UIMainMenuCanvas/KitScreen", GameDataManager::Kits);

    Find<ItemPreviewUIItem>("/UIMainMenuCanvas/WeaponScreen")->Load("Unheard", "");
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u);
}

TEST_F(PreviewTest, ADragSpinsTheModelAndATapBringsItClose)
{
    Write("templates/Item.yaml", R"(
name: Item
template: menus/preview/Preview
components: {Canvas: {order: 1}, ModelPreviewTogglerUIItem: {modelRig: /PreviewStage}}
children:
- {name: Picture, components: {CameraView: {source: /PreviewStage/Camera}}}
- {name: Usual, components: {ModelPreviewUIController: {modelRig: /PreviewStage}}}
- {name: Close, components: {ModelPreviewUIController: {modelRig: /PreviewStage}}}
)");
    Begin();
    UIViewManager::CloseAll();
    PlayerAvatarViewController::Instance()->SetVisible(false);
    Resources::Load<Template>("Item")->Instantiate();

    const auto rig = Find<ModelPreviewRigController>("/PreviewStage");
    const auto zoom = Find("/PreviewStage/Base/Pan/Zoom");
    Find<ItemPreviewUIItem>("/UIMainMenuCanvas/WeaponScreen")->Load("Northwind", "northwind_aurora");
    rig->StartTask(rig->StartMoveToBase());
    Play(0.5);
    EXPECT_TRUE(rig->CurrentDisplayModel()->GetBelow<ModelRenderer>()->GetSkin());
    Photograph("weapon");

    const auto before = rig->CurrentDisplayModel()->Forward();
    Swipe({500, 360}, {700, 360});
    EXPECT_LT(glm::dot(before, rig->CurrentDisplayModel()->Forward()), 0.9f);
    EXPECT_EQ(zoom->LocalScale.x, 1);

    Tap(glm::vec2(640, 360));
    Play(1);
    EXPECT_FLOAT_EQ(zoom->LocalScale.x, 1.4f);

    // Two fingers that go together take it along. If they meet, they shrink it only so far, and it springs back.
    const auto slide = [&](glm::vec2 left, glm::vec2 right) {
        InputFeed::PressFinger({40, 360}, 0);
        InputFeed::PressFinger({1240, 360}, 1);
        for (float way = 0; way < 14; ++way)
        {
            InputFeed::DragFinger(glm::vec2(40, 360) + left * way, 0);
            InputFeed::DragFinger(glm::vec2(1240, 360) + right * way, 1);
            Play(m_FrameSeconds);
        }
    };
    slide({2, 20}, {2, 20});
    const auto pan = Find("/PreviewStage/Base/Pan")->LocalPosition;
    EXPECT_TRUE(pan.x > 0 && pan.y > pan.x) << pan.x << " " << pan.y;
    InputFeed::ReleaseFinger(0);
    InputFeed::ReleaseFinger(1);
    Play(5);
    slide({40, 0}, {-40, 0});
    EXPECT_FLOAT_EQ(zoom->LocalScale.x, 0.75f);
    InputFeed::ReleaseFinger(0);
    InputFeed::ReleaseFinger(1);
    Play(5);
    EXPECT_NEAR(zoom->LocalScale.x, 1.4f, 0.001f);

    rig->LoadModel("RangerUI", "");
    EXPECT_EQ(zoom->Find("Tilt/Spin/Container")->Children().size(), 1u);
}
