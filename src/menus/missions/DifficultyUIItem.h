#pragma once

#include "engine/scene/Component.h"
#include "net/protocol/MatchEnumerations.h"

/// Stands for a difficulty of missions, and can be marked.
class DifficultyUIItem : public Component
{
public:
    /// The difficulty.
    Difficulty GetDifficulty() const { return m_DifficultyLevel; }

    /// Shows its mark, or hides it.
    void SetToggled(bool isToggled);

    DESCRIBE_AFTER(Component, DifficultyUIItem, m_DifficultyLevel, m_Toggle)

private:
    Difficulty m_DifficultyLevel = Difficulty::Normal;
    Ref<SceneObject> m_Toggle;
};
