#include "engine/Engine.h"
#include "engine/gui/Gui.h"
#include "engine/model/Model.h"
#include "engine/render/Graphics.h"
#include "engine/render/PictureSheet.h"
#include "engine/render/Screen.h"
#include "engine/render/world/Stage.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/render/world/WorldRenderer.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/world/BulletHoles.h"
#include "engine/world/Camera.h"
#include "engine/world/CameraShake.h"
#include "engine/world/CameraView.h"
#include "engine/world/ModelRenderer.h"
#include "engine/world/Particles.h"
#include "engine/world/PointLight.h"
#include "engine/world/Scenery.h"
#include "engine/world/TrailRenderer.h"
#include "engine/world/WorldText.h"

#include <SDL.h>
#include <epoxy/gl.h>

/// Greets in a developer window.
class Greeter : public Component
{
public:
    DESCRIBE_AFTER(Component, Greeter)

private:
    void OnGUI() override
    {
        const auto window = Gui::Area({20, 20, 300, 200}, "Greeter");
        Gui::Label("Hello");
    }
};
COMPONENT(Greeter)

/// A camera before a wall, with a lamp beside it and a fell far behind.
class WorldTest : public SceneFixture
{
protected:
    WorldTest()
    {
        Resources::AddFolder("assets");
        Write("models/Yard.yaml", R"(
- {of: quay, box: [40, 1, 40], at: [0, -0.5, 0]}
- {of: concrete, box: [3, 3, 0.4], at: [0, 1.5, 4]}
- {of: lamp, lamp: [6, 1, 1], at: [-3, 2, 4]}
- {of: crag, fell: [200, 80, 200], at: [0, 0, 300]})");
        Write("models/Block.yaml", "- {of: white, box: [1, 1, 1]}");
        m_Camera->Object().LocalPosition = {0, 1.5f, -3};
    }

    static Ref<Scenery> ShowYard()
    {
        const auto yard = SceneObject::Create("Yard")->Add<Scenery>();
        yard->Show(Yard());
        return yard;
    }

    static Setting Yard()
    {
        return {Resources::Load<Model>("Yard"), Resources::Load<Lighting>("Dusk"), {-10, -1, -10}, {10, 6, 10}, {200}};
    }

    static Ref<ModelRenderer> ShowBlock(const glm::vec3& position)
    {
        const auto block = SceneObject::Create("Block")->Add<ModelRenderer>();
        block->SetModel(Resources::Load<Model>("Block"));
        block->Object().LocalPosition = position;
        return block;
    }

    /// The colour of the next frame where a point of the world appears.
    glm::ivec3 ColourAt(const Engine& engine, const glm::vec3& point) const
    {
        RunFrames(1, 0);
        const auto picture = engine.TakePicture();
        const glm::ivec2 pixel =
            glm::vec2(m_Camera->WorldToViewportPoint(point)) * glm::vec2(picture.Width, picture.Height);
        const auto* bytes = &picture.Pixels.at(4ul * ((picture.Height - 1 - pixel.y) * picture.Width + pixel.x));
        return {bytes[0], bytes[1], bytes[2]};
    }

    const Ref<Camera> m_Camera = SceneObject::Create("Eye")->Add<Camera>();
};

TEST_F(WorldTest, AModelShowsWhereTheCameraSaysAndBehindAWallOnlyAsItsHighlight)
{
    const Engine engine("World", true);
    ShowYard();
    const glm::vec3 open(3, 1.5f, 2), hidden(0, 1.5f, 7);
    EXPECT_LT(m_Camera->WorldToScreenPoint(-hidden).z, 0) << "behind the eye";
    const auto sky = ColourAt(engine, open);
    const auto wall = ColourAt(engine, hidden);
    const auto block = ShowBlock(open);
    EXPECT_NE(ColourAt(engine, open), sky);
    m_Camera->CullingMask = 1;
    block->Object().Layer = 9;
    EXPECT_EQ(ColourAt(engine, open), sky);

    const auto lurker = ShowBlock(hidden);
    EXPECT_EQ(ColourAt(engine, hidden), wall);
    lurker->Highlight = Colour{1, 0, 0};
    const auto marked = ColourAt(engine, hidden);
    EXPECT_GT(marked.r, marked.b + 50);
}

TEST_F(WorldTest, EveryGraphicsOptionChangesThePicture)
{
    const Engine engine("World", true);
    ShowYard();
    ShowBlock({2, 0.5f, 1})->CastsShadow = true;
    m_Camera->ColourGrading = Resources::Load<Grading>("Dusk");
    const std::pair<const char*, std::function<void()>> CHANGES[] = {
        {"fog", [] { Graphics::HasFog = false; }},        {"shadows", [] { Graphics::HasShadows = false; }},
        {"flares", [] { Graphics::HasFlares = false; }},  {"grading", [this] { m_Camera->IsGrading = true; }},
        {"anti-aliasing", [] { Graphics::Samples = 4; }}, {"resolution", [] { Graphics::Scale = 0.5f; }}};
    RunFrames(1, 0);
    for (const auto& [name, change] : CHANGES)
    {
        const auto before = engine.TakePicture();
        RunFrames(1, 0);
        ASSERT_TRUE(engine.TakePicture().Pixels == before.Pixels);
        change();
        RunFrames(1, 0);
        const auto after = engine.TakePicture();
        EXPECT_FALSE(after.Pixels == before.Pixels) << name;
        EXPECT_EQ(after.Width, before.Width) << "the interface stays sharp";
    }
}

TEST_F(WorldTest, SceneryThatWasPreparedStepByStepLooksTheSameAndDisturbsNoPicture)
{
    const Engine engine("World", true);
    const auto yard = ShowYard();
    RunFrames(1, 0);
    const auto before = engine.TakePicture();
    const auto stage = std::make_shared<Stage>(Yard());
    int steps = 0;
    for (; !WorldRenderer::Shared().Prepare(&*stage, 0); ++steps)
    {
        RunFrames(1, 0);
        ASSERT_TRUE(engine.TakePicture().Pixels == before.Pixels) << "after step " << steps;
    }
    EXPECT_GT(steps, 10);
    yard->Show(stage);
    RunFrames(1, 0);
    EXPECT_TRUE(engine.TakePicture().Pixels == before.Pixels);
}

TEST_F(WorldTest, AfterAPhoneTookTheGraphicsAwayThePictureIsTheSame)
{
    const Engine engine("World", true);
    ShowYard();
    ShowBlock({2, 0.5f, 1})->Object().Add<WorldText>()->Text = "128";
    const auto canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
    canvas->Add<Label>()->SetText("Hello");
    canvas->Add<Greeter>();
    RunFrames(1, 0);
    const auto before = engine.TakePicture();

    auto* const window = SDL_GL_GetCurrentWindow();
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    SDL_GL_CreateContext(window);
    SDL_Event loss{SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&loss);
    RunFrames(1, 0);
    EXPECT_TRUE(engine.TakePicture().Pixels == before.Pixels);
}

TEST_F(WorldTest, ParticlesAndTrailsLiveTheirTimeWithoutADisplay)
{
    const auto object = SceneObject::Create("Rocket");
    const auto trail = object->Add<TrailRenderer>();
    const auto sparks = object->Add<Particles>();
    sparks->Burst = 5;
    sparks->Duration = 0.1f;
    sparks->Play();
    for (int i = 0; i < 30; ++i)
    {
        object->LocalPosition.x += 1;
        RunFrames(1);
    }
    EXPECT_EQ(sparks->Count(), 5u);
    EXPECT_NEAR(distance(trail->Points.front(), trail->Points.back()), 60 * trail->Lifetime, 2);
    RunFrames(40);
    EXPECT_FALSE(sparks->IsPlaying());
}

TEST_F(WorldTest, AFlashGoesOutAndASolidSpeckShowsOnlyTheSidesThatFaceTheEye)
{
    const auto object = SceneObject::Create("Flash");
    object->LocalPosition.z = 5;
    const auto light = object->Add<PointLight>();
    light->Lifetime = 0.5f;
    const auto specks = object->Add<Particles>();
    specks->Burst = 1;
    specks->Solid = Resources::Load<Model>("Block");
    specks->Play();
    const auto draw = [&] {
        WorldDrawing drawing;
        light->AddTo(drawing);
        specks->AddTo(drawing);
        return drawing;
    };
    const float start = draw().Lamp.Amount.r;
    RunFrames(15);
    EXPECT_NEAR(draw().Lamp.Amount.r, start / 2, start / 20);
    EXPECT_LE(draw().Sprites.Vertices.size(), 3u * 6) << "at most half of a block";
    EXPECT_GE(draw().Sprites.Vertices.size(), 3u * 2);
    specks->IsLocal = true;
    object->LocalPosition.x = 20;
    EXPECT_TRUE(draw().Sprites.Vertices.empty()) << "beside the view";
    object->LocalPosition.x = 0;
    RunFrames(20);
    EXPECT_EQ(draw().Lamp.Amount.r, 0);
}

TEST_F(WorldTest, AShakeMovesItsCamerasAndTellsOfItsEndUnlessItIsCancelled)
{
    const auto shaker = SceneObject::Create("Rig")->Add<CameraShake>();
    shaker->Cameras = {m_Camera};
    int ends = 0;
    const Shake shake{.Count = 3, .Distance = 0.1f, .Displacement{1, 0, 0}, .OnDone = [&] { ++ends; }};
    shaker->Start(shake);
    RunFrames(2);
    EXPECT_NEAR(std::abs(m_Camera->Object().LocalPosition.x), 0.1f, 0.01f);
    RunFrames(30);
    EXPECT_EQ(m_Camera->Object().LocalPosition, glm::vec3(0));
    EXPECT_EQ(ends, 1);

    shaker->Start(shake);
    shaker->CancelAll();
    RunFrames(30);
    EXPECT_EQ(ends, 1);
}

TEST_F(WorldTest, TheWeaponCameraDrawsOverWallsThatAreNearer)
{
    const Engine engine("World", true);
    ShowYard();
    const glm::vec3 inWall(0, 1.5f, 5);
    const auto wall = ColourAt(engine, inWall);
    ShowBlock(inWall)->Object().Layer = 9;
    m_Camera->CullingMask = 1;
    const auto overlay = SceneObject::Create("Weapon", &m_Camera->Object())->Add<Camera>();
    overlay->IsOverlay = true;
    overlay->CullingMask = 1 << 9;
    EXPECT_NE(ColourAt(engine, inWall), wall);
    EXPECT_EQ(Camera::Main(), m_Camera);
}

TEST_F(WorldTest, ACameraViewLiesBetweenTheWidgetsBeforeAndAfterIt)
{
    const Engine engine("World", true);
    Write("templates/Page.yaml", R"(
name: Page
components: {Canvas: {}, Image: {tint: '#0000FF'}}
children:
- {name: View, rect: {anchor: centre, size: [600, 600]}, components: {CameraView: {}}}
- {name: Cover, rect: {anchor: centre, size: [20, 20]}, components: {Image: {tint: '#00FF00'}}})");
    m_Camera->SetEnabled(false);
    ShowBlock({0, 1.5f, 0});
    const auto page = Resources::Load<Template>("Page")->Instantiate();
    page->GetBelow<CameraView>()->Source = m_Camera;

    EXPECT_EQ(ColourAt(engine, {0, 1.5f, 0}), glm::ivec3(0, 255, 0));
    EXPECT_GT(ColourAt(engine, {0.3f, 1.5f, 0}).r, 100);
    EXPECT_EQ(ColourAt(engine, {1.1f, 1.5f, 0}), glm::ivec3(0, 0, 255)) << "its background is clear";
}

TEST_F(WorldTest, NothingIsDrawnBelowAnOpaqueCanvas)
{
    const Engine engine("World", true);
    ShowBlock({0, 1.5f, 0});
    SceneObject::Create("Page")->Add<Canvas>()->Object().Add<Image>();
    const auto cover = SceneObject::Create("Cover")->Add<Canvas>();
    for (const bool isOpaque : {false, true, false})
    {
        cover->SetOpaque(isOpaque);
        RunFrames(1, 0);
        EXPECT_EQ(Graphics::DrawCalls == 0, isOpaque);
        EXPECT_EQ(!Canvas::FindAt({9, 9}), isOpaque);
    }
}

TEST_F(WorldTest, ViewsOfSeveralSizesKeepTheirBuffersWhileTheyAreShown)
{
    const Engine engine("World", true);
    Write("templates/Page.yaml", R"(
name: Page
components: {Canvas: {}}
children:
- {name: Large, rect: {anchor: centre, size: [600, 600]}, components: {CameraView: {}}}
- {name: Small, rect: {anchor: centre, size: [200, 300]}, components: {CameraView: {}}})");
    m_Camera->SetEnabled(false);
    ShowBlock({0, 1.5f, 0});
    const auto page = Resources::Load<Template>("Page")->Instantiate();
    for (const auto& view : page->GetAllBelow<CameraView>())
        view->Source = m_Camera;
    RunFrames(2, 0);

    static int s_Made;
    static const auto MAKE = epoxy_glTexImage2D;
    epoxy_glTexImage2D = [](auto... values) {
        ++s_Made;
        MAKE(values...);
    };
    RunFrames(10, 0);
    EXPECT_EQ(s_Made, 0);

    static int s_Freed;
    static const auto FREE = epoxy_glDeleteFramebuffers;
    epoxy_glDeleteFramebuffers = [](auto... values) {
        ++s_Freed;
        FREE(values...);
    };
    page->Destroy();
    m_Camera->SetEnabled(true);
    RunFrames(3, 0);
    EXPECT_EQ(s_Freed, 2);
}

TEST_F(WorldTest, WhatAFigureBearsFadesWithIt)
{
    const auto figure = ShowBlock({0, 1.5f, -2.2f}); // 0.8 m before the eye
    const auto weapon = ShowBlock({0, 1.5f, 0});
    const auto opacity = [&] {
        const auto models = m_Camera->Look(1).Models;
        return std::pair(models.size(), models.back().Tint.a);
    };
    EXPECT_EQ(opacity(), std::pair(std::size_t{2}, 1.0f));
    m_Camera->Clearance = 1;
    EXPECT_EQ(opacity(), std::pair(std::size_t{2}, 1.0f)) << "nobody bears it yet";
    weapon->Object().SetParent(&figure->Object(), true);
    EXPECT_LT(opacity().second, 0.9f);
}

TEST_F(WorldTest, EffectsAreSeen)
{
    const Engine engine("World", true);
    ShowYard();
    PictureSheet sheet("build/effects.jpg");
    const auto expectSeen = [&](const Ref<SceneObject>& effect) {
        RunFrames(6, 0.07);
        const auto picture = engine.TakePicture();
        sheet.Add(picture);
        const auto name = effect->Name;
        effect->Destroy();
        RunFrames(1, 0);
        EXPECT_FALSE(engine.TakePicture().Pixels == picture.Pixels) << name;
    };
    for (const std::string name : {"BurningGround", "Explosion", "Forcefield", "Teleport", "Snowfall"})
    {
        const auto effect = Resources::Load<Template>("effects/" + name)->Instantiate();
        effect->LocalPosition.z = 2;
        expectSeen(effect);
    }

    const auto marks = SceneObject::Create("Marks");
    marks->LocalPosition = {0, 2, 1};
    marks->Add<WorldText>()->Text = "128";
    marks->Add<BulletHoles>()->Add({0.5f, 1.2f, 3.8f}, {0, 0, -1});
    expectSeen(marks);
}
