#include "combat/volumes/MainMenuGatewayTrigger.h"

#include "avatar/motor/CharacterMotor.h"
#include "core/flow/GameManager.h"
#include "core/reports/StatsManager.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ComponentClass.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

void MainMenuGatewayTrigger::OnCreate()
{
    TriggerVolume::OnCreate();
    Object().Get<Collider>()->OnTriggerEnter.Add(this, [](const Ref<Collider>& visitor) {
        if (Visitors::IsAnybody(visitor))
            UIViewManager::ResetHistory();
    });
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
