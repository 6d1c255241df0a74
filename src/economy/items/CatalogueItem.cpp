#include "economy/items/CatalogueItem.h"

#include "core/reports/StatsManager.h"
#include "core/text/CatalogueTexts.h"
#include "economy/items/ItemTraits.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebRequestError.h"

CatalogueItem::CatalogueItem(ItemKind kind, const auto& record)
    : Kind(kind)
    , Id(record.Id.value_or(""))
    , Name(CatalogueTexts::Name(record.Name))
    , Description(CatalogueTexts::Description(record.Name, record.Description))
    , Prefab(record.Prefab.value_or(""))
    , LevelLock(record.LevelLock)
    , MaxLevel(record.MaxUpgradeLevel)
{
}

CatalogueItem::CatalogueItem(const Models::Character& character) : CatalogueItem(ItemKind::Character, character) {}

CatalogueItem::CatalogueItem(const Models::Weapon& weapon) : CatalogueItem(ItemKind::Weapon, weapon) {}

std::optional<CatalogueItem> CatalogueItem::Find(ItemKind kind, const std::optional<std::string>& id)
{
    return WithTraits(kind, [&](auto traits) {
        const auto record = traits.Items.Find(id);
        return record ? std::optional(CatalogueItem(*record)) : std::nullopt;
    });
}

std::vector<CatalogueItem> CatalogueItem::Listed(ItemKind kind)
{
    std::vector<CatalogueItem> listed;
    WithTraits(kind, [&](auto traits) {
        for (const auto& [id, record] : traits.Items)
            if (record->AppearsInInventory)
                listed.emplace_back(*record);
    });
    std::ranges::stable_sort(listed, {}, &CatalogueItem::LevelLock);
    return listed;
}

void CatalogueItem::TakeOwned(ItemKind kind, const Models::Inventory& reply)
{
    WithTraits(kind, [&](auto traits) {
        const auto& items = reply.*traits.ITEMS_IN_REPLY;
        for (const auto& item : items)
            if (const auto before = traits.OwnedItems.Find(item->Id))
                item->SkinId = before->SkinId;
        if (!items.empty())
            traits.OwnedItems = items;
    });
    GameDataManager::RefreshLoadout();
}

bool CatalogueItem::IsOwned() const
{
    return WithTraits(Kind, [&](auto traits) { return traits.OwnedItems.Contains(Id); });
}

bool CatalogueItem::IsLocked() const
{
    return GameDataManager::Profile()->Level < LevelLock;
}

void CatalogueItem::Acquire() const
{
    WithTraits(Kind, [&](auto traits) { traits.AddItem(*traits.Items.At(Id)); });
}

int32_t CatalogueItem::Level() const
{
    return WithTraits(Kind, [&](auto traits) { return GameDataManager::GetCurrentLevel(*traits.Items.At(Id)); });
}

int32_t CatalogueItem::Cards() const
{
    return WithTraits(Kind, [&](auto traits) { return GameDataManager::GetCardQuantity(Id, traits.CARDS); });
}

Models::ItemUpgradeCost CatalogueItem::UpgradeCost() const
{
    return WithTraits(Kind, [&](auto traits) { return *GameDataManager::GetUpgradeCost(*traits.Items.At(Id)); });
}

static void BookUpgrade(const CatalogueItem& item, const Models::Inventory& reply)
{
    const auto cost = item.UpgradeCost();
    GameDataManager::Profile()->Balance -= cost.ThoriumCost;
    if (item.Kind == ItemKind::Weapon)
        StatsManager::Instance.Economy.SinkCurrency(StatsModuleEconomy::Currencies::Thorium, cost.ThoriumCost,
                                                    StatsModuleEconomy::EventType::WeaponUpgrade, item.Id);

    WithTraits(item.Kind, [&](auto traits) {
        GameDataManager::RemoveCards(item.Id, traits.CARDS, cost.CardCost);
        ++traits.OwnedItems.At(item.Id)->Level;
    });
    CatalogueItem::TakeOwned(item.Kind, reply);
}

void CatalogueItem::Upgrade(std::function<void()> onSuccess, OnWebError onError) const
{
    const auto book = [item = *this, onSuccess](std::shared_ptr<Models::Inventory> reply) {
        BookUpgrade(item, *reply);
        onSuccess();
    };
    const auto judge =
        UnlessMade([item = *this, level = Level()] { return item.Level() > level; }, onSuccess, std::move(onError));
    WithTraits(Kind, [&](auto traits) { traits.Upgrade(GameDataManager::PlayerId, Id, book, judge); });
}

std::string CatalogueItem::SkinId() const
{
    return WithTraits(Kind, [&](auto traits) {
        const auto skin = GameDataManager::GetCurrentSkin(*traits.Items.At(Id));
        return skin ? *skin->Id : "";
    });
}

void CatalogueItem::Wear(const std::string& skinId) const
{
    WithTraits(Kind, [&](auto traits) {
        if (const auto owned = traits.OwnedItems.Find(Id))
            owned->SkinId = skinId;
    });
    GameDataManager::RefreshLoadout();
}

void CatalogueItem::SendSkin(OnWebError onError) const
{
    const auto skinId = SkinId();
    const auto judge = UnlessMade([=, item = *this] { return item.SkinId() == skinId; }, [] {}, std::move(onError));
    WithTraits(Kind, [&](auto traits) {
        if (skinId.empty())
            traits.RemoveSkin(GameDataManager::PlayerId, Id, {}, judge);
        else
            traits.ApplySkin(GameDataManager::PlayerId, Id, skinId, {}, judge);
    });
}
