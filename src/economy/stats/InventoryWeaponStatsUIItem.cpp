#include "economy/stats/InventoryWeaponStatsUIItem.h"

#include "core/text/LocalisationManager.h"
#include "economy/stats/StatNumericUIItem.h"
#include "economy/stats/StatUIItem.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"

static constexpr auto MAGAZINE = "global.stats.magazine";
static constexpr auto SHELLS = "global.stats.shells";

/// A type of weapons that has statistics to show.
struct GunStats
{
    std::string_view Type;
    bool HasAccuracy;
    std::string_view MagazineKey;
};

static constexpr GunStats GUNS[] = {
    {"assaultrifle", false, MAGAZINE}, {"machinegun", true, MAGAZINE},
    {"sniperrifle", false, MAGAZINE},  {"shotgun", true, SHELLS},
    {"handgun", false, MAGAZINE},      {"rocketlauncher", false, "global.stats.rockets"},
};

static constexpr std::array BARS = {&StatUIItem::SetDamage,   &StatUIItem::SetRange,  &StatUIItem::SetFireRate,
                                    &StatUIItem::SetAccuracy, &StatUIItem::SetReload, &StatUIItem::SetMobility};

static auto PropertiesAt(const Models::Weapon& weapon, int32_t level)
{
    return GameDataManager::GetWeaponProperties({weapon.Id, level, ""});
}

void InventoryWeaponStatsUIItem::SetWeapon(const Models::Weapon& weapon, bool showDelta)
{
    Reset();
    const int32_t level = GameDataManager::GetCurrentLevel(weapon);
    const auto current = PropertiesAt(weapon, level);
    const auto next =
        PropertiesAt(weapon, std::max(std::min(level + 1, weapon.MaxUpgradeLevel), GameDataManager::FIRST_LEVEL));
    const auto gun = std::ranges::find(GUNS, weapon.Type.value_or(""), &GunStats::Type);
    if (!current || !next || gun == std::end(GUNS))
        return;

    for (const auto setter : BARS)
    {
        if (setter == &StatUIItem::SetAccuracy && !gun->HasAccuracy)
            continue;
        auto& bar = NextBar();
        (bar.*setter)(*current, *next);
        bar.DisplayDelta(showDelta);
    }
    ShowMagazine(gun->MagazineKey, current->MagSize, next->MagSize, showDelta);
}

void InventoryWeaponStatsUIItem::ShowUpgrade(const Models::Weapon& weapon, int32_t level)
{
    Reset();
    const auto before = PropertiesAt(weapon, level - 1);
    const auto after = PropertiesAt(weapon, level);
    if (!before || !after)
        return;

    const auto showChanged = [&](auto property, auto setter) {
        if ((*before).*property == (*after).*property)
            return;
        auto& bar = NextBar();
        (bar.*setter)(*after, *after);
        bar.DisplayDelta(false);
    };
    showChanged(&Models::WeaponProperties::DamagePerProjectile, &StatUIItem::SetDamage);
    showChanged(&Models::WeaponProperties::Range, &StatUIItem::SetRange);
    showChanged(&Models::WeaponProperties::RoundsPerMinute, &StatUIItem::SetFireRate);
    showChanged(&Models::WeaponProperties::ReloadTimeSecs, &StatUIItem::SetReload);
    showChanged(&Models::WeaponProperties::Spread, &StatUIItem::SetAccuracy);
    showChanged(&Models::WeaponProperties::MovementModifier, &StatUIItem::SetMobility);
    if (before->MagSize != after->MagSize)
        ShowMagazine(weapon.Type == "shotgun" ? SHELLS : MAGAZINE, after->MagSize, after->MagSize, false);
}

void InventoryWeaponStatsUIItem::ShowMagazine(std::string_view key, int32_t size, int32_t nextSize, bool showDelta)
{
    auto& row = Magazine();
    row.Setup(LocalisationManager::Get(key), size, nextSize);
    row.DisplayDelta(showDelta);
}

COMPONENT(InventoryWeaponStatsUIItem)
