/*
 * Turns purchases and exchanges into analytics events. Gains and spendings both pass through
 * Report, which drops amounts of 0 or less, so callers needn't check them. A thorium purchase
 * sends up to three events: thorium gained, credits spent, and a design event that names the
 * package.
 */
#include "core/reports/StatsModuleEconomy.h"

#include "engine/device/Device.h"
#include "web/cache/GameDataManager.h"

static void Report(CurrencyFlow flow, StatsModuleEconomy::Currencies currency, int32_t amount,
                   StatsModuleEconomy::EventType eventType, const std::string& eventId)
{
    if (amount > 0)
        Device::Current().Analytics.ReportResource(flow, EnumName(currency), static_cast<float>(amount),
                                                   EnumName(eventType), eventId);
}

void StatsModuleEconomy::SourceCurrency(Currencies currency, int32_t amount, EventType eventType,
                                        const std::string& eventId) const
{
    Report(CurrencyFlow::Source, currency, amount, eventType, eventId);
}

void StatsModuleEconomy::SinkCurrency(Currencies currency, int32_t amount, EventType eventType,
                                      const std::string& eventId) const
{
    Report(CurrencyFlow::Sink, currency, amount, eventType, eventId);
}

void StatsModuleEconomy::ThoriumPurchase(const std::string& packageId) const
{
    const auto package = GameDataManager::ThoriumPacks.Find(packageId);
    // An unknown package sends nothing at all, not even the purchase event, since its amounts come
    // from the cached entry.
    if (packageId.empty() || !package)
        return;
    // Each side is filtered on its own: a package of 100 thorium for 0 credits reports the gain
    // and the purchase, but no spending.
    SourceCurrency(Currencies::Thorium, package->ThoriumAmount, EventType::PackagePurchase, packageId);
    SinkCurrency(Currencies::Credits, package->CreditCost, EventType::PackagePurchase, packageId);
    PurchaseEvent(Currencies::Thorium, packageId);
}

void StatsModuleEconomy::ExchangeCredits(int32_t thoriumReceived, int32_t creditsPaid) const
{
    SourceCurrency(Currencies::Thorium, thoriumReceived, EventType::ShopExchange, "ExchangeCredits");
    SinkCurrency(Currencies::Credits, creditsPaid, EventType::ShopExchange, "ExchangeCredits");
}

void StatsModuleEconomy::PurchaseEvent(Currencies currency, const std::string& packageId) const
{
    if (!packageId.empty()) // the service counts these under the name of the class, not under its path
        Device::Current().Analytics.ReportDesign(Format("StatsModuleEconomyPurchase:{0}:{1}", currency, packageId));
}
