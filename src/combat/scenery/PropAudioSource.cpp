#include "combat/scenery/PropAudioSource.h"

#include "core/sound/AudioManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void PropAudioSource::OnEnable()
{
    Component::OnEnable();
    if (const auto audio = AudioManager::Instance())
        Object().Get<AudioSource>()->IsMuted = !audio->IsEnabled() || !audio->IsSFXEnabled();
}

COMPONENT(PropAudioSource)
