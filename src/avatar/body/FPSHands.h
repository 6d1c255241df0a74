#pragma once

#include "combat/skins/SkinWearer.h"
#include "engine/scene/SceneObject.h"

class Animator;
class BaseAvatar;

/// The hands that a player sees of himself.
class FPSHands : public Component
{
public:
    /// Makes the hands those of an avatar, with his skin.
    void Initialize(const Ref<BaseAvatar>& avatar);

    /// Gives the hands back to their pool.
    void Dispose();

    /// Shows or hides the hands, whose animator runs on.
    void SetVisible(bool isVisible);

    const Ref<Animator>& HandAnimator() const { return m_HandAnimator; }

    DESCRIBE_AFTER(Component, FPSHands, m_HandAnimator)

private:
    Ref<Animator> m_HandAnimator;
    SkinWearer m_Skin{SkinPaths::HANDS};
};
