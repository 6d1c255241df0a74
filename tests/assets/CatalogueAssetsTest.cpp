#include "combat/shooters/ReticleType.h"
#include "core/GameFixture.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/model/Material.h"
#include "engine/render/Texture.h"
#include "engine/scene/DataNode.h"
#include "server/web/Catalogue.h"

/// Looks for all that the game makes of the names in the catalogue.
class CatalogueAssetsTest : public GameFixture
{
protected:
    using Name = std::optional<std::string>;

    /// The pools whose names are these with a prefab's in them.
    static void ExpectPools(const Name& prefab, std::initializer_list<std::string_view> names)
    {
        for (const auto name : names)
            EXPECT_TRUE(ObjectPoolManager::Instance()->Find(Format(name, prefab))) << Format(name, prefab);
    }

    static void ExpectPicture(const Name& id) { EXPECT_TRUE(Resources::Load<Texture>("UI/Items/" + *id)) << *id; }

    /// Whether a character, or his attack, is never a player's.
    static bool IsTheRooms(const Name& id) { return id->starts_with("infected_") && !id->starts_with("infected_idd"); }

    const GameCatalogue m_Catalogue = ReadCatalogue("server/catalogue", "assets/maps");
};

TEST_F(CatalogueAssetsTest, CharactersWeaponsAndPickupsHaveTheirPoolsAndSkins)
{
    for (const auto& character : m_Catalogue.Characters)
    {
        ExpectPools(character->Prefab, {"{0}", "{0}Audio", "{0}Ragdoll", "{0}Explodable"});
        if (!IsTheRooms(character->Id))
            ExpectPools(character->Prefab, {"FPS_Hands_{0}"});
    }
    for (const auto& weapon : m_Catalogue.Weapons)
    {
        ExpectPools(weapon->Prefab, {"{0}TP"});
        if (!IsTheRooms(weapon->Id))
            ExpectPools(weapon->Prefab, {"{0}FP"});
    }
    for (const auto& level : m_Catalogue.WeaponUpgrades)
        EXPECT_TRUE(EnumValue<ReticleType>(*level->Properties->ReticleType, true)) << *level->Id;
    for (const auto& pickup : m_Catalogue.Pickups)
        ExpectPools(pickup->Prefab, {"{0}"});
    for (const auto& skin : m_Catalogue.CharacterSkins)
        EXPECT_TRUE(Resources::Load<Skin>(*skin->Id)) << *skin->Id;
    for (const auto& skin : m_Catalogue.WeaponSkins)
        EXPECT_TRUE(Resources::Load<Skin>(*skin->Id)) << *skin->Id;
}

TEST_F(CatalogueAssetsTest, NoTwoPoolsHaveOneName)
{
    std::map<std::string, std::string> folders;
    const auto managers = DataNode::ReadFile("assets/templates/Managers.yaml");
    for (const auto& folder : managers->Find("components")->Find("ObjectPoolManager")->Find("folders")->Items)
        for (const auto& file : std::filesystem::directory_iterator("assets/templates/" + folder.Text))
            if (const auto [other, isNew] = folders.emplace(file.path().stem(), folder.Text);
                !isNew && file.is_regular_file())
                ADD_FAILURE() << other->second << " has a " << other->first << " too: " << file.path();
}

TEST_F(CatalogueAssetsTest, KitsAndPropsHaveTheirPools)
{
    for (const auto& kit : m_Catalogue.Kits)
    {
        ExpectPools(kit->Prefab, {"{0}", "{0}FP", "{0}TP"});
        if (kit->Properties->EmissionType == "Place")
            ExpectPools(kit->Prefab, {"{0}Dummy"});
    }
    for (const auto& prop : m_Catalogue.Props)
        ExpectPools(prop->Prefab, {"{0}"});
}

TEST_F(CatalogueAssetsTest, TheMenusHaveAFigureAndAPictureOfAllThatTheyShow)
{
    for (const auto& character : m_Catalogue.Characters)
    {
        if (!IsTheRooms(character->Id))
            ExpectPools(character->Prefab, {"{0}UI"});
        ExpectPicture(character->Id);
    }
    for (const auto& weapon : m_Catalogue.Weapons)
        if (weapon->AppearsInInventory)
            ExpectPicture(weapon->Id);
    for (const auto& kit : m_Catalogue.Kits)
        ExpectPicture(kit->Id);
    for (const auto& skin : m_Catalogue.CharacterSkins)
        ExpectPicture(skin->Id);
    for (const auto& skin : m_Catalogue.WeaponSkins)
        ExpectPicture(skin->Id);
}
