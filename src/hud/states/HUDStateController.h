#pragma once

#include "core/util/MonoSingleton.h"
#include "hud/states/HUDState.h"

#include <map>

class UIView;

/// Decides which views of the HUD are shown: those of the state that the match is in, or of one that the player has
/// laid over it. They come and go at once.
class HUDStateController : public MonoSingleton<HUDStateController>
{
public:
    /// The views of a state, in the order in which they are opened; an object without a view is passed over.
    struct UICollection
    {
        HUDState Name{};
        std::optional<HUDState> With; ///< an earlier state, whose views come first
        std::vector<Ref<SceneObject>> UIGameObjects;

        DESCRIBE(UICollection, Name, With, UIGameObjects)
    };

    /// The state that the match has last asked for, also while another lies over it.
    HUDState CurrentState() const { return m_CurrentState; }

    /// Shows the views of a state and no others; while one lies over it, not before that is gone.
    void SetState(HUDState state);

    /// Lays a state over that of the match, and takes it away again.
    void SetOverrideState(HUDState state);
    void ResumeState();

    /// Closes all views and forgets both states.
    void Reset();

    DESCRIBE_AFTER(MonoSingleton, HUDStateController, m_UICollections)

private:
    void OnCreate() override;

    void PopulateUICollections();
    void OpenState(HUDState state) const;
    void CloseAllStates() const;

    std::vector<UICollection> m_UICollections;
    std::map<HUDState, std::vector<Ref<UIView>>> m_UIColl;
    HUDState m_CurrentState{};
    bool m_InOverrideState = false;
};
