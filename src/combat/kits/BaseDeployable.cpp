#include "combat/kits/BaseDeployable.h"

#include "combat/effects/Effects.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/sound/AudioManager.h"
#include "core/util/Spatial.h"

static constexpr float HEARD_WITHIN_METRES = 20;

void BaseDeployable::OnCreate()
{
    AudioSource = Object().Get<::AudioSource>();
}

void BaseDeployable::OnHit()
{
    if (const auto state = GameManager::GameState(); state && state->IsInGame())
        state->AddKitHit(Id);
}

void BaseDeployable::Dispose()
{
    IsActive = false;
    ObjectPoolManager::Instance()->Recycle(&Object());
    Id = 0;
}

void BaseDeployable::Deploy(const glm::vec3& position, const glm::vec3& rotation)
{
    Object().SetPosition(position);
    Object().SetRotation(Spatial::FromEulerAngles(rotation));
    IsActive = false;
}

void BaseDeployable::Activate()
{
    AudioManager::Instance()->PlaySFX(m_ActivationSound, AudioSource);
    IsActive = true;
}

void BaseDeployable::Trigger()
{
    ShowEffect(m_TriggerEffect, m_TriggerSoundEffect);
}

void BaseDeployable::Remove()
{
    ShowEffect(m_RemovalEffect, m_RemovalSoundEffect);
    Dispose();
}

void BaseDeployable::ShowEffect(const std::string& effect, const Asset<AudioClip>& sound) const
{
    Effects::Show(effect, Object().Position(), Object().Rotation());
    AudioManager::Instance()->PlaySFX(sound, Object().Position(), HEARD_WITHIN_METRES);
}
