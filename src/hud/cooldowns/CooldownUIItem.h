#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"
#include "net/protocol/MatchEnumerations.h"

class Image;
class Texture;

/// The icon of a power-up, in a ring that empties with its time.
class CooldownUIItem : public Component
{
public:
    ::PowerupType PowerupType{};

    /// Whether it shows a power-up.
    bool IsActive() const;

    /// Shows a power-up that lasts for some seconds. One that is shown already starts anew, and keeps its pace.
    void Setup(::PowerupType type, Asset<Texture> icon, float seconds);

    /// Lets seconds pass; it hides when none are left.
    void Step(float seconds);

    /// Hides it.
    void Deactivate() const;

    DESCRIBE_AFTER(Component, CooldownUIItem, m_Icon, m_Progress)

private:
    Ref<Image> m_Icon;
    Ref<Image> m_Progress;
    float m_CurrentTime = 0; ///< seconds left
    float m_Length = 0;      ///< the seconds of a full ring
};
