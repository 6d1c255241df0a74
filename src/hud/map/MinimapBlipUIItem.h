#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

class Image;
class MinimapUIViewController;
class Texture;
struct Colour;

/// What the minimap shows of an object or a place of the world; the picture of the map is one, too.
class MinimapBlipUIItem : public Component
{
public:
    static constexpr int ORDER = 1; ///< after the minimap has turned

    enum class BlipType
    {
        Map,
        Player,
        Friendly,
        Enemy,
        Death,
        FuelContainer
    };

    /// Lets it follow an object, or stay at a place. It may keep upright, and to the rim when it would leave the map.
    void Initialize(BlipType type, Ref<SceneObject> target, bool lockRotation, bool keepInBounds);
    void Initialize(BlipType type, const glm::vec3& position, bool lockRotation, bool keepInBounds);

    /// Colours its icon.
    void SetColor(const Colour& colour) const;

    /// Forgets what it stands for.
    void Clear();

    DESCRIBE_AFTER(Component, MinimapBlipUIItem, m_LockScale, m_MinScale, m_PlayerSprite, m_EnemySprite, m_DeathSprite,
                   m_FuelContainerSprite, m_Image)

private:
    void OnLateUpdate() override;

    Asset<Texture> IconOf(BlipType type) const;

    bool m_LockScale = false;
    float m_MinScale = 1;
    Asset<Texture> m_PlayerSprite;
    Asset<Texture> m_EnemySprite;
    Asset<Texture> m_DeathSprite;
    Asset<Texture> m_FuelContainerSprite;
    Ref<Image> m_Image;

    Ref<MinimapUIViewController> m_Minimap;
    BlipType m_Type{};
    Ref<SceneObject> m_Target;
    glm::vec3 m_Position{0}; ///< in the world, while it has no target
    bool m_LockRotation = false;
    bool m_KeepInBounds = true;
};
