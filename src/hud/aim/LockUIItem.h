#pragma once

#include "engine/scene/Component.h"
#include "engine/world/Gradient.h"

class Image;

/// A ring over whom a weapon is locking on to, which closes as it does.
class LockUIItem : public Component
{
public:
    /// Follows a target, and shows.
    void Setup(Ref<SceneObject> target);

    /// From 0 to 1.
    void SetProgress(float progress) const;

    /// Whether the target is too far or too near, which opens the ring again.
    bool OutOfRange() const { return m_OutOfRange; }
    void SetOutOfRange(bool isOutOfRange);

    void SetVisible(bool isVisible) const;

    /// Follows nothing, and hides.
    void Reset();

    DESCRIBE_AFTER(Component, LockUIItem, m_LockIcon, m_ProgressColor)

private:
    void OnLateUpdate() override;

    Ref<Image> m_LockIcon;
    Gradient m_ProgressColor;
    Ref<SceneObject> m_Target;
    bool m_OutOfRange = false;
};
