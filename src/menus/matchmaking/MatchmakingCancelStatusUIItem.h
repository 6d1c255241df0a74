#pragma once

#include "engine/scene/Component.h"

/// Offers the way out while there is one, and then says that the match is loading.
class MatchmakingCancelStatusUIItem : public Component
{
public:
    /// Shows nothing.
    void SetNone();

    /// Shows the way out, or that it is too late.
    void SetIsCancellable(bool isCancellable);

    DESCRIBE_AFTER(Component, MatchmakingCancelStatusUIItem, m_CancelLabel, m_LoadingLabel)

private:
    Ref<SceneObject> m_CancelLabel;
    Ref<SceneObject> m_LoadingLabel;
};
