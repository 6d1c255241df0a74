#include "hud/hints/BeginnersGuideUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"

static constexpr int FIRST_LEVEL = 1; ///< the player leaves it after a match or two

void BeginnersGuideUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    m_Controls->SetActive(GameDataManager::Profile()->Level <= FIRST_LEVEL);
}

COMPONENT(BeginnersGuideUIViewController)
