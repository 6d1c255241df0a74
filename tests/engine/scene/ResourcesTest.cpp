#include "engine/scene/SceneFixture.h"
#include "engine/scene/Template.h"

struct Tuning
{
    float Speed = 1;
    std::string Server = "none yet";
    std::vector<int> Steps{1, 2};

    DESCRIBE(Tuning, Speed, Server, Steps)
};

TEST_F(SceneFixture, SettingsAreLaidOverThoseThatShip)
{
    Write("settings/Tuning.yaml", "Speed: 2.5\nSteps: [3]");
    Write("deployment.yaml", "Tuning: {Server: 'http://localhost:80'}\nOther: {a: 1}");
    Resources::OverrideSettings(m_Folder / "deployment.yaml");
    const auto tuning = Resources::Load<Tuning>("Tuning");
    EXPECT_EQ(tuning->Speed, 2.5f);
    EXPECT_EQ(tuning->Server, "http://localhost:80");
    EXPECT_EQ(tuning->Steps, std::vector{3});
    EXPECT_THROW(Resources::OverrideSettings(m_Folder / "missing.yaml"), ParseError);
}

TEST_F(SceneFixture, MissingAssetsAreEmptyAndBrokenOnesToldOnce)
{
    Write("settings/Broken.yaml", "Speed: fast");
    EXPECT_FALSE(Resources::Load<Tuning>("Broken"));
    EXPECT_FALSE(Resources::Load<Tuning>("Broken"));
    const auto missing = Resources::Load<Tuning>("Missing");
    EXPECT_THROW((void)missing->Speed, EmptyReference);
    const auto errors = TakeLog(LogType::Error);
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_TRUE(errors[0].ends_with("Broken.yaml:1: 'fast' is no number")) << errors[0];
}

TEST_F(SceneFixture, NoPathLeadsOutOfTheFolderOfItsKind)
{
    Write("Outside.txt", "text");
    Write("texts/Inside.txt", "text");
    EXPECT_TRUE(Resources::Load<std::string>("Inside"));
    EXPECT_FALSE(Resources::Load<std::string>("../Outside"));
    EXPECT_FALSE(Resources::Load<std::string>((m_Folder / "Outside").string()));
}

TEST_F(SceneFixture, ATemplateWithinItselfIsOneError)
{
    Write("templates/Loop.yaml", "name: Loop\nchildren:\n- {template: Loop}");
    EXPECT_FALSE(Resources::Load<Template>("Loop"));
    const auto errors = TakeLog(LogType::Error);
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_TRUE(errors[0].ends_with("Loop.yaml:3: There is no template 'Loop'")) << errors[0];
}
