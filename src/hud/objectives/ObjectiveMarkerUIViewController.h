#pragma once

#include "hud/objectives/ObjectiveStatusUIItem.h"
#include "hud/objectives/ObjectiveUIItem.h"
#include "ui/views/BaseUIViewController.h"

#include <unordered_map>

class Template;

/// Shows where the objectives of a match are. An object of the world has at most one marker and one panel.
class ObjectiveMarkerUIViewController : public BaseUIViewController<ObjectiveMarkerUIViewController>
{
public:
    /// Gives an object a marker and returns it; one that it has already stays as it is.
    Ref<ObjectiveUIItem> AddObjective(Ref<SceneObject> target, ObjectiveMarkerType type, Asset<Texture> icon,
                                      const glm::vec3& offset = {});

    /// The same for a panel, which the caller then tells what to follow.
    Ref<ObjectiveStatusUIItem> AddObjectivePanel(Ref<SceneObject> target, ObjectiveMarkerType type,
                                                 const std::string& title, const std::string& message,
                                                 Asset<Texture> icon);

    /// Take an object's marker or panel away, if it has one.
    void RemoveObjective(Ref<SceneObject> target);
    void RemoveObjectivePanel(Ref<SceneObject> target);

    /// Marks a player who carries a fuel rod, over his head.
    void AddCarrierMarker(const BaseAvatar& carrier);

    /// Takes away whichever marker stands over a player's head.
    void RemoveKnockdownMarker(uint8_t photonNumber);

    /// Brings the markers of fuel cells, generators, rods and their carriers up to date.
    void RestoreFuelContainerMarkers();

    DESCRIBE_AFTER(BaseUIViewController, ObjectiveMarkerUIViewController, m_ObjectiveTemplate, m_ObjectivePanelTemplate)

private:
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnOpenStart() override;

    void OnMatchEnd(const MatchEndEvent& event) override;
    void OnPlayerKnockdown(const PlayerKnockdownEvent& event) override;
    void OnPlayerRevived(const PlayerRevivedEvent& event) override { RemoveKnockdownMarker(event.PhotonNumber); }
    void OnPlayerDied(const PlayerDiedEvent& event) override { OnLifeChanged(event.PhotonNumber); }
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override { OnLifeChanged(event.PhotonNumber); }
    void OnFuelRodEvent(const FuelRodEvent& event) override;
    void OnLifeChanged(uint8_t photonNumber);
    void OnFuelRodMarked(Ref<SceneObject> rod, bool isMarked);

    Asset<Template> m_ObjectiveTemplate;
    Asset<Template> m_ObjectivePanelTemplate;
    std::unordered_map<Ref<SceneObject>, Ref<ObjectiveUIItem>> m_Objectives;
    std::unordered_map<Ref<SceneObject>, Ref<ObjectiveStatusUIItem>> m_ObjectivePanels;
    std::string m_Locale; ///< that of the panels' texts
};
