#include "core/pools/ObjectPoolManager.h"

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneFixture.h"

class ObjectPoolManagerTest : public SceneFixture
{
protected:
    ObjectPoolManagerTest()
    {
        Write("templates/Effects/Spark.yaml", "{name: Spark, components: {AudioSource: }}");
        Write("templates/Bullets/Pellet.yaml", "name: Pellet");
        Write("scenes/Pools.yaml", "[{name: Pools, components: {ObjectPoolManager: {m_Templates: [Effects/Spark, "
                                   "Other/Spark, Gone], m_Folders: [Shells, Bullets]}}}]");
        Scenes::Load("Pools");
        RunFrames(1);
        EXPECT_EQ(TakeLog(LogType::Error).size(), 1u); // two pools called Spark
    }

    static ObjectPoolManager& Pools() { return *ObjectPoolManager::Instance(); }
    static const ObjectPool& Sparks() { return *Pools().Find("Spark"); }
};

TEST_F(ObjectPoolManagerTest, WhatComesBackIsHandedOutAgainOldestFirst)
{
    const auto home = SceneObject::Create("Home");
    home->SetPosition({5, 0, 0});
    home->LocalScale = {2, 2, 2};
    const auto first = Pools().Spawn("Spark", {1, 2, 3}, {0, 0, 1, 0}, home);
    const auto second = Pools().Spawn("Spark");
    EXPECT_TRUE(first->IsActiveInHierarchy());
    EXPECT_EQ(first->Parent(), home);
    EXPECT_EQ(first->Position(), glm::vec3(1, 2, 3));

    Pools().Recycle(second);
    Pools().Recycle(first);
    Pools().Recycle(first);
    EXPECT_EQ(Sparks().PooledObjectCount(), 2u);
    EXPECT_FALSE(first->IsActiveSelf());
    EXPECT_EQ(first->LocalPosition, glm::vec3(0));
    EXPECT_EQ(first->LocalRotation, glm::quat(1, 0, 0, 0));
    EXPECT_EQ(first->LocalScale, glm::vec3(1));

    EXPECT_EQ(Pools().Spawn("Spark"), first);
    EXPECT_EQ(Pools().Spawn("Spark"), second);

    Pools().Recycle(second);
    Pools().Dispose();
    EXPECT_FALSE(first);
    EXPECT_FALSE(second);
    EXPECT_EQ(Sparks().TotalObjectCount(), 0u);
    EXPECT_TRUE(Pools().Spawn("Spark"));
}

TEST_F(ObjectPoolManagerTest, EachTemplateInAFolderHasAPool)
{
    const auto pellet = Pools().Spawn("Pellet");
    Pools().Recycle(pellet);
    EXPECT_EQ(Pools().Spawn("Pellet"), pellet);
    EXPECT_EQ(Pools().Find("Slug"), nullptr);
}

TEST_F(ObjectPoolManagerTest, AnObjectGoesBackAfterItsTimeButNeverFromALaterUser)
{
    const auto spark = Pools().Spawn("Spark", {}, {1, 0, 0, 0}, {}, 2);
    RunFrames(1, 1.9);
    EXPECT_TRUE(spark->IsActiveSelf());

    Pools().Recycle(spark);
    EXPECT_EQ(Pools().Spawn("Spark", {}, {1, 0, 0, 0}, {}, 3), spark);
    RunFrames(10, 0.25);
    EXPECT_TRUE(spark->IsActiveSelf());
    RunFrames(4, 0.25);
    EXPECT_FALSE(spark->IsActiveSelf());
}

TEST_F(ObjectPoolManagerTest, WhatCantBeHadIsEmptyAndLogged)
{
    EXPECT_FALSE(Pools().Spawn<AudioSource>("Smoke"));
    EXPECT_FALSE(Pools().Spawn("Gone"));
    EXPECT_FALSE(Pools().Spawn<ObjectPoolManager>("Spark"));
    EXPECT_EQ(Sparks().PooledObjectCount(), 1u);
    EXPECT_EQ(TakeLog(LogType::Error),
              (std::vector<std::string>{
                  "Can't find prefab Smoke in the ObjectPool", "Failed to spawn object for prefab Smoke.",
                  "Could not load Resource at path Gone", "Failed to spawn gameobject for prefab Gone.",
                  "Failed to get component ObjectPoolManager for prefab Spark."}));
    EXPECT_TRUE(Pools().Spawn<AudioSource>("Spark"));
}

TEST_F(ObjectPoolManagerTest, AnObjectThatDiedWithItsSceneIsForgotten)
{
    const auto spark = Pools().Spawn("Spark");
    Pools().Recycle(spark);
    spark->Destroy();
    EXPECT_TRUE(Pools().Spawn("Spark"));

    const auto other = Pools().Spawn("Spark");
    other->Destroy();
    Pools().Recycle(other);
    Pools().Dispose();
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
}
