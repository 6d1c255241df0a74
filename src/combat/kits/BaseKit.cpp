#include "combat/kits/BaseKit.h"

#include "avatar/input/InputManager.h"
#include "avatar/players/LocalAvatar.h"
#include "avatar/players/RemoteAvatar.h"
#include "combat/kits/AimingSimulation.h"
#include "combat/kits/KitEmissionType.h"
#include "combat/kits/KitManager.h"
#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "core/util/EnumUtil.h"
#include "core/util/Spatial.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "match/flow/MultiplayerGameState.h"

void BaseKit::Initialize(Ref<BaseAvatar> avatar, std::shared_ptr<const Models::Kit> kit)
{
    m_BaseAvatar = avatar;
    Object().SetParent(&avatar->Object());
    Object().LocalPosition = {};
    Object().LocalRotation = Spatial::NO_ROTATION;
    m_AudioSource = Object().Get<AudioSource>();
    m_Kit = std::move(kit);
    Cooldown = m_Kit->Properties->CooldownTime;
    m_NextAllowedActivateTime = Time::Now;
    m_IsSimulated = static_cast<bool>(avatar.As<RemoteAvatar>());
    m_IsInitialized = true;
    IsEquipped = IsReady = IsDeploying = false;

    const auto emission = EnumUtil::ParseEnum<KitEmissionType>(m_Kit->Properties->EmissionType.value_or(""));
    const auto simulation = Scenes::Find(Format("{0}{1}Simulation", AimingSimulation::BaseGameObjectPath, emission));
    m_AimingSimulation = simulation ? simulation->Get<AimingSimulation>() : Ref<AimingSimulation>();
}

void BaseKit::Equip()
{
    IsEquipped = true;
    IsReady = false;
    IsDeploying = false;
}

void BaseKit::Activate()
{
    AudioManager::Instance()->PlaySFX(m_ActivateSound, m_AudioSource);
    if (m_IsSimulated)
        return;
    IsReady = true;
    IsDeploying = false;
}

bool BaseKit::TryDeploy()
{
    const auto state = GameManager::GameState();
    const auto refuse = [this](auto log, std::string_view reason) {
        log(reason, this);
        return false;
    };
    if (!m_IsInitialized)
        return refuse(Log::Error, "Cannot activate this quickitem as it is not initialized.");
    if (!state->KitManager().CanCreateLocalDeployable())
        return refuse(Log::Error, "Cannot create local deployable.");
    if (!state->KitManager().CanEmitKit())
        return refuse(Log::Error, "Cannot emmit any more kits until respawn.");
    if (GameManager::IsMultiplayer() && state->MyAvatar->ActiveTeleporter)
        return refuse(Log::Error, "Cannot create local deployable because there's an active teleport already in game.");
    if (state->IsWarmupMatchState())
        return refuse(Log::Warning, "Cannot deploy during warmup.");
    if (!InputManager::Instance()->IsListening())
        return refuse(Log::Warning, "Input not enabled");
    if (!IsAiming())
        return refuse(Log::Warning, "Not aiming");
    if (!IsAimingTargetValid())
        return refuse(Log::Warning, "Aiming target not valid");
    if (IsCoolingDown())
        return refuse(Log::Warning, "Kit still cooling down");
    m_AimingSimulation->Settle();
    InitDeploy();
    return true;
}

void BaseKit::Deploy()
{
    const auto match = MultiplayerGameState::Current();
    if (m_IsSimulated || !match || !match->IsMatchInProgress)
        return;
    match->KitManager().DeployLocalKit(m_BaseAvatar->PhotonNumber(), m_Kit->Id.value_or(""),
                                       m_AimingSimulation->TargetPosition,
                                       Spatial::EulerAngles(m_AimingSimulation->TargetRotation), 0);
}

bool BaseKit::IsAiming() const
{
    return m_AimingSimulation && m_AimingSimulation->IsAiming();
}

bool BaseKit::IsAimingTargetValid() const
{
    return m_AimingSimulation && m_AimingSimulation->IsTargetValid;
}

bool BaseKit::IsThrowable() const
{
    return m_AimingSimulation && m_AimingSimulation->IsThrow();
}

bool BaseKit::IsCoolingDown() const
{
    return Time::Now < m_NextAllowedActivateTime;
}
