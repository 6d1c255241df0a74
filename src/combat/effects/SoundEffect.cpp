#include "combat/effects/SoundEffect.h"

#include "core/sound/AudioManager.h"
#include "engine/scene/ComponentClass.h"

void SoundEffect::OnEnable()
{
    if (const auto audio = AudioManager::Instance())
        audio->PlaySFX(m_Clip, Object().Position(), m_MaxDistance);
}

COMPONENT(SoundEffect)
