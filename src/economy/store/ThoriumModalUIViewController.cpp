#include "economy/store/ThoriumModalUIViewController.h"

#include "core/text/GUIUtil.h"
#include "economy/common/Notices.h"
#include "economy/common/Prices.h"
#include "economy/store/StoreManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

bool ThoriumModalUIViewController::Require(int32_t thorium, std::function<void()> onExchangeComplete)
{
    const int32_t missing = thorium - GameDataManager::Profile()->Balance;
    if (missing <= 0)
        return true;

    Instance()->Setup(missing, std::move(onExchangeComplete));
    Instance()->Open();
    return false;
}

void ThoriumModalUIViewController::Setup(int32_t missingThorium, std::function<void()> onExchangeComplete)
{
    m_ThoriumNeeded = missingThorium;
    m_OnExchangeComplete = std::move(onExchangeComplete);
    m_ThoriumLabel->SetText(GUIUtil::FormatNumber("{0:N0}", missingThorium));
    Prices::ShowCredits(*m_CreditLabel, SharedRules::PriceOfThorium(missingThorium), Prices::WHITE);
}

void ThoriumModalUIViewController::OnExchangePressed()
{
    const int32_t price = SharedRules::PriceOfThorium(m_ThoriumNeeded);
    if (GameDataManager::Profile()->CreditBalance < price)
        return Notices::OfferCredits(price);

    StoreManager::Instance()->ExchangeCredits(m_ThoriumNeeded,
                                              [thorium = m_ThoriumNeeded, goOn = m_OnExchangeComplete] {
                                                  GameDataManager::Profile()->Balance += thorium;
                                                  Notices::ShowBalances();
                                                  goOn();
                                              });
    Close();
}

COMPONENT(ThoriumModalUIViewController)
