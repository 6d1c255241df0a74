#include "menus/matchmaking/MatchmakingSearchStatusUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "menus/common/ShowOnly.h"

void MatchmakingSearchStatusUIItem::SetNone()
{
    Object().SetActive(false);
}

void MatchmakingSearchStatusUIItem::SetSearchCriteria(MatchmakingSearchCriteria criteria)
{
    switch (criteria)
    {
    case MatchmakingSearchCriteria::Discrete:
        return Show(m_SearchCriteriaDiscreteLabel);
    case MatchmakingSearchCriteria::Reduced:
        return Show(m_SearchCriteriaReducedLabel);
    case MatchmakingSearchCriteria::Extended:
        return Show(m_SearchCriteriaExtendedLabel);
    case MatchmakingSearchCriteria::Everyone:
        return Show(m_SearchCriteriaEveryoneLabel);
    }
    Object().SetActive(true);
}

void MatchmakingSearchStatusUIItem::Show(const Ref<SceneObject>& label)
{
    ShowOnly(label, {m_SearchCriteriaDiscreteLabel, m_SearchCriteriaReducedLabel, m_SearchCriteriaExtendedLabel,
                     m_SearchCriteriaEveryoneLabel, m_CreatingRoomLabel, m_JoiningRoomLabel});
    Object().SetActive(true);
}

COMPONENT(MatchmakingSearchStatusUIItem)
