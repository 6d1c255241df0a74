#pragma once

#include "combat/props/EnteredProp.h"
#include "net/protocol/RoomEnumerations.h"
#include "web/records/SharedRules.h"

class Animator;
class Blinker;
class ObjectiveStatusUIItem;
class ObjectiveUIItem;
enum class ObjectiveMarkerType;

/// What the players switch on, defend while it extracts a fuel rod, and empty. The room runs it; it shows each state
/// in the world and on the HUD.
class FuelContainer : public EnteredProp
{
public:
    static constexpr std::string_view PROP_ID = "fuel_container";

    /// Whether any container has jammed since one was last reset.
    static inline bool JAMMED = false;

    Ref<ObjectiveUIItem> ObjectiveMarker;
    Ref<ObjectiveStatusUIItem> ObjectivePanel;
    uint8_t OperatorPhotonNumber = 0; ///< of the player who is switching it on; 0 for none
    FuelContainerState State = FuelContainerState::Closed;

    /// The seconds of extracting that are left; while it is jammed, those that are done.
    float CurrentProgress() const;

    /// The room has changed its state, with so many milliseconds of extracting left.
    void OnStateChanged(FuelContainerState state, int32_t roomTimeLeft);

    /// The room tells what a player does to it.
    void Action(uint8_t operatorPhotonNumber, FuelContainerAction action);

    /// Shows the marker and the panel of its state; none while the local player carries a rod.
    void UpdateObjectiveMarkers();

    /// Show a marker of a type, and a panel with a message; None takes them away.
    void SetObjectiveMarker(ObjectiveMarkerType type);
    void UpdateObjectivePanel(ObjectiveMarkerType type, const std::string& message);

    /// Lets the panel's bar run on, or stand still.
    void SetProgress(bool proceed) const;

    // What the base says.
    std::string_view PropId() const override { return PROP_ID; }
    bool IsStaged() const override { return true; }
    void Reset() override;
    void Deactivate(bool recycle) override;
    void ReceiveDamage(int32_t damage) override;

    DESCRIBE_AFTER(EnteredProp, FuelContainer, m_ExtractionTime, m_Animator, m_Blinker, m_ObjectiveMarkerOffset,
                   m_ObjectivePanelOffset)

private:
    void OnPlayerEnter() override;
    void OnPlayerExit() override;

    void Animate(float secondsLeft) const;
    void BeginExtracting();
    void RemoveFromHud();

    /// Whether the local player stands at it.
    bool IsNearby() const;

    float m_ExtractionTime = SharedRules::EXTRACTION_TIME; ///< in seconds
    Ref<Animator> m_Animator;
    Ref<Blinker> m_Blinker;
    glm::vec3 m_ObjectiveMarkerOffset{0};
    glm::vec3 m_ObjectivePanelOffset{0};

    float m_CurrentProgress = 0;
    double m_EndTime = 0;
};
