#pragma once

#include "core/util/MonoSingleton.h"
#include "menus/preview/AvatarLocation.h"

class ThirdPersonWeapon;
class UIAvatarDecorator;

/// Shows the player's character with his primary weapon behind the pages of the main menu.
class PlayerAvatarViewController : public MonoSingleton<PlayerAvatarViewController>
{
public:
    /// Makes the avatar what the loadout says. One that names something unknown is logged and changes nothing.
    void UpdatePlayerAvatar();

    /// Gives the models back to their pools.
    void UnloadPlayerAvatar();

    /// Lets the avatar glide to a place, and turn to the front.
    void SetAvatarLocation(AvatarLocation location);

    /// What marks that place.
    Ref<SceneObject> GetAvatarLocation() const;

    /// Shows the avatar or hides it.
    void SetVisible(bool isVisible);

    /// Lets the character stand as suits his weapon.
    void SetAnimation() const;

    DESCRIBE_AFTER(MonoSingleton, PlayerAvatarViewController, m_ModelMovementSpeed, m_ModelContainer, m_RigBase,
                   m_CenterPosition, m_OffsetPosiiton, m_OffScreenPosition, m_RotationResetTime)

private:
    void OnUpdate() override;

    /// Take another model unless the present one is from this template.
    void LoadCharacter(const std::string& prefab);
    void LoadWeapon(const std::string& prefab);

    void AttachWeapon() const;
    void UnloadCharacter();
    void UnloadWeapon();

    float m_ModelMovementSpeed = 8; ///< the share of its way that it would go in a second
    Ref<SceneObject> m_ModelContainer;
    Ref<SceneObject> m_RigBase; ///< what glides
    Ref<SceneObject> m_CenterPosition;
    Ref<SceneObject> m_OffsetPosiiton;
    Ref<SceneObject> m_OffScreenPosition;
    float m_RotationResetTime = 0.5f; ///< in seconds

    AvatarLocation m_AvatarLocation = AvatarLocation::Center;

    Ref<UIAvatarDecorator> m_PlayerCharacter;
    std::string m_CharacterPrefab;
    Ref<ThirdPersonWeapon> m_PlayerWeapon;
    std::string m_WeaponPrefab;
};
