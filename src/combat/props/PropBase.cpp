/*
 * Gives props their shared life: enabling resets them, a hit is merely reported to the game state,
 * and Health falls in ReceiveDamage.
 */
#include "combat/props/PropBase.h"

#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "net/protocol/StaticPropId.h"
#include "web/cache/GameDataManager.h"

void PropBase::OnEnable()
{
    // A virtual call, so a derived Reset also runs whenever a pooled prop is enabled again.
    Reset();
}

void PropBase::OnHit()
{
    if (const auto state = GameManager::GameState(); state && state->IsInGame())
        state->AddPropHit(Id);
}

void PropBase::Reset()
{
    if (!GameDataManager::Props.empty()) // a map can be looked at without a login
        Health = GameDataManager::Props.At(PropId())->Health;
    Object().SetActive(true);
    m_IsActive = true;
}

void PropBase::Deactivate(bool recycle)
{
    Object().SetActive(false);
    m_IsActive = false;
    if (recycle)
        ObjectPoolManager::Instance()->Recycle(&Object());
}

int32_t PropBase::GetStaticId()
{
    // Stores the id as well as returning it.
    return Id = StaticPropId(Object().Position());
}
