#pragma once

#include "combat/props/EnteredProp.h"

class Animator;
class ObjectiveStatusUIItem;
class ObjectiveUIItem;
enum class ObjectiveMarkerType;

/// The generator to which the players carry the fuel rods. It starts when it has one from each container.
class DropZone : public EnteredProp
{
public:
    static constexpr std::string_view PROP_ID = "drop_zone";

    /// Whether all rods are in.
    enum class GeneratorState
    {
        Normal,
        Activated
    };

    Ref<ObjectiveUIItem> ObjectiveMarker;
    Ref<ObjectiveStatusUIItem> ObjectivePanel;
    GeneratorState State = GeneratorState::Normal;

    /// The places around it where players are put.
    const std::vector<Ref<SceneObject>>& Spawnpoints() const { return m_SpawnPoints; }

    /// The room has counted another rod.
    void OnFuelRodDeposit();

    /// Calls for the rod that the local player carries, or else shows how many are in.
    void UpdateObjectiveMarkers();

    /// Replaces marker and panel by those of a type; with None, by those that count the rods.
    void SetObjectiveMarker(ObjectiveMarkerType type);

    /// Replaces the panel.
    void SetPanel(ObjectiveMarkerType type, const std::string& message);

    // What the base says.
    std::string_view PropId() const override { return PROP_ID; }
    void Reset() override;

    DESCRIBE_AFTER(EnteredProp, DropZone, m_Animator, m_ObjectiveMarkerOffset, m_ObjectivePanelOffset, m_SpawnPoints)

private:
    void OnPlayerEnter() override;
    void OnPlayerExit() override;

    void SetState(GeneratorState state);

    Ref<Animator> m_Animator;
    glm::vec3 m_ObjectiveMarkerOffset{0};
    glm::vec3 m_ObjectivePanelOffset{0};
    std::vector<Ref<SceneObject>> m_SpawnPoints;

    std::size_t m_DepositedFuelRods = 0;
};
