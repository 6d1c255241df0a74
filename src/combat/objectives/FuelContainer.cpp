#include "combat/objectives/FuelContainer.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/animation/ExtractingFuelAnimBehaviour.h"
#include "combat/scenery/Blinker.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "hud/map/MinimapUIViewController.h"
#include "hud/objectives/ObjectiveBannerUIVIewController.h"
#include "hud/objectives/ObjectiveMarkerUIViewController.h"
#include "hud/objectives/ObjectiveStatusUIItem.h"
#include "hud/objectives/ObjectiveUIItem.h"
#include "hud/objectives/PropStateUIViewController.h"
#include "hud/objectives/UseButtonUIViewController.h"
#include "ui/events/UIEventManager.h"

namespace
{
/// What the HUD shows of a state, and how the views hear of it.
struct Stage
{
    ObjectiveMarkerType Marker{};
    std::string_view Message;
    bool Flashes = false;
    FuelRodEventType Event{};
};
}

static const std::map<FuelContainerState, Stage> STAGES{
    {FuelContainerState::Closed, {ObjectiveMarkerType::Normal, "hud.objective.locked"}},
    {FuelContainerState::Extracting,
     {ObjectiveMarkerType::InProgress, "hud.objective.defend", false, FuelRodEventType::Extracting}},
    {FuelContainerState::Jammed,
     {ObjectiveMarkerType::Interrupted, "hud.objective.restart", true, FuelRodEventType::Jammed}},
    {FuelContainerState::Extracted,
     {ObjectiveMarkerType::Complete, "hud.objective.ready", true, FuelRodEventType::Extracted}},
    {FuelContainerState::Collected, {}}};

static constexpr auto STATE_PARAMETER = "FuelContainerState";
static constexpr float BANNER_SECONDS = 2;

static Ref<LocalAvatar> Me()
{
    const auto state = GameManager::GameState();
    return state ? state->MyAvatar : Ref<LocalAvatar>();
}

static bool IsMe(uint8_t photonNumber)
{
    return Me() && Me()->PhotonNumber() == photonNumber;
}

float FuelContainer::CurrentProgress() const
{
    return State == FuelContainerState::Jammed ? m_CurrentProgress : static_cast<float>(m_EndTime - Time::Now);
}

void FuelContainer::OnStateChanged(FuelContainerState state, int32_t roomTimeLeft)
{
    const auto& stage = STAGES.at(state);
    const float secondsLeft = static_cast<float>(roomTimeLeft) / 1000;
    m_CurrentProgress = m_ExtractionTime - secondsLeft;
    m_EndTime = Time::Now + secondsLeft;
    JAMMED |= state == FuelContainerState::Jammed;
    State = state;
    Animate(secondsLeft);

    if (state == FuelContainerState::Extracting)
        BeginExtracting();
    else if (const auto button = UseButtonUIViewController::Instance(); button && IsNearby())
        button->OnNearbyObjectChanged();
    UpdateObjectiveMarkers();
    if (stage.Event != FuelRodEventType::None)
        UIEventManager::OnFuelRodEvent({stage.Event});
    if (const auto minimap = MinimapUIViewController::Instance())
        minimap->OnFuelContainerStateChanged(Id, State);
    if (const auto indicators = PropStateUIViewController::Instance())
        indicators->OnFuelContainerStateChanged(Id, State, roomTimeLeft);
}

void FuelContainer::Action(uint8_t operatorPhotonNumber, FuelContainerAction action)
{
    const bool starts = action == FuelContainerAction::StartSwitchOn;
    if (!starts && action != FuelContainerAction::CancelSwitchOn)
        return;
    OperatorPhotonNumber = starts ? operatorPhotonNumber : 0;

    const auto button = UseButtonUIViewController::Instance();
    const bool isMine = IsMe(operatorPhotonNumber);
    if (!button || !(isMine || IsNearby()))
        return;
    if (isMine && !starts)
        button->OnActionFinished();
    button->OnNearbyObjectChanged();
    if (isMine && starts)
        button->OnActionStart(this);
}

void FuelContainer::UpdateObjectiveMarkers()
{
    const auto stage = Me() && Me()->IsCarryingFuelRod() ? Stage() : STAGES.at(State);
    SetObjectiveMarker(stage.Marker);
    if (stage.Flashes && ObjectiveMarker)
        ObjectiveMarker->Flash();
    UpdateObjectivePanel(stage.Marker, LocalisationManager::Get(stage.Message));
    if (State == FuelContainerState::Extracting || State == FuelContainerState::Jammed)
        SetProgress(State == FuelContainerState::Extracting);
}

void FuelContainer::SetObjectiveMarker(ObjectiveMarkerType type)
{
    if (ObjectiveMarker && ObjectiveMarker->MarkerType == type)
        return;
    RemoveFromHud();
    if (const auto view = ObjectiveMarkerUIViewController::Instance(); view && type != ObjectiveMarkerType::None)
        ObjectiveMarker = view->AddObjective(&Object(), type, Settings::Objective()->FuelRod, m_ObjectiveMarkerOffset);
}

void FuelContainer::UpdateObjectivePanel(ObjectiveMarkerType type, const std::string& message)
{
    const auto view = ObjectiveMarkerUIViewController::Instance();
    if (!view)
        return;
    const auto title = LocalisationManager::Get("hud.fuel_cell");
    const auto& icon = Settings::Objective()->FuelRod;
    if (type == ObjectiveMarkerType::None)
    {
        view->RemoveObjectivePanel(&Object());
        ObjectivePanel = {};
    }
    else if (!ObjectivePanel)
    {
        ObjectivePanel = view->AddObjectivePanel(&Object(), type, title, message, icon);
        ObjectivePanel->SetFollowTransform(&Object(), m_ObjectivePanelOffset);
    }
    else if (ObjectivePanel->MarkerType != type)
        ObjectivePanel->Setup(title, icon, type, message);
}

void FuelContainer::SetProgress(bool proceed) const
{
    if (ObjectivePanel)
        ObjectivePanel->SetProgress(proceed ? CurrentProgress() : m_ExtractionTime - CurrentProgress(),
                                    m_ExtractionTime, proceed);
}

void FuelContainer::Reset()
{
    EnteredProp::Reset();
    OperatorPhotonNumber = 0;
    State = FuelContainerState::Closed;
    Animate(0);
    SetObjectiveMarker(ObjectiveMarkerType::Locked);
    UpdateObjectivePanel(ObjectiveMarkerType::Locked, LocalisationManager::Get("hud.objective.locked"));
    JAMMED = false;
}

void FuelContainer::Deactivate(bool recycle)
{
    EnteredProp::Deactivate(recycle);
    RemoveFromHud();
}

void FuelContainer::ReceiveDamage(int32_t)
{
    if (m_Blinker)
        m_Blinker->Blink();
}

void FuelContainer::OnPlayerEnter()
{
    if (Me())
        Me()->SetNearbyFuelContainer(this);
}

void FuelContainer::OnPlayerExit()
{
    if (IsNearby())
        Me()->SetNearbyFuelContainer({});
}

void FuelContainer::Animate(float secondsLeft) const
{
    const bool isJammed = State == FuelContainerState::Jammed;
    const auto shown = isJammed ? FuelContainerState::Extracting : State; // which has only stopped
    m_Animator->Set(STATE_PARAMETER, static_cast<float>(shown));
    const auto extracting = m_Animator->Behaviour<ExtractingFuelAnimBehaviour>();
    if (!extracting)
        return;
    if (shown == FuelContainerState::Extracting)
    {
        extracting->SetExtractionLength(m_ExtractionTime);
        m_Animator->Play("Extracting", 1 - secondsLeft / m_ExtractionTime); // a jam costs time
    }
    extracting->SetJammed(isJammed);
}

void FuelContainer::BeginExtracting()
{
    const bool wasMine = IsMe(std::exchange(OperatorPhotonNumber, 0));
    if (!wasMine && !IsNearby())
        return;
    if (const auto button = UseButtonUIViewController::Instance())
    {
        if (wasMine)
            button->OnActionFinished();
        button->OnNearbyObjectChanged();
    }
    if (const auto banner = ObjectiveBannerUIVIewController::Instance())
        banner->ShowMessage(LocalisationManager::Get("hud.defend_fuel_cell"), Settings::Objective()->FuelRod,
                            ObjectiveMarkerType::InProgress, BANNER_SECONDS);
}

void FuelContainer::RemoveFromHud()
{
    if (const auto view = ObjectiveMarkerUIViewController::Instance())
    {
        view->RemoveObjective(&Object());
        view->RemoveObjectivePanel(&Object());
    }
    ObjectiveMarker = {};
    ObjectivePanel = {};
}

bool FuelContainer::IsNearby() const
{
    return Me() && Me()->NearbyFuelContainer().Get() == this;
}

COMPONENT(FuelContainer)
