#pragma once

#include "engine/scene/Component.h"

class Label;

/// The tile of the crate that the player gets for nothing every few hours.
class DailyCrateUIItem : public Component
{
public:
    /// Begins to count down to the next one, and has the player reminded of that.
    void Setup();

    /// Whether it waits to be opened.
    bool IsComplete() const;

    DESCRIBE_AFTER(Component, DailyCrateUIItem, m_TimeLabel, m_InProgressState, m_CompleteState, OnOpenCrate)

private:
    void OnUpdate() override;
    void ShowComplete(bool isComplete);
    void OnOpenCrate();

    Ref<Label> m_TimeLabel;
    Ref<SceneObject> m_InProgressState;
    Ref<SceneObject> m_CompleteState;
};
