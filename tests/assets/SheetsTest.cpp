#include "engine/Engine.h"
#include "engine/model/Model.h"
#include "engine/render/PictureSheet.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/SceneFixture.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/Scenery.h"
#include "tools/studio/Shot.h"

/// A model where it's shown.
struct Exhibit
{
    void Place(Ref<SceneObject> eye) const
    {
        const auto object = SceneObject::Create("Exhibit");
        object->LocalPosition = At;
        object->SetLocalAngles(Turn);
        object->LocalScale = glm::vec3(Scale);
        const auto renderer = object->Add<ModelRenderer>();
        object->SetParent(eye, true);
        renderer->SetModel(Model);
        renderer->SetSkin(Skin);
    }

    Asset<::Model> Model;
    Asset<::Skin> Skin;
    glm::vec3 At{0};
    glm::vec3 Turn{0};
    float Scale = 1;

    DESCRIBE(Exhibit, Model, Skin, At, Turn, Scale)
};

/// The camera with all that it's shown.
struct Showcase : Shot
{
    std::vector<Exhibit> Figures;

    DESCRIBE_AFTER(Shot, Showcase, Figures)
};

using SheetsTest = SceneFixture;

TEST_F(SheetsTest, WeaponsKitsAndObjectsAreDrawn)
{
    static constexpr std::string_view READ_APART[] = {"Parts", "Shots"};
    Resources::AddFolder("assets");
    const Engine engine("Sheets", true);
    const auto scenery = SceneObject::Create("Studio")->Add<Scenery>();
    std::filesystem::create_directories("build/pictures");
    PictureSheet sheet("build/pictures/things.png");
    for (const auto* file : {"tests/assets/shots/Items.yaml", "tests/assets/shots/Objects.yaml"})
    {
        const auto data = DataNode::ReadFile(file);
        Setting setting{std::make_shared<const Model>(Model::Read(*data->Find("Parts")))};
        DataReader().ReadFields(*data, TypeOf<Setting>(), &setting, READ_APART);
        scenery->Show(setting);
        std::map<std::string, Showcase> shots;
        DataReader().Read(*data->Find("Shots"), TypeOf<decltype(shots)>(), &shots);
        for (const auto& [name, shot] : shots)
        {
            const Ref<SceneObject> eye = &shot.PlaceCamera()->Object();
            RunFrames(1, 0);
            const auto empty = engine.TakePicture();
            for (const auto& exhibit : shot.Figures)
                exhibit.Place(eye);
            RunFrames(1, 0);
            EXPECT_EQ(engine.TakePicture().Pixels == empty.Pixels, shot.Figures.empty()) << name;
            sheet.Add(engine.TakePicture());
            eye->Destroy();
        }
    }
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>());
}
