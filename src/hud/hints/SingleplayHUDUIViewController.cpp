/*
 * Keeps the hint and the compass in step with the mission. The match start aims at the container,
 * a marked rod or a dropped one becomes the target in turn, a pickup leads to the drop zone, and a
 * deposit clears both and closes the view. OnUpdate only reads m_ObjectiveTarget and turns the two
 * arrows towards it.
 */
#include "hud/hints/SingleplayHUDUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "combat/pickups/PickupManager.h"
#include "combat/props/PropManager.h"
#include "core/flow/GameManager.h"
#include "core/util/ExtensionsTransform.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/Camera.h"
#include "ui/widgets/VlLocalize.h"

static constexpr float STEEPEST_TILT = 45; ///< degrees

// Dropped and Deposited are left out because OnFuelRodEvent handles their hints itself.
static const std::map<FuelRodEventType, std::string> HINTS{
    {FuelRodEventType::Extracted, "hud.objective.collect_fuel_cell"},
    {FuelRodEventType::PickedUp, "hud.objective.deposit_fuel_cell"},
    {FuelRodEventType::Extracting, "hud.objective.waiting_for_fuel_cell_extraction"},
    {FuelRodEventType::Jammed, "hud.objective.restart_fuel_cell_extraction"}};

// Takes the last one in the list, or null if there is none.
template <class T> static Ref<SceneObject> LastProp()
{
    const auto props = GameManager::GameState()->PropManager().GetProps<T>();
    return props.empty() ? nullptr : &props.back()->Object();
}

bool SingleplayHUDUIViewController::IsValidateGameMode()
{
    const auto game = GameManager::GameState();
    // No container at all also passes, so OnMatchStart still has to test whether it found one.
    return game && game->IsScavengeMatchState() && game->PropManager().GetProps<FuelContainer>().size() < 2;
}

void SingleplayHUDUIViewController::SetObjectiveHint(const std::string& hint) const
{
    // Emptied first, so that the previous hint does not linger when the key is empty.
    m_ObjectiveHintText->SetText({});
    m_ObjectiveHintText->Object().Get<VlLocalize>()->SetKey(hint);
}

void SingleplayHUDUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    PickupManager::OnFuelRodMarked.Add(this, &SingleplayHUDUIViewController::OnFuelRodMarked);
}

void SingleplayHUDUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    const auto game = GameManager::GameState();
    const auto camera = Camera::Main();
    // Without a target, or while the player is dead, the arrows keep their last angles.
    if (!m_ObjectiveTarget || !camera || !game || !game->MyAvatar || game->MyAvatar->IsDead)
        return;

    const auto way = m_ObjectiveTarget->Position() - game->MyAvatar->Body->Position();
    const glm::vec3 level(way.x, 0, way.z);
    const float distance = glm::length(level);
    // The cosine of the angle to the target. Standing right on its spot counts as 0, which avoids
    // dividing by zero.
    const float ahead = distance > 0 ? glm::dot(camera->Object().Forward(), level) / distance : 0;
    const bool isRight = ExtensionsTransform::GetLeftRight(camera->Object(), *m_ObjectiveTarget) == LeftRight::Right;
    // Ahead gives 0 degrees, sideways 90 and behind 180, negative on the right.
    m_CompassArrowDirection->SetLocalAngles({0, 0, (1 - ahead) * (isRight ? -90.0f : 90.0f)});
    // With a correction of 10, a target 3 metres higher tilts the arrow by 30 degrees, and one 6
    // metres higher by 45 instead of 60.
    m_CompassArrowAltitude->SetLocalAngles(
        {std::clamp(way.y * m_AngleCorrection, -STEEPEST_TILT, STEEPEST_TILT), 0, 0});
}

void SingleplayHUDUIViewController::OnOpenStart()
{
    const bool isMission = IsValidateGameMode();
    m_CompassGroup->SetActive(isMission);
    m_ObjectiveHintText->Object().SetActive(isMission);
}

void SingleplayHUDUIViewController::OnMatchStart(const MatchStartEvent&)
{
    if (!IsValidateGameMode())
        return;
    SetObjectiveTarget(LastProp<FuelContainer>());
    if (m_ObjectiveTarget)
        SetObjectiveHint("hud.objective.find_fuel_cell");
}

void SingleplayHUDUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    // Dying with the rod counts as dropping it; FuelRodDropped checks whether he had it.
    if (GameManager::GameState()->IsMe(event.PhotonNumber))
        FuelRodDropped();
}

void SingleplayHUDUIViewController::OnFuelRodEvent(const FuelRodEvent& event)
{
    if (const auto hint = HINTS.find(event.Type); hint != HINTS.end())
        SetObjectiveHint(hint->second);

    if (event.Type == FuelRodEventType::Dropped)
        FuelRodDropped();
    else if (event.Type == FuelRodEventType::PickedUp)
        SetObjectiveTarget(LastProp<DropZone>());
    else if (event.Type == FuelRodEventType::Deposited)
    {
        SetObjectiveHint({});
        SetObjectiveTarget({});
        Close();
    }
}

void SingleplayHUDUIViewController::OnFuelRodMarked(Ref<SceneObject> rod, bool isMarked)
{
    const auto me = GameManager::GameState()->MyAvatar;
    // Removing a mark changes nothing here, and a player who carries a rod keeps the target he
    // has.
    if (isMarked && me && !me->IsCarryingFuelRod())
        SetObjectiveTarget(std::move(rod));
}

void SingleplayHUDUIViewController::FuelRodDropped()
{
    const auto me = GameManager::GameState()->MyAvatar;
    // Reached from both a death and a drop event. It works only while the avatar still counts as
    // carrying, since the rod is read from him; otherwise target and hint stay as they are.
    if (!me || !me->IsCarryingFuelRod())
        return;
    SetObjectiveTarget(me->FuelRod);
    SetObjectiveHint("hud.objective.pick_up_fuel_cell");
}

COMPONENT(SingleplayHUDUIViewController)
