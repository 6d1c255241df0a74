#include "combat/deployables/GrenadeIncinerate.h"

#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"

void GrenadeIncinerate::Activate()
{
    BaseThrowable::Activate();
    SetBurning(true);
}

void GrenadeIncinerate::Dispose()
{
    SetBurning(false);
    BaseThrowable::Dispose();
}

void GrenadeIncinerate::SetBurning(bool isBurning) const
{
    m_Bottle->SetActive(!isBurning);
    m_Flames->SetRotation(Spatial::NO_ROTATION);
    m_Flames->SetActive(isBurning);
}

COMPONENT(GrenadeIncinerate)
