#include "combat/kits/ThirdPersonKit.h"

#include "avatar/players/BaseAvatar.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/scene/ComponentClass.h"

void ThirdPersonKit::Initialize(Ref<BaseAvatar> avatar, std::shared_ptr<const Models::Kit> kit)
{
    BaseKit::Initialize(avatar, std::move(kit));
    m_Models.PutInHands(*avatar);
    m_Models.SetActive(false);
}

void ThirdPersonKit::Dispose()
{
    m_Models.TakeBack(Object());
    ObjectPoolManager::Instance()->Recycle(&Object());
}

void ThirdPersonKit::Equip()
{
    BaseKit::Equip();
    m_Models.SetActive(true);
}

void ThirdPersonKit::Unequip()
{
    BaseKit::Unequip();
    m_Models.SetActive(false);
}

COMPONENT(ThirdPersonKit)
