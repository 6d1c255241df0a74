#include "economy/store/ThoriumModalUIViewController.h"

#include "economy/common/Notices.h"
#include "economy/common/Prices.h"
#include "economy/store/StoreManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"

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
    m_ThoriumLabel->SetText(Format("{0:N0}", missingThorium));
    Prices::ShowCredits(*m_CreditLabel, Prices::OfThorium(missingThorium), Prices::WHITE);
}

void ThoriumModalUIViewController::OnExchangePressed()
{
    if (GameDataManager::Profile()->CreditBalance < Prices::OfThorium(m_ThoriumNeeded))
        return;

    StoreManager::Instance()->ExchangeCredits(m_ThoriumNeeded,
                                              [thorium = m_ThoriumNeeded, goOn = m_OnExchangeComplete] {
                                                  GameDataManager::Profile()->Balance += thorium;
                                                  Notices::ShowBalances();
                                                  goOn();
                                              });
    Close();
}

COMPONENT(ThoriumModalUIViewController)
