#include "combat/volumes/MainMenuGatewayTrigger.h"

#include "avatar/motor/CharacterMotor.h"
#include "core/flow/GameManager.h"
#include "core/reports/StatsManager.h"
#include "engine/scene/ComponentClass.h"
#include "ui/views/UIViewManager.h"

void MainMenuGatewayTrigger::OnTriggerEnter(Ref<Collider> visitor)
{
    const bool isAnybody = Visitors::IsAnybody(visitor);
    TriggerVolume::OnTriggerEnter(visitor);
    if (isAnybody)
        UIViewManager::ResetHistory();
}

void MainMenuGatewayTrigger::OnPlayerEnter()
{
    if (!CharacterMotor::Instance()->IsEnabled() || !GameManager::GameState()->IsInGame())
        return;
    if (GameDataManager::Player->SessionCount == 1)
        StatsManager::Instance.Design.FTUE.TrainingMapExit();
    GameManager::Instance()->ReturnToMainMenu();
}

COMPONENT(MainMenuGatewayTrigger)
