#pragma once

#include "engine/scene/Component.h"
#include "net/protocol/MatchmakingSearchCriteria.h"

/// Says how the way into a room is being sought.
class MatchmakingSearchStatusUIItem : public Component
{
public:
    /// Says nothing.
    void SetNone();

    /// Say how far a search reaches, or that a room is being made or joined.
    void SetSearchCriteria(MatchmakingSearchCriteria criteria);
    void SetCreatingRoom() { Show(m_CreatingRoomLabel); }
    void SetJoiningRoom() { Show(m_JoiningRoomLabel); }

    DESCRIBE_AFTER(Component, MatchmakingSearchStatusUIItem, m_SearchCriteriaDiscreteLabel,
                   m_SearchCriteriaReducedLabel, m_SearchCriteriaExtendedLabel, m_SearchCriteriaEveryoneLabel,
                   m_CreatingRoomLabel, m_JoiningRoomLabel)

private:
    void Show(const Ref<SceneObject>& label);

    Ref<SceneObject> m_SearchCriteriaDiscreteLabel;
    Ref<SceneObject> m_SearchCriteriaReducedLabel;
    Ref<SceneObject> m_SearchCriteriaExtendedLabel;
    Ref<SceneObject> m_SearchCriteriaEveryoneLabel;
    Ref<SceneObject> m_CreatingRoomLabel;
    Ref<SceneObject> m_JoiningRoomLabel;
};
