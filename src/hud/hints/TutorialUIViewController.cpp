#include "hud/hints/TutorialUIViewController.h"

#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"

void TutorialUIViewController::SetState(TutorialUIState state) const
{
    m_LookMove->SetActive(state == TutorialUIState::LookAndMove);
    m_ProceedToMissionControl->SetActive(state == TutorialUIState::ProceedToMissionControl);
    m_TapToShoot->SetActive(state == TutorialUIState::TapToShoot);
}

void TutorialUIViewController::OnSkipPress()
{
    GameManager::Instance()->LoadMainMenu(UITag::None, true);
}

COMPONENT(TutorialUIViewController)
