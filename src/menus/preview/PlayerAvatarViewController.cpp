#include "menus/preview/PlayerAvatarViewController.h"

#include "combat/weapons/ThirdPersonWeapon.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/util/ExtensionsTransform.h"
#include "core/util/Spatial.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "menus/preview/ModelPreviewRigController.h"
#include "menus/preview/UIAvatarDecorator.h"
#include "web/cache/GameDataManager.h"

/// Takes a model from a pool and lets it stand in a container as it was made.
template <class Model> static Ref<Model> SpawnIn(const Ref<SceneObject>& container, const std::string& poolName)
{
    const auto model = ObjectPoolManager::Instance()->Spawn<Model>(poolName);
    if (model)
    {
        model->Object().LocalScale = glm::vec3(1);
        model->Object().SetParent(container);
    }
    return model;
}

void PlayerAvatarViewController::UpdatePlayerAvatar()
{
    const auto loadout = GameDataManager::Loadout();
    if (loadout->Character->IsNullOrEmpty())
        return;

    const auto character = GameDataManager::Characters.Find(loadout->Character->Id);
    const auto weapon = GameDataManager::Weapons.Find(loadout->PrimaryWeapon->Id);
    if (!character || (!weapon && !loadout->PrimaryWeapon->IsNullOrEmpty()))
        return Log::Error(Format("[PlayerAvatarViewController] The loadout names what the game doesn't have: {0}",
                                 character ? loadout->PrimaryWeapon->Id : loadout->Character->Id));

    LoadCharacter(character->Prefab.value_or(""));
    if (!m_PlayerCharacter)
        return;
    m_PlayerCharacter->SetCharacterSkin(loadout->Character->SkinId.value_or(""), true);

    weapon ? LoadWeapon(weapon->Prefab.value_or("")) : UnloadWeapon();
    if (!m_PlayerWeapon)
        return;
    m_PlayerWeapon->SetWeaponSkin(loadout->PrimaryWeapon->SkinId.value_or(""), true);
    AttachWeapon();
    SetAnimation();
}

void PlayerAvatarViewController::LoadCharacter(const std::string& prefab)
{
    if (std::exchange(m_CharacterPrefab, prefab) == prefab && m_PlayerCharacter)
        return;

    UnloadCharacter();
    m_PlayerCharacter = SpawnIn<UIAvatarDecorator>(m_ModelContainer, prefab + "UI");
}

void PlayerAvatarViewController::LoadWeapon(const std::string& prefab)
{
    if (std::exchange(m_WeaponPrefab, prefab) == prefab && m_PlayerWeapon)
        return;

    UnloadWeapon();
    m_PlayerWeapon = SpawnIn<ThirdPersonWeapon>(m_ModelContainer, prefab + "TP");
}

void PlayerAvatarViewController::AttachWeapon() const
{
    const auto attach = [this](const Ref<SceneObject>& model, std::string_view locator) {
        if (model)
            model->SetParent(ExtensionsTransform::GetChild(m_PlayerCharacter->Object(), locator));
    };
    if (m_PlayerWeapon->Handedness() != Handedness::Left)
        attach(m_PlayerWeapon->WeaponModelRight(), "WeaponLocatorR");
    if (m_PlayerWeapon->Handedness() != Handedness::Right)
        attach(m_PlayerWeapon->WeaponModelLeft(), "WeaponLocatorL");
}

void PlayerAvatarViewController::UnloadCharacter()
{
    if (m_PlayerWeapon)
        m_PlayerWeapon->Dispose(); // takes its models out of the character's hands
    if (const auto character = std::exchange(m_PlayerCharacter, {}))
        character->Dispose();
}

void PlayerAvatarViewController::UnloadWeapon()
{
    if (const auto weapon = std::exchange(m_PlayerWeapon, {}))
    {
        weapon->Dispose();
        ObjectPoolManager::Instance()->Recycle(&weapon->Object());
    }
}

void PlayerAvatarViewController::UnloadPlayerAvatar()
{
    UnloadWeapon();
    UnloadCharacter();
}

void PlayerAvatarViewController::SetAvatarLocation(AvatarLocation location)
{
    m_AvatarLocation = location;
    if (const auto rig = Object().Get<ModelPreviewRigController>())
        rig->ResetRotation(m_RotationResetTime);
}

Ref<SceneObject> PlayerAvatarViewController::GetAvatarLocation() const
{
    if (m_AvatarLocation == AvatarLocation::Center)
        return m_CenterPosition;
    return m_AvatarLocation == AvatarLocation::Offset ? m_OffsetPosiiton : m_OffScreenPosition;
}

void PlayerAvatarViewController::SetVisible(bool isVisible)
{
    if (!m_PlayerCharacter)
        return;

    m_PlayerCharacter->Object().SetActive(isVisible);
    if (isVisible)
        SetAnimation();
}

void PlayerAvatarViewController::SetAnimation() const
{
    if (!m_PlayerCharacter || !m_PlayerWeapon)
        return;

    const auto animator = m_PlayerCharacter->Object().GetBelow<Animator>(Which::All);
    animator->Set("EquippedType", static_cast<float>(m_PlayerWeapon->WeaponAnimType()));
    animator->Set("FullBodyAnimType", 0);
}

void PlayerAvatarViewController::OnUpdate()
{
    MonoSingleton::OnUpdate();
    if (m_PlayerCharacter)
        m_RigBase->SetPosition(
            Spatial::Lerp(m_RigBase->Position(), GetAvatarLocation()->Position(), m_ModelMovementSpeed * Time::Delta));
}

COMPONENT(PlayerAvatarViewController)
