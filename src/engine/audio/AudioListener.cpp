/*
 * Lists the listeners that run, in the order in which they began, and measures directions from the
 * last of them.
 */
#include "engine/audio/AudioListener.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static std::vector<const AudioListener*> s_Running;

glm::vec3 AudioListener::DirectionTo(const glm::vec3& position)
{
    // Without a listener, places count as if the ears were at the origin and not turned.
    if (s_Running.empty())
        return position;
    const auto& ears = s_Running.back()->Object();
    return ears.DirectionFromWorld(position - ears.Position());
}

void AudioListener::OnEnable()
{
    Component::OnEnable();
    s_Running.push_back(this);
}

void AudioListener::OnDisable()
{
    Component::OnDisable();
    std::erase(s_Running, this);
}

COMPONENT(AudioListener)
