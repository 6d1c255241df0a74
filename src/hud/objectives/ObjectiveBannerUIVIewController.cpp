/*
 * Tells on a sliding banner how many fuel cells are left. The start of a match, the local player's
 * respawn and each deposited rod lead to ShowRodsLeftMessage, which counts and words the text and
 * passes it to ShowMessage. The slide decides when the widgets are filled, and OnUpdate drives it.
 * A flag set and cleared by the match events keeps respawns outside a match silent.
 */
#include "hud/objectives/ObjectiveBannerUIVIewController.h"

#include "combat/objectives/FuelContainer.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

static constexpr float RODS_LEFT_SEC = 2;

static bool IsScavenging()
{
    return GameManager::IsMultiplayer() && GameManager::GameState()->IsScavengeMatchState();
}

/// The fuel cells that are still in their containers, or else those that lie about.
static int CountRodsLeft()
{
    const auto game = GameManager::GameState();
    // Relies on the order of the enumeration: each state before Collected counts as full.
    const auto isFull = [](const auto& container) { return container->State < FuelContainerState::Collected; };
    const auto full = std::ranges::count_if(game->PropManager().GetProps<FuelContainer>(), isFull);
    // The two counts are never added: 3 full containers and 2 rods on the ground give 3, and only
    // with no full container left is it 2.
    return full > 0 ? static_cast<int>(full) : game->PickupManager().GetPickupCount(PickupManager::FUEL_ROD);
}

void ObjectiveBannerUIVIewController::ShowMessage(const std::string& text, Asset<Texture> icon,
                                                  ObjectiveMarkerType type, float seconds)
{
    // The text and icon are captured by value, because the slide may run this after the caller's
    // references are gone.
    m_Slide.OpenNext([=, this] {
        m_Message->SetText(text);
        m_Icon->SetPicture(icon);
        m_Colours.Show(type);
        m_Slide.Open(seconds);
    });
}

void ObjectiveBannerUIVIewController::ShowRodsLeftMessage()
{
    const int count = CountRodsLeft();
    if (count <= 0)
        return;
    // One cell has a text of its own, which takes no number.
    const auto text = count == 1 ? LocalisationManager::Get("hud.objective.collect_1_fuel_cell")
                                 : LocalisationManager::Get("hud.objective.collect_x_fuel_cell", count);
    ShowMessage(text, Settings::Objective()->FuelRod, ObjectiveMarkerType::Normal, RODS_LEFT_SEC);
}

void ObjectiveBannerUIVIewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    // The slide only advances here, so the banner stands still if updates stop.
    m_Slide.Step(*m_BannerAnimator);
}

void ObjectiveBannerUIVIewController::OnMatchStart(const MatchStartEvent&)
{
    m_MatchStarted = true;
    if (IsScavenging())
        ShowRodsLeftMessage();
}

void ObjectiveBannerUIVIewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    if (m_MatchStarted && IsScavenging() && GameManager::GameState()->IsMe(event.PhotonNumber))
        ShowRodsLeftMessage();
}

void ObjectiveBannerUIVIewController::OnFuelRodEvent(const FuelRodEvent& event)
{
    if (event.Type == FuelRodEventType::Deposited)
        ShowRodsLeftMessage();
}

COMPONENT(ObjectiveBannerUIVIewController)
