#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"

#include <thread>

static std::vector<std::string> s_Events;

class Resident : public Component
{
public:
    bool m_Stays = false;
    Ref<SceneObject> m_Refuge;

    DESCRIBE_AFTER(Component, Resident, m_Stays, m_Refuge)

private:
    void OnCreate() override
    {
        s_Events.push_back(Object().Name + " comes");
        if (m_Stays)
            Object().KeepAcrossLoads();
    }
    void OnStart() override { s_Events.push_back(Object().Name + " starts"); }
    void OnQuit() override { s_Events.push_back(Object().Name + " quits"); }
    void OnDestroy() override
    {
        s_Events.push_back(Object().Name + " goes");
        if (m_Refuge)
            Object().SetParent(m_Refuge);
    }
};
COMPONENT(Resident)

class ScenesTest : public SceneFixture
{
protected:
    ScenesTest()
    {
        Write("scenes/One.yaml", "- {name: a, components: {Resident: {}}}\n"
                                 "- {name: kept, children: [{name: b, components: {Resident: {stays: true}}}]}");
        Write("scenes/Two.yaml", "- {name: c, components: {Resident: {}}}");
    }

    static void ExpectEvents(const std::vector<std::string>& events) { EXPECT_EQ(std::exchange(s_Events, {}), events); }
};

TEST_F(ScenesTest, ImmediateLoadsRunInOrderAtTheNextFrame)
{
    Scenes::Load("One");
    Scenes::Load("Two");
    ExpectEvents({});
    RunFrames(1);
    ExpectEvents({"a comes", "b comes", "a goes", "c comes", "b starts", "c starts"});
    EXPECT_TRUE(Scenes::Find("/b"));
    EXPECT_FALSE(Scenes::Find("/kept"));
    EXPECT_EQ(Scenes::FindAll<Resident>().size(), 2u);
    Frame::Quit();
    ExpectEvents({"b quits", "c quits", "c goes", "b goes"});
}

TEST_F(ScenesTest, AllObjectsEndAlsoWhenOneMovesMeanwhile)
{
    Write("scenes/Flight.yaml", "- {name: a, components: {Resident: {m_Refuge: /c}}}\n"
                                "- {name: b, components: {Resident: {}}}\n"
                                "- {name: c, components: {Resident: {}}}");
    Scenes::Load("Flight");
    RunFrames(1);
    s_Events.clear();
    Scenes::Load("Two");
    RunFrames(1);
    ExpectEvents({"a goes", "b goes", "c goes", "c comes", "c starts"});
}

TEST_F(ScenesTest, BackgroundLoadsLetFramesGoOn)
{
    const auto load = Scenes::LoadInBackground("Two");
    Write("scenes/Broken.yaml", "- {name: [");
    const auto broken = Scenes::LoadInBackground("Broken");
    EXPECT_FALSE(load->IsDone());
    const auto isBroken = [&] {
        try
        {
            return broken->IsDone();
        }
        catch (const ParseError&)
        {
            return true;
        }
    };
    for (int i = 0; i < 1000 && !(load->IsDone() && isBroken()); ++i)
    {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        RunFrames(1);
    }
    EXPECT_TRUE(load->IsDone());
    EXPECT_THROW(broken->IsDone(), ParseError);
    ExpectEvents({"c comes", "c starts"});
}
