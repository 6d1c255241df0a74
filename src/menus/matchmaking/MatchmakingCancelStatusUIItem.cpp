#include "menus/matchmaking/MatchmakingCancelStatusUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

void MatchmakingCancelStatusUIItem::SetNone()
{
    Object().SetActive(false);
}

void MatchmakingCancelStatusUIItem::SetIsCancellable(bool isCancellable)
{
    m_CancelLabel->SetActive(isCancellable);
    m_LoadingLabel->SetActive(!isCancellable);
    Object().SetActive(true);
}

COMPONENT(MatchmakingCancelStatusUIItem)
