#include "core/flow/GameManager.h"
#include "core/states/MapConfiguration.h"
#include "core/states/MenuGameState.h"
#include "net/client/GameServerFixture.h"

class SceneLoadingTest : public GameServerFixture
{
protected:
    SceneLoadingTest()
    {
        Write("scenes/Valley.yaml", "{name: Valley, components: {MapConfiguration: }}");
        Write("scenes/UIHud.yaml", "{name: UIHudCanvas, components: {KeptAcrossLoads: }}");
        GameManager::Initialize<MenuGameState>();
    }

    void Finish()
    {
        WaitFor([&] { return !m_Loader->IsLoadingLevel(); });
    }

    const Ref<GameManager> m_Loader = GameManager::Instance();
};

TEST_F(SceneLoadingTest, OneSceneLoadsAtATimeAndCallsBackAFrameAfterItRuns)
{
    uint32_t calledBack = 0;
    m_Loader->LoadLevel("");
    EXPECT_EQ(TakeLog(LogType::Error), Reports{"Scene Name is Null or Empty."});

    const auto onLoaded = [&] {
        calledBack = Time::Frame;
        m_Loader->LoadLevel("Inner");
    };
    m_Loader->LoadLevel("Valley", onLoaded, true);
    m_Loader->LoadLevel("Second");
    WaitFor([] { return static_cast<bool>(GameManager::GameState()->Map); });
    const auto firstFrame = Time::Frame;
    Finish();
    EXPECT_EQ(calledBack, firstFrame + 1);
    EXPECT_EQ(TakeLog(LogType::Warning), (Reports{"Ignoring duplicate call of StartLoadLevel on [Second].",
                                                  "Ignoring duplicate call of StartLoadLevel on [Inner]."}));
    EXPECT_TRUE(Scenes::Find("/UIHudCanvas"));

    m_Loader->LoadLevel("Valley");
    EXPECT_FALSE(Scenes::Find("/UIHudCanvas"));
}

TEST_F(SceneLoadingTest, AnErrorEndsOnlyItsOwnLoad)
{
    Write("scenes/Broken.yaml", "{name: Broken, components: {Nothing: }}");
    for (const auto* scene : {"Missing", "Broken", "Valley"})
    {
        m_Loader->LoadLevel(scene, [] { throw Error("after the load"); });
        Finish();
        EXPECT_EQ(TakeLog(LogType::Exception).size(), 1u) << scene;
    }
    EXPECT_TRUE(Scenes::Find("/Valley"));
}

TEST_F(SceneLoadingTest, TheRoomHearsOfThePlayerWhileAFrameOfTheLoadStandsStill)
{
    Request("create");
    WaitForReports();
    m_Loader->LoadLevel("Valley");
    Client().OpRaiseEvent(1, {}, true);
    for (int wait = 0; wait < 10'000 && ParrotPlugin::s_Operations == 0; ++wait)
        std::this_thread::sleep_for(1ms);
    EXPECT_EQ(ParrotPlugin::s_Operations, 1);
}
