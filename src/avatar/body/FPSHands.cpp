#include "avatar/body/FPSHands.h"

#include "avatar/players/BaseAvatar.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/ModelRenderer.h"

void FPSHands::Initialize(const Ref<BaseAvatar>& avatar)
{
    m_Skin.Wear(avatar->Character()->SkinId.value_or(""), Object().GetAllBelow<ModelRenderer>(Which::All));
    SetVisible(true);
}

void FPSHands::Dispose()
{
    m_Skin.TakeOff();
    ObjectPoolManager::Instance()->Recycle(&Object());
}

void FPSHands::SetVisible(bool isVisible)
{
    m_HandAnimator->Object().Get<ModelRenderer>()->SetEnabled(isVisible);
}

COMPONENT(FPSHands)
