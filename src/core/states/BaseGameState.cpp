#include "core/states/BaseGameState.h"

#include "combat/kits/KitManager.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "core/states/MapConfiguration.h"
#include "engine/scene/Scenes.h"

static constexpr auto TEMP_GO = "TempGO";

BaseGameState::BaseGameState(GameStateType type)
    : Type(type)
    , m_TempGameObjects(Scenes::Find(std::string("/") + TEMP_GO))
    , m_PickupManager(std::make_shared<::PickupManager>())
    , m_KitManager(std::make_shared<::KitManager>())
    , m_PropManager(std::make_shared<::PropManager>())
{
    if (m_TempGameObjects)
        return;
    m_TempGameObjects = SceneObject::Create(TEMP_GO);
    m_TempGameObjects->KeepAcrossLoads();
}

void BaseGameState::ResetMap()
{
    m_PropManager->ResetMapProps(*Map);
    ::PickupManager::ResetMapPickups(*Map);
}

Ref<BaseAvatar> BaseGameState::FindAvatar(uint8_t photonNumber) const
{
    const auto* avatar = Avatars.Find(photonNumber);
    return avatar ? *avatar : Ref<BaseAvatar>();
}

bool BaseGameState::IsMe(uint8_t photonNumber) const
{
    return MyAvatar && FindAvatar(photonNumber) == MyAvatar;
}
