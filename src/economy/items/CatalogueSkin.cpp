#include "economy/items/CatalogueSkin.h"

#include "core/reports/StatsManager.h"
#include "core/text/CatalogueTexts.h"
#include "economy/items/ItemTraits.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebRequestError.h"

std::optional<CatalogueSkin> CatalogueSkin::Find(ItemKind kind, const std::optional<std::string>& id)
{
    return WithTraits(kind, [&](auto traits) -> std::optional<CatalogueSkin> {
        const auto skin = traits.Skins.Find(id);
        if (!skin)
            return {};
        const auto itemId = ((*skin).*traits.ITEM_OF_SKIN).value_or("");
        return CatalogueSkin{kind,
                             *id,
                             itemId,
                             CatalogueTexts::Name(skin->Name),
                             RarityOf(skin->Rarity),
                             skin->Price,
                             skin->CardCost,
                             skin->LevelLock};
    });
}

std::vector<CatalogueSkin> CatalogueSkin::ListedFor(ItemKind kind, const std::string& itemId)
{
    std::vector<CatalogueSkin> listed;
    WithTraits(kind, [&](auto traits) {
        for (const auto& [id, skin] : traits.Skins)
        {
            const bool isShown = skin->DisplayOnlyOwned ? traits.OwnedSkins.Contains(id) : skin->AppearsInInventory;
            if (isShown && (*skin).*traits.ITEM_OF_SKIN == itemId)
                listed.push_back(*Find(kind, id));
        }
    });
    std::ranges::stable_sort(listed, {}, &CatalogueSkin::Rarity);
    return listed;
}

bool CatalogueSkin::IsOwned() const
{
    return WithTraits(Kind, [&](auto traits) { return traits.OwnedSkins.Contains(Id); });
}

bool CatalogueSkin::IsLocked() const
{
    return GameDataManager::Profile()->Level < LevelLock;
}

int32_t CatalogueSkin::Cards() const
{
    return WithTraits(Kind, [&](auto traits) { return GameDataManager::GetCardQuantity(Id, traits.SKIN_CARDS); });
}

static void BookUnlock(const CatalogueSkin& skin, const Models::Inventory& reply)
{
    WithTraits(skin.Kind, [&](auto traits) {
        const auto& owned = reply.*traits.SKINS_IN_REPLY;
        if (const auto found = std::ranges::find(owned, skin.Id, traits.ID_OF_OWNED_SKIN); found != owned.end())
            traits.AddSkin(*found);

        GameDataManager::Profile()->Balance -= skin.Price;
        StatsManager::Instance.Economy.SinkCurrency(StatsModuleEconomy::Currencies::Thorium, skin.Price,
                                                    traits.UNLOCK_EVENT, skin.Id);
        GameDataManager::RemoveCards(skin.Id, traits.SKIN_CARDS, skin.CardCost);
    });
}

void CatalogueSkin::Unlock(std::function<void()> onSuccess, OnWebError onError) const
{
    const auto book = [skin = *this, onSuccess](std::shared_ptr<Models::Inventory> reply) {
        BookUnlock(skin, *reply);
        onSuccess();
    };
    const auto judge = UnlessMade([skin = *this] { return skin.IsOwned(); }, onSuccess, std::move(onError));
    WithTraits(Kind, [&](auto traits) { traits.UnlockSkin(GameDataManager::PlayerId, Id, book, judge); });
}
