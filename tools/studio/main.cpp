/*
 * Draws the pictures of the catalogue's characters, weapons, skins, kits, crates and maps, and
 * writes them below one folder. Command-line arguments narrow what is written, not what is drawn:
 * each picture is rendered first and then handed to Save, which drops the unwanted ones. Save also
 * ticks off the names it meets, so main must look for unmatched names after both drawing passes.
 */
#include "engine/Engine.h"
#include "engine/scene/Frame.h"
#include "match/maps/MapPlan.h"
#include "server/web/Catalogue.h"
#include "tools/studio/ItemPictures.h"
#include "tools/studio/MapPictures.h"

#include <iostream>
#include <map>

static const std::filesystem::path FOLDER = "assets/pictures/UI";
static std::map<std::string, bool> s_Wanted; ///< the names of the pictures to write, and which are; empty for all

static void Save(const Picture& picture, std::string_view kind, const std::string& file)
{
    // Names are compared without folder or extension, so the argument "random" selects
    // MapBanners/random.jpg.
    const auto found = s_Wanted.find(std::filesystem::path(file).stem());
    if (found != s_Wanted.end())
        found->second = true;
    else if (!s_Wanted.empty())
        return;
    std::filesystem::create_directories(FOLDER / kind);
    picture.Write(FOLDER / kind / file);
}

static void DrawItems(const GameCatalogue& game)
{
    const auto save = [](const Picture& picture, const auto& item) { Save(picture, "Items", *item->Id + ".png"); };
    for (const auto& character : game.Characters)
    {
        save(ItemPictures::OfCharacter(*character->Prefab), character);
        for (const auto& skin : game.CharacterSkins)
            if (skin->CharacterId == character->Id)
                save(ItemPictures::OfCharacter(*character->Prefab, *skin->Id), skin);
    }
    for (const auto& weapon : game.Weapons)
    {
        // Skipping here leaves out the weapon's skins too.
        if (!ItemPictures::HasWeapon(*weapon->Prefab))
            continue;
        save(ItemPictures::OfWeapon(*weapon->Prefab), weapon);
        for (const auto& skin : game.WeaponSkins)
            if (skin->WeaponId == weapon->Id)
                save(ItemPictures::OfWeapon(*weapon->Prefab, *skin->Id), skin);
    }
    for (const auto& kit : game.Kits)
        save(ItemPictures::OfKit(*kit->Prefab), kit);
    for (const auto& crate : game.Crates)
        save(ItemPictures::OfCrate(*crate->Id), crate);
}

static void DrawMaps(const GameCatalogue& game)
{
    std::vector<Picture> played;
    for (const auto& map : game.Maps)
    {
        const auto banner = MapPictures::Banner(*map->Id);
        Save(banner, "MapBanners", *map->Id + ".jpg");
        // Kept even if Save dropped it, since the mosaic needs the banners of all matchmaking
        // maps.
        if (map->MatchmakingAvailable)
            played.push_back(banner);
        // A map without spawns gets no minimap. The file is named after Name, not Id as the banner
        // is, so that is the argument that selects it.
        if (const auto plan = Resources::Load<MapPlan>(*map->Id); !plan->Places.Spawns.empty())
            Save(MapPictures::Minimap(plan->Scenery->Place), "Minimaps", *map->Name + ".png");
    }
    Save(MapPictures::Mosaic(played), "MapBanners", "random.jpg");
}

int main(int count, char** arguments)
{
    // The first argument is the program itself. Names start as false until Save meets them.
    for (const std::string name : std::span(arguments, count).subspan(1))
        s_Wanted[name] = false;
    Resources::AddFolder("assets");
    const Engine engine("Studio", true);
    const auto game = ReadCatalogue("server/catalogue", "assets/maps");
    DrawItems(game);
    DrawMaps(game);
    Frame::Quit();

    int status = 0;
    for (const auto& [name, isWritten] : s_Wanted)
        if (!isWritten)
        {
            std::cerr << "There is no picture of " << name << ".\n";
            status = 1;
        }
    // One unmatched name makes this 1, though the matched pictures have been handed on for
    // writing.
    return status;
}
