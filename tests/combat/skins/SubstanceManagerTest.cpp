#include "combat/skins/SubstanceManager.h"

#include "combat/skins/SkinWearer.h"
#include "core/GameFixture.h"
#include "engine/model/Material.h"
#include "engine/world/ModelRenderer.h"

class SubstanceManagerTest : public GameFixture
{
protected:
    static Ref<ModelRenderer> NewRenderer() { return SceneObject::Create("Model")->Add<ModelRenderer>(); }

    const Ref<SubstanceManager> m_Skins = SubstanceManager::Instance();
    const Ref<ModelRenderer> m_First = NewRenderer();
    const Ref<ModelRenderer> m_Second = NewRenderer();
};

TEST_F(SubstanceManagerTest, OneSkinIsLoadedInAFrameAndKeptUntilItsLastWearerIsReleased)
{
    const std::string icicle = "Skins/Weapons/TP/saber_icicle";
    m_Skins->QueueSubstance("Skins/Weapons/TP/nothing", {m_Second});
    m_Skins->QueueSubstance(icicle, {m_First, m_First});
    RunFrames(1);
    EXPECT_FALSE(m_First->GetSkin() || m_Second->GetSkin());
    RunFrames(1);
    EXPECT_EQ(m_First->GetSkin(), Resources::Load<Skin>("saber_icicle"));
    m_Skins->QueueSubstance(icicle, {m_Second});
    EXPECT_EQ(m_Second->GetSkin(), m_First->GetSkin());

    m_Skins->ReleaseRenderers(icicle, {m_First, m_Second});
    EXPECT_EQ(m_Skins->Substances().size(), 1);
    m_Skins->ReleaseRenderers(icicle, {m_First});
    EXPECT_TRUE(m_Skins->Substances().empty());
}

TEST_F(SubstanceManagerTest, AWearerGetsItsOwnLookBackAlsoWhenItChangesBeforeASkinIsLoaded)
{
    const auto own = Resources::Load<Skin>("sexton_chapel");
    m_First->SetSkin(own);
    SkinWearer wearer(SkinPaths::CHARACTERS);
    wearer.Wear("saber_icicle", {m_First});
    wearer.Wear("hound_old_grey", {m_First});
    RunFrames(2);
    EXPECT_EQ(m_First->GetSkin(), Resources::Load<Skin>("hound_old_grey"));

    wearer.Wear("saber_icicle", {m_First});
    wearer.Wear("", {m_First});
    RunFrames(2);
    EXPECT_EQ(m_First->GetSkin(), own);
    EXPECT_TRUE(m_Skins->Substances().empty());
}
