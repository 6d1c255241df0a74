#include "avatar/camera/GameCamera.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/bullets/BulletImpact.h"
#include "combat/kits/KitManager.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/DoorTrigger.h"
#include "combat/props/HitTarget.h"
#include "combat/props/PropManager.h"
#include "combat/props/Teleporter.h"
#include "core/pools/ObjectPoolManager.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/rooms/ModeGameRoom.h"

static constexpr auto EXPLOSION = "ExplosionPfx";

// How an explosion shakes the camera.
static constexpr int32_t SHAKE_COUNT = 16;
static constexpr float SHAKE_DISTANCE = 0.2f;
static constexpr float SHAKE_SPEED = 100;
static constexpr float SHAKE_DECAY = 0.1f;
static const glm::vec3 SHAKE_DISPLACEMENT{0.1f};
static const glm::vec3 SHAKE_ROTATION{5};

void ModeGameRoom::OnExplosion(const ShortVector3& position, float radius)
{
    ObjectPoolManager::Instance()->Spawn(EXPLOSION, position, {1, 0, 0, 0}, m_GameState->TempGameObjects());
    BulletImpact::Instance()->AddScorch(position);
    const auto avatar = m_GameState->MyAvatar;
    if (!avatar)
        return;
    const glm::vec3 way = position - avatar->Body->Position();
    if (glm::dot(way, way) < 2 * radius * radius)
        GameCamera::Instance()->ShakeCamera(SHAKE_COUNT, SHAKE_DISTANCE, SHAKE_SPEED, SHAKE_DECAY, SHAKE_DISPLACEMENT,
                                            SHAKE_ROTATION);
}

void ModeGameRoom::OnPropsEmitted(uint8_t, const std::vector<PhotonProp>& props)
{
    Log::Info(Format("{0} Registering {1} props.", Origin("OnPropsEmitted"), props.size()));
    for (const auto& prop : props)
        m_GameState->PropManager().OnPropEmitted(prop.Id, prop.PropId.value_or(""), prop.Position, prop.Rotation);
}

void ModeGameRoom::OnPropsRemoved(const std::vector<int32_t>& ids)
{
    m_GameState->PropManager().OnPropsRemoved(ids);
}

void ModeGameRoom::OnPropDamaged(int32_t id, int32_t damage)
{
    m_GameState->PropManager().OnPropDamaged(id, damage);
}

void ModeGameRoom::OnPropDestroyed(int32_t id)
{
    m_GameState->PropManager().OnPropDestroyed(id);
}

void ModeGameRoom::OnPropDoorActionPerformed(int32_t doorId, DoorAction action)
{
    if (!Is(GameMode::Elimination))
        Log::Info(Format("{0}. DoorId:{1} Action:{2}.", Origin("OnPropDoorAction"), doorId, action));
    if (const auto door = m_GameState->PropManager().TryGetProp<DoorTrigger>(doorId))
        door->Action(action);
}

void ModeGameRoom::OnPropTeleporterTeleported(int32_t teleporterId, uint8_t photonNumber)
{
    Log::Info(Format("{0}. TeleporterId:{1}.", Origin("OnPropTeleporterTeleport"), teleporterId));
    if (const auto teleporter = m_GameState->PropManager().TryGetProp<Teleporter>(teleporterId))
        teleporter->Teleport(photonNumber);
}

void ModeGameRoom::OnPropHitTargetActivationChanged(int32_t hitTargetId, bool activation)
{
    Log::Info(
        Format("{0}. HitTargetId:{1} Activation:{2}.", Origin("OnPropHitTargetActivation"), hitTargetId, activation));
    if (const auto target = m_GameState->PropManager().TryGetProp<HitTarget>(hitTargetId))
        target->Activate(activation);
}

void ModeGameRoom::OnKitEmitted(uint8_t photonNumber, int32_t id, const glm::vec3& origin, const glm::vec3& direction,
                                const std::string& kitId)
{
    if (m_GameState->IsMe(photonNumber))
        m_GameState->KitManager().OnLocalKitEmitted(id);
    else
        m_GameState->KitManager().OnRemoteKitEmitted(photonNumber, kitId, origin, direction, id);
}

void ModeGameRoom::OnKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation)
{
    if (const auto deployable = m_GameState->KitManager().GetDeployable(id))
        deployable->Deploy(position, rotation);
}

void ModeGameRoom::OnKitActivated(int32_t id)
{
    m_GameState->KitManager().ActivateKit(id);
}

void ModeGameRoom::OnKitTriggered(uint8_t photonNumber, int32_t id)
{
    m_GameState->KitManager().OnKitTriggered(photonNumber, id);
}

void ModeGameRoom::OnKitRemoved(const std::vector<int32_t>& ids)
{
    m_GameState->KitManager().RemoveDeployables(ids);
}

void ModeGameRoom::OnPickupsEmitted(const std::vector<PhotonPickup>& pickups)
{
    m_GameState->PickupManager().OnPickupsEmitted(pickups);
}

void ModeGameRoom::OnPickupsRemoved(const std::vector<int32_t>& pickupIds)
{
    m_GameState->PickupManager().OnPickupsRemoved(pickupIds);
}

void ModeGameRoom::OnPickupTriggered(uint8_t photonNumber, int32_t id)
{
    m_GameState->PickupManager().OnPickupTriggered(photonNumber, id);
}
