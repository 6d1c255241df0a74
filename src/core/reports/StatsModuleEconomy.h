#pragma once

#include "core/reports/IStatsModule.h"
#include "engine/base/Enumeration.h"

/// Where the players' money comes from, and where it goes.
class StatsModuleEconomy : public IStatsModule
{
public:
    enum class Currencies
    {
        Credits,
        Thorium
    };

    /// The occasions on which money changes hands.
    enum class EventType
    {
        PackagePurchase = 1,
        ShopExchange,
        CrateOpen,
        CardPurchase,
        CratePurchase,
        WeaponUpgrade,
        WeaponSkinUnlock,
        CharacterSkinUnlock
    };

    std::string_view GetPath() const override { return "Economy:"; }

    /// Tell that the player got or spent an amount above 0; the id names the item that it was about.
    void SourceCurrency(Currencies currency, int32_t amount, EventType eventType, const std::string& eventId) const;
    void SinkCurrency(Currencies currency, int32_t amount, EventType eventType, const std::string& eventId) const;

    /// Tells all about the purchase of a package of thorium, if the game knows it.
    void ThoriumPurchase(const std::string& packageId) const;

    /// Tells both sides of an exchange.
    void ExchangeCredits(int32_t thoriumReceived, int32_t creditsPaid) const;

    /// Tells that a package of a currency was bought, if it has an id.
    void PurchaseEvent(Currencies currency, const std::string& packageId) const;
};
ENUMERATION(StatsModuleEconomy::Currencies, Credits, Thorium)
ENUMERATION(StatsModuleEconomy::EventType, PackagePurchase, ShopExchange, CrateOpen, CardPurchase, CratePurchase,
            WeaponUpgrade, WeaponSkinUnlock, CharacterSkinUnlock)
