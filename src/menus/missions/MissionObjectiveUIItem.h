#pragma once

#include "engine/scene/Component.h"

class Label;
class Template;

/// What earns a star in a mission, and whether the player has done it.
class MissionObjectiveUIItem : public Component
{
public:
    /// Adds what earns each star of a mission to a container. Experience is promised for stars beyond those paid.
    static void ShowAll(const Ref<SceneObject>& container, const Template& row, int stars, int paid = 0);

    /// Shows an objective.
    void Setup(std::string text, std::string rewardText, bool isCompleted);

    /// Marks it as done, or not.
    void SetComplete(bool isCompleted);

    DESCRIBE_AFTER(Component, MissionObjectiveUIItem, m_ObjectiveText, m_ObjectiveReward, m_Incomplete, m_Completed)

private:
    Ref<Label> m_ObjectiveText;
    Ref<Label> m_ObjectiveReward;
    Ref<SceneObject> m_Incomplete;
    Ref<SceneObject> m_Completed;
};
