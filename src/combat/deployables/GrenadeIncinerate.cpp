#include "combat/deployables/GrenadeIncinerate.h"

#include "combat/bullets/Targets.h"
#include "core/util/Spatial.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"

// In metres.
static constexpr float WALL_GAP = 0.3f;
static constexpr float LONGEST_FALL = 30;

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

void GrenadeIncinerate::Settle(const Hit& contact)
{
    const auto start = contact.Point + contact.Normal * WALL_GAP;
    if (const auto ground = Physics::Raycast(start, -Spatial::UP, LONGEST_FALL, Targets::WALLS))
        Object().SetPosition(ground->Point);
}

void GrenadeIncinerate::SetBurning(bool isBurning) const
{
    m_Bottle->SetActive(!isBurning);
    m_Flames->SetRotation(Spatial::NO_ROTATION);
    m_Flames->SetActive(isBurning);
}

COMPONENT(GrenadeIncinerate)
