/*
 * Keeps markers and panels for objects of the world in two maps, keyed by the object. Events add
 * and remove entries; for fuel, RestoreFuelContainerMarkers has containers, drop zones and pickups
 * update their own and sees to the carriers itself. Knockdown and carrier markers share the
 * player's head as key, so a head shows one at most. Adding never alters what is there: to change
 * a marker, remove it first.
 */
#include "hud/objectives/ObjectiveMarkerUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "core/util/Spatial.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

static constexpr glm::vec3 CARRIER_OFFSET{0, 0.5f, 0};

/// Destroys what stands for an object, if anything does.
template <class Items> static void Remove(Items& items, const Ref<SceneObject>& target)
{
    // An unknown target gives an empty node, so removing twice does no harm. The entry leaves the
    // map before its object is destroyed.
    if (const auto entry = items.extract(target))
        entry.mapped()->Object().Destroy();
}

template <class Items> static void RemoveAll(Items& items)
{
    // The map is emptied before the first object is destroyed, so no lookup during the loop can
    // find an item that is going away.
    for (const auto& [target, item] : std::exchange(items, {}))
        item->Object().Destroy();
}

Ref<ObjectiveUIItem> ObjectiveMarkerUIViewController::AddObjective(Ref<SceneObject> target, ObjectiveMarkerType type,
                                                                   Asset<Texture> icon, const glm::vec3& offset)
{
    // The lookup creates an empty entry for a new target, which is filled below through this
    // reference.
    auto& marker = m_Objectives[target];
    if (marker)
        return marker;
    marker = m_ObjectiveTemplate->Instantiate(Object().Find("View"))->Get<ObjectiveUIItem>();
    marker->Object().Name = "Objective(" + Object().Name + ")";
    marker->SetObjective(type, std::move(icon), target, offset);
    return marker;
}

Ref<ObjectiveStatusUIItem> ObjectiveMarkerUIViewController::AddObjectivePanel(Ref<SceneObject> target,
                                                                              ObjectiveMarkerType type,
                                                                              const std::string& title,
                                                                              const std::string& message,
                                                                              Asset<Texture> icon)
{
    auto& panel = m_ObjectivePanels[target];
    if (panel)
        return panel;
    panel = m_ObjectivePanelTemplate->Instantiate(Object().Find("View"))->Get<ObjectiveStatusUIItem>();
    panel->Object().Name = "ObjectivePanel(" + Object().Name + ")";
    // The texts are fixed at this point; a panel that exists already returned above with its old
    // ones.
    panel->Setup(title, std::move(icon), type, message);
    return panel;
}

void ObjectiveMarkerUIViewController::RemoveObjective(Ref<SceneObject> target)
{
    Remove(m_Objectives, target);
}

void ObjectiveMarkerUIViewController::RemoveObjectivePanel(Ref<SceneObject> target)
{
    Remove(m_ObjectivePanels, target);
}

void ObjectiveMarkerUIViewController::AddCarrierMarker(const BaseAvatar& carrier)
{
    // If the head has a marker already, such as that of a knockdown, it stays and no carrier
    // marker is added.
    AddObjective(carrier.Head, ObjectiveMarkerType::InProgress, Settings::Objective()->FuelInTransit, CARRIER_OFFSET);
}

void ObjectiveMarkerUIViewController::RemoveKnockdownMarker(uint8_t photonNumber)
{
    // The number alone is not enough, as markers are keyed by the head, which only the avatar
    // knows.
    const auto avatar = GameManager::GameState()->FindAvatar(photonNumber);
    if (!avatar)
        return Log::Info(Format("Could not find player id: {0}", photonNumber));
    RemoveObjective(avatar->Head);
}

void ObjectiveMarkerUIViewController::RestoreFuelContainerMarkers()
{
    const auto game = GameManager::GameState();
    for (const auto& container : game->PropManager().GetProps<FuelContainer>())
        container->UpdateObjectiveMarkers();
    for (const auto& dropZone : game->PropManager().GetProps<DropZone>())
        dropZone->UpdateObjectiveMarkers();
    game->PickupManager().UpdateObjectiveMarkers();

    // With no local avatar this is false, and carriers are marked as usual.
    const bool amCarrying = game->MyAvatar && game->MyAvatar->IsCarryingFuelRod();
    for (const auto& [number, avatar] : game->Avatars)
        if (amCarrying)
            RemoveObjective(avatar->Head);
        else if (avatar->IsCarryingFuelRod())
            AddCarrierMarker(*avatar);
}

void ObjectiveMarkerUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    PickupManager::OnFuelRodMarked.Add(this, &ObjectiveMarkerUIViewController::OnFuelRodMarked);
}

void ObjectiveMarkerUIViewController::OnOpenStart()
{
    const auto locale = LocalisationManager::CurrentLocale();
    // Stores the current locale and compares the former one in a single step, so opening again in
    // the same language changes nothing.
    if (std::exchange(m_Locale, locale) == locale)
        return;
    // Panels keep the texts they were made with, and AddObjectivePanel returns an existing one
    // untouched, so they must go before any can appear in the new language. Markers can stay, as
    // they are given no text.
    RemoveAll(m_ObjectivePanels);
    RestoreFuelContainerMarkers();
}

void ObjectiveMarkerUIViewController::OnMatchEnd(const MatchEndEvent&)
{
    RemoveAll(m_Objectives);
    RemoveAll(m_ObjectivePanels);
}

void ObjectiveMarkerUIViewController::OnPlayerKnockdown(const PlayerKnockdownEvent& event)
{
    const auto avatar = GameManager::GameState()->FindAvatar(event.PhotonNumber);
    // The local player gets no marker for his own knockdown.
    if (avatar && !avatar->IsMe)
        AddObjective(avatar->Head, ObjectiveMarkerType::Critical, Settings::Objective()->Knockdown);
}

void ObjectiveMarkerUIViewController::OnFuelRodEvent(const FuelRodEvent& event)
{
    // Both change who carries a rod, and with it which heads are to be marked.
    if (event.Type == FuelRodEventType::PickedUp || event.Type == FuelRodEventType::Deposited)
        RestoreFuelContainerMarkers();
}

void ObjectiveMarkerUIViewController::OnLifeChanged(uint8_t photonNumber)
{
    // The head is cleared before the restore, which may put markers on heads or remove them
    // itself.
    RemoveKnockdownMarker(photonNumber);
    // Whether the local player carries a rod decides over all carrier markers, so a change in his
    // life calls for a full restore.
    if (GameManager::GameState()->IsMe(photonNumber))
        RestoreFuelContainerMarkers();
}

void ObjectiveMarkerUIViewController::OnFuelRodMarked(Ref<SceneObject> rod, bool isMarked)
{
    if (!isMarked)
    {
        // A marked rod has both a marker and a panel under the same key, and both have to go.
        RemoveObjective(rod);
        return RemoveObjectivePanel(rod);
    }
    const auto& icon = Settings::Objective()->FuelRod;
    // AddObjective returns an existing marker too, so marking a rod again makes it flash again.
    AddObjective(rod, ObjectiveMarkerType::Interrupted, icon)->Flash();
    // The rod is only the panel's key so far; the call at the end tells the panel to follow it.
    AddObjectivePanel(rod, ObjectiveMarkerType::Interrupted, LocalisationManager::Get("hud.objective.pickup"),
                      LocalisationManager::Get("hud.objective.take_to_base"), icon)
        ->SetFollowTransform(rod, Spatial::UP);
}

COMPONENT(ObjectiveMarkerUIViewController)
