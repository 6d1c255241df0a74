#pragma once

#include "engine/scene/Component.h"

/// Tells the player when nothing comes from the room any more, which a still picture doesn't, and after a while offers
/// him to leave. He plays on as long as he likes, since the link may return.
class RoomWatch : public Component
{
public:
    /// Whether the room has been silent for so long that whoever leaves has lost his link, and hasn't quit.
    static bool OffersToLeave();

    DESCRIBE_AFTER(Component, RoomWatch, m_Notice, m_WayOut, OnLeaveButtonPress)

private:
    void OnUpdate() override;
    void OnLeaveButtonPress();

    Ref<SceneObject> m_Notice;
    Ref<SceneObject> m_WayOut;
};
