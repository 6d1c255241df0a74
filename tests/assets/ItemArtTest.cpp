#include "engine/audio/AudioClip.h"
#include "engine/model/Model.h"
#include "engine/scene/DataNode.h"
#include "engine/scene/SceneFixture.h"

/// Holds the shipped models, skins and sounds against the catalogue.
class ItemArtTest : public SceneFixture
{
protected:
    ItemArtTest()
    {
        Resources::AddFolder("assets");
        const auto catalogue = DataNode::ReadFile("server/catalogue/Weapons.yaml");
        for (const auto& weapon : catalogue->Find("Arsenal")->Items)
            m_Weapons[weapon.Find("Id")->Text] = {weapon.Find("Prefab")->Text, weapon.Find("Type")->Text != "melee"};
    }

    struct Weapon
    {
        std::string Prefab;
        bool IsGun = false;
    };

    std::map<std::string, Weapon> m_Weapons;
};

TEST_F(ItemArtTest, EveryModelCanBeBuilt)
{
    for (const auto& entry : std::filesystem::recursive_directory_iterator("assets/models"))
        if (entry.is_regular_file())
            EXPECT_FALSE(AssetKind<Model>::Read(entry.path())->Indices.empty()) << entry.path();
}

TEST_F(ItemArtTest, EveryGunCanBeHeldFiredAndReloaded)
{
    for (const auto& [id, weapon] : m_Weapons)
    {
        if (!weapon.IsGun)
            continue;
        const auto model = Resources::Load<Model>("weapons/" + weapon.Prefab);
        ASSERT_TRUE(model) << id;
        for (const auto* anchor : {"RightHand", "Muzzle", "Magazine"})
            EXPECT_TRUE(model->Anchors.contains(anchor)) << id << " lacks " << anchor;
        const auto data = DataNode::ReadFile("assets/templates/weapons/shooters/" + weapon.Prefab + ".yaml");
        const auto& shooter = data->Find("components")->Items.at(0);
        for (const auto& sound : {shooter.Find("fireSounds")->Items.at(0), *shooter.Find("reloadSound")})
            EXPECT_TRUE(Resources::Load<AudioClip>(sound.Text)) << id << " lacks " << sound.Text;
    }
}

TEST_F(ItemArtTest, ASkinNamesOnlyWhatItsWeaponIsMadeOf)
{
    const auto catalogue = DataNode::ReadFile("server/catalogue/Skins.yaml");
    for (const auto& row : catalogue->Find("WeaponSkins")->Items)
    {
        const auto& id = row.Items[0].Text;
        const auto skin = Resources::Load<Skin>(id);
        const auto model = Resources::Load<Model>("weapons/" + m_Weapons.at(row.Items[1].Text).Prefab);
        ASSERT_TRUE(skin && model) << id;
        for (const auto& [name, look] : skin->Materials)
            EXPECT_EQ(std::ranges::count(model->Materials, name, &Material::Name), 1) << id << ": " << name;
    }
}
