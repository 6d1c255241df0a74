#include "combat/kits/KitManager.h"

#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/deployables/StandardForcefield.h"
#include "combat/kits/KitEmissionType.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/util/EnumUtil.h"
#include "core/util/Spatial.h"
#include "match/flow/MultiplayerGameState.h"
#include "ui/events/UIEventManager.h"
#include "web/cache/GameDataManager.h"

static constexpr auto UNKNOWN_KIT = "Kit {0} not found.";

Ref<SceneObject> KitManager::EmissionOrigin()
{
    return CharacterMotor::Instance()->Head();
}

bool KitManager::CanEmitKit() const
{
    const auto me = GameManager::GameState()->MyAvatar;
    const auto kit = me && me->Kit() ? GameDataManager::Kits.Find(me->Kit()->Id) : nullptr;
    if (!kit)
        return false;
    const int32_t most = kit->Properties->EmissionsPerSpawn;
    return most == 0 || m_LocalDeployableEmissions < most;
}

void KitManager::ResetLocal()
{
    if (const auto refused = std::exchange(m_LocalDeployable, {}).Get())
        refused->Dispose();
}

Ref<BaseDeployable> KitManager::DeployLocalKit(uint8_t photonNumber, const std::string& kitId,
                                               const glm::vec3& position, const glm::vec3& direction, int32_t id)
{
    return DeployKit(photonNumber, kitId, position, direction, true, id);
}

Ref<BaseDeployable> KitManager::OnRemoteKitEmitted(uint8_t photonNumber, const std::string& kitId,
                                                   const glm::vec3& origin, const glm::vec3& direction, int32_t id)
{
    return DeployKit(photonNumber, kitId, origin, direction, false, id);
}

void KitManager::OnLocalKitEmitted(int32_t id)
{
    const auto deployable = std::exchange(m_LocalDeployable, {}).Get();
    if (!deployable)
        return Log::Error(Format(
            "[KitManager.RegisterLocalDeployable] No locally deployed kit to assign an ID to. PhotonID:{0}", id));
    Register(deployable, id);
    Log::Info(Format("[KitManager.RegisterLocalDeployable] Assigned PhotonID:{0} to local deployable.", id));
}

Ref<BaseDeployable> KitManager::GetDeployable(int32_t id) const
{
    const auto* deployable = m_Deployables.Find(id);
    return deployable ? deployable->Get() : Ref<BaseDeployable>();
}

std::vector<Ref<StandardForcefield>> KitManager::GetActiveForcefields() const
{
    std::vector<Ref<StandardForcefield>> active;
    for (const auto& [id, deployable] : m_Deployables)
        if (const auto forcefield = deployable.Get().As<StandardForcefield>(); forcefield && forcefield->IsActive)
            active.push_back(forcefield);
    return active;
}

void KitManager::ActivateKit(int32_t id)
{
    Log::Info(Format("Activating kit with PhotonID:{0}", id));
    if (const auto deployable = GetDeployable(id))
        return deployable->Activate();
    Log::Error(Format("Cannot activate kitId {0} because it wasnt found.", id));
}

void KitManager::OnKitTriggered(uint8_t photonNumber, int32_t id)
{
    const auto deployable = GetDeployable(id);
    if (!deployable)
        return;
    if (const auto avatar = GameManager::GameState()->FindAvatar(photonNumber))
        deployable->OnTriggeredBy(*avatar);
    deployable->Trigger();
}

void KitManager::TriggerTeleporter(const BaseDeployable& teleporter)
{
    if (const auto room = MultiplayerGameState::CurrentRoom())
        room->SendKitTriggered(teleporter.Id);
}

void KitManager::RemoveDeployables(const std::vector<int32_t>& ids)
{
    for (const int32_t id : ids)
    {
        if (const auto deployable = GetDeployable(id))
        {
            m_Deployables.Erase(id);
            deployable->Remove();
        }
        else if (m_Deployables.Contains(id))
            Log::Error(Format("Tried to destroy quick item Id{0} but the GameObject doesn't exist.", id));
    }
}

void KitManager::DisposeAllDeployables()
{
    for (const auto& [id, deployable] : std::exchange(m_Deployables, {}))
        if (deployable)
            deployable->Dispose();
}

Ref<BaseDeployable> KitManager::CreateDeployable(const std::string& kitId, const glm::vec3& position,
                                                 const glm::vec3& direction)
{
    const auto kit = GameDataManager::Kits.Find(kitId);
    if (!kit)
    {
        Log::Error(Format(UNKNOWN_KIT, kitId));
        return {};
    }
    const auto deployable = ObjectPoolManager::Instance()->Spawn<BaseDeployable>(
        kit->Prefab.value_or(""), position, Spatial::FromEulerAngles(direction),
        GameManager::GameState()->TempGameObjects());
    if (!deployable)
        return {};
    deployable->KitId = kitId;
    deployable->Properties = kit->Properties;
    return deployable;
}

Ref<BaseDeployable> KitManager::DeployKit(uint8_t photonNumber, const std::string& kitId, const glm::vec3& position,
                                          const glm::vec3& direction, bool isLocal, int32_t id)
{
    const auto deployable = CreateDeployable(kitId, position, direction);
    if (!deployable)
    {
        Log::Error(Format(UNKNOWN_KIT, kitId));
        return {};
    }
    deployable->PhotonNumber = photonNumber;
    deployable->IsLocal = isLocal;
    if (isLocal)
    {
        Log::Info(Format("Set local deployable for KitId:{0}", kitId));
        m_LocalDeployable = deployable;
        AnnounceEmission(*deployable, direction, id);
        UIEventManager::OnKitDeploy({photonNumber, kitId});
    }
    else
        Register(deployable, id);
    deployable->OnDeploy(photonNumber);
    return deployable;
}

void KitManager::AnnounceEmission(const BaseDeployable& deployable, const glm::vec3& direction, int32_t id)
{
    const auto room = MultiplayerGameState::CurrentRoom();
    if (!room)
        return;
    const auto& me = *GameManager::GameState()->MyAvatar;
    const auto& place = deployable.Object();
    ++m_LocalDeployableEmissions;
    UIEventManager::OnKitEmissionStart({me.PhotonNumber(), me.Kit()});
    room->SendKitEmitted(place.Position(), direction);
    if (EnumUtil::ParseEnum<KitEmissionType>(deployable.Properties->EmissionType.value_or("")) !=
        KitEmissionType::Throw)
        room->SendKitDeployed(id, place.Position(), Spatial::EulerAngles(place.Rotation()));
}

void KitManager::Register(const Ref<BaseDeployable>& deployable, int32_t id)
{
    if (const auto older = GetDeployable(id))
    {
        Log::Error(Format("Tried to register a kit with a duplicated id {0}", id));
        older->Dispose();
    }
    m_Deployables[id] = deployable;
    deployable->SetPhotonId(id);
}
