#include "core/text/IconAtlas.h"

#include "engine/scene/SceneFixture.h"

TEST_F(SceneFixture, IconsAreFoundByTheNameOfTheirFile)
{
    Resources::AddFolder("assets");
    Write("scenes/Icons.yaml",
          "{name: Icons, components: {IconAtlas: {icons: [flags/es, flags/es, flags/br], defaultIcon: icons/close}}}");
    Scenes::Load("Icons");
    RunFrames(1);
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u) << "for the name that comes twice";
    EXPECT_EQ(IconAtlas::GetIcon("br")->Name, "flags/br");
    EXPECT_EQ(IconAtlas::GetIcon("unheard_of")->Name, "icons/close");
    EXPECT_EQ(IconAtlas::GetIcon("default")->Name, "icons/close");

    IconAtlas::Instance()->Object().SetActive(false);
    EXPECT_EQ(IconAtlas::GetIcon("es")->Name, "flags/es");
}
