#include "core/util/MonoSingleton.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"

/// A manager with nothing to manage.
class ProbeManager : public MonoSingleton<ProbeManager>
{
public:
    DESCRIBE_AFTER(MonoSingleton, ProbeManager)
};
COMPONENT(ProbeManager)

class MonoSingletonTest : public SceneFixture
{
};

TEST_F(MonoSingletonTest, OneManagerIsRegisteredUntilItIsDestroyed)
{
    EXPECT_FALSE(ProbeManager::IsInitialized());
    EXPECT_FALSE(ProbeManager::Instance());

    const auto object = SceneObject::Create("Managers");
    const auto first = object->Add<ProbeManager>();
    const auto second = object->Add<ProbeManager>();
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u);
    EXPECT_EQ(ProbeManager::Instance(), first);
    EXPECT_TRUE(second);

    second->Destroy();
    EXPECT_EQ(ProbeManager::Instance(), first);

    first->Destroy();
    EXPECT_FALSE(ProbeManager::IsInitialized());
    const auto next = SceneObject::Create("Next")->Add<ProbeManager>();
    EXPECT_EQ(ProbeManager::Instance(), next);
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
}
