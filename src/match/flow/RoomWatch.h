#pragma once

#include "engine/scene/Component.h"

/// Tells the player when nothing comes from the room any more, which a still picture doesn't. While that is short he
/// plays on; then he is offered to leave.
class RoomWatch : public Component
{
public:
    DESCRIBE_AFTER(Component, RoomWatch, m_Notice)

private:
    void OnUpdate() override;

    Ref<SceneObject> m_Notice;
    bool m_HasOffered = false;
};
