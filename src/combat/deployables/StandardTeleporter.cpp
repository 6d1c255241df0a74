#include "combat/deployables/StandardTeleporter.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/effects/Effects.h"
#include "combat/kits/AimingSimulation.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/util/AngleConversion.h"
#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"

void StandardTeleporter::TeleportPlayer(BaseAvatar& avatar) const
{
    const float yaw = Spatial::EulerAngles(m_SpawnTarget->Rotation()).y;
    if (const auto me = Ref<BaseAvatar>(&avatar).As<LocalAvatar>(); me && !me->IsDead)
        me->TeleportPlayer(m_SpawnTarget->Position(), AngleConversion::Angle2Byte(yaw), true);
}

void StandardTeleporter::OnDeploy(uint8_t photonNumber)
{
    BaseDeployable::OnDeploy(photonNumber);
    if (IsLocal && GameManager::IsMultiplayer())
        GameManager::GameState()->MyAvatar->ActiveTeleporter = Ref<BaseDeployable>(this);
}

void StandardTeleporter::Activate()
{
    BaseDeployable::Activate();
    EndEffect();
    m_ActiveEffectInstance = Effects::Show(m_ActiveEffect, Object().Position(), Object().Rotation());
}

void StandardTeleporter::OnTriggeredBy(BaseAvatar& avatar)
{
    if (avatar.IsMe)
        avatar.ActiveTeleporter = {};
    TeleportPlayer(avatar);
}

void StandardTeleporter::Trigger()
{
    if (!std::exchange(IsActive, false))
        return;
    EndEffect();
    BaseDeployable::Trigger();
}

void StandardTeleporter::Dispose()
{
    const auto state = GameManager::GameState();
    const bool wasOnOffer = state && state->MyAvatar && state->MyAvatar->ActiveTeleporter.Get().Get() == this;
    EndEffect();
    BaseDeployable::Dispose();
    if (wasOnOffer)
        AimingSimulation::OnDeployOffered(false);
}

void StandardTeleporter::EndEffect()
{
    if (const auto effect = std::exchange(m_ActiveEffectInstance, {}).Get())
        ObjectPoolManager::Instance()->Recycle(effect);
}

COMPONENT(StandardTeleporter)
