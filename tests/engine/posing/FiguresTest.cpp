#include "engine/Engine.h"
#include "engine/model/Model.h"
#include "engine/model/Skeleton.h"
#include "engine/physics/Colliders.h"
#include "engine/posing/Rig.h"
#include "engine/render/PictureSheet.h"
#include "engine/scene/DataNode.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/Scenery.h"

static constexpr std::size_t MOST_TRIANGLES = 2'000;
static constexpr float ROW_WIDTH = 7.4f; ///< in metres

/// A figure that holds still for a picture.
struct Sitter
{
    Asset<::Model> Model, Right, Left;
    Asset<::Skin> Skin;
    Asset<Clip> Legs, Hold, Action;
    float Time = 0;
    float Pitch = 0;
    float Turn = 140;
    float Scale = 1;

    DESCRIBE(Sitter, Model, Right, Left, Skin, Legs, Hold, Action, Time, Pitch, Turn, Scale)
};

struct FigureSheet
{
    std::vector<std::vector<Sitter>> Rows;
    std::vector<Sitter> Views;

    DESCRIBE(FigureSheet, Rows, Views)
};

class FiguresTest : public SceneFixture
{
protected:
    FiguresTest()
    {
        Resources::AddFolder("assets");
        Resources::AddFolder("tests/assets");
    }

    void TearDown() override { EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>()); }

    static Ref<ModelRenderer> Show(const Asset<Model>& model, Ref<SceneObject> parent)
    {
        const auto renderer = SceneObject::Create("Model", parent)->Add<ModelRenderer>();
        renderer->SetModel(model);
        return renderer;
    }

    static SceneObject& Seat(const Sitter& sitter, Ref<SceneObject> parent, bool isFirstPerson)
    {
        const auto renderer = Show(sitter.Model, parent);
        renderer->SetSkin(sitter.Skin);
        renderer->CastsShadow = !isFirstPerson;
        auto& figure = renderer->Object();
        const auto rig = figure.Add<Rig>();
        rig->Stand = Resources::Load<Clip>("legs/Stand");
        rig->Legs = sitter.Legs;
        rig->Hold = sitter.Hold;
        rig->Action = sitter.Action;
        rig->ActionTime = sitter.Time;
        rig->Pitch = sitter.Pitch;
        rig->IsFirstPerson = isFirstPerson;
        rig->Settle();
        Show(sitter.Right, figure.Find("Weapon"))->CastsShadow = !isFirstPerson;
        Show(sitter.Left, figure.Find("LeftGrip"));
        return figure;
    }
};

TEST_F(FiguresTest, EachCharacterHasAFigureThatCanBeHitAndSkinsThatFit)
{
    std::map<std::string, Asset<Model>> figures;
    const auto characters = DataNode::ReadFile("server/catalogue/Characters.yaml");
    for (const auto& side : characters->Items)
        for (const auto& character : side.Items)
        {
            const auto& name = character.Find("Prefab")->Text;
            const auto model = figures[character.Find("Id")->Text] = Resources::Load<Model>("figures/" + name);
            ASSERT_TRUE(model) << name;
            EXPECT_LE(model->Indices.size() / 3, MOST_TRIANGLES) << name;
            for (const auto& bone : Skeleton::Shared().Bones)
            {
                if (bone.Name == "Weapon")
                    continue;
                const auto limb = SceneObject::Create(bone.Name)->Add<ModelCollider>();
                limb->Bone = bone.Name;
                limb->SetModel(model);
                const auto size = limb->WorldBounds().Size();
                EXPECT_GT(std::min({size.x, size.y, size.z}), 0.03f) << name << ": " << bone.Name;
                EXPECT_LT(std::max({size.x, size.y, size.z}), 0.8f) << name << ": " << bone.Name;
            }
        }

    const auto skins = DataNode::ReadFile("server/catalogue/Skins.yaml");
    for (const auto& entry : skins->Find("CharacterSkins")->Items)
    {
        const auto& id = entry.Items[0].Text;
        const auto& used = figures.at(entry.Items[1].Text)->Materials;
        const auto skin = Resources::Load<Skin>(id);
        for (const auto& [name, material] : skin->Materials)
            EXPECT_NE(std::ranges::find(used, name, &Material::Name), used.end()) << id << ": " << name;
    }
}

TEST_F(FiguresTest, AllClipsCanBeRead)
{
    for (const auto& file : std::filesystem::recursive_directory_iterator("assets/clips"))
        if (auto name = file.path().lexically_relative("assets/clips"); file.is_regular_file())
            EXPECT_TRUE(Resources::Load<Clip>(name.replace_extension().string())) << name;
}

TEST_F(FiguresTest, StandOnSheets)
{
    Engine engine("Figures", true);
    SceneObject::Create("Studio")->Add<Scenery>()->Show({Resources::Load<Model>("SheetFloor"),
                                                         Resources::Load<Lighting>("Studio"),
                                                         {-8, -1, -6},
                                                         {8, 6, 6},
                                                         {400, -1}});
    const auto eye = SceneObject::Create("Eye");
    eye->LocalPosition = {0, 2.2f, -12};
    eye->SetLocalAngles({4, 0, 0});
    const auto camera = eye->Add<Camera>();
    const auto take = [&](PictureSheet& sheet, SceneObject& shown) {
        RunFrames(1, 0);
        const auto picture = engine.TakePicture();
        shown.Destroy();
        RunFrames(1, 0);
        EXPECT_TRUE(picture.Pixels != engine.TakePicture().Pixels);
        sheet.Add(picture);
    };
    std::filesystem::create_directories("build/pictures");
    const auto sitters = Resources::Load<FigureSheet>("FigureSheet");

    PictureSheet figures("build/pictures/figures.png");
    camera->FieldOfView = 21.5f;
    for (const auto& row : sitters->Rows)
    {
        const auto group = SceneObject::Create("Row");
        for (float place = 0.5f; const auto& sitter : row)
        {
            auto& figure = Seat(sitter, group, false);
            figure.LocalPosition.x = ROW_WIDTH * (place++ / row.size() - 0.5f);
            figure.SetLocalAngles({0, sitter.Turn, 0});
            figure.LocalScale = glm::vec3(sitter.Scale);
        }
        take(figures, *group);
    }

    PictureSheet hands("build/pictures/hands.png");
    camera->FieldOfView = 54;
    eye->LocalPosition = {0, 1.7f, -5};
    for (const auto& sitter : sitters->Views)
        take(hands, Seat(sitter, eye, true));
}
