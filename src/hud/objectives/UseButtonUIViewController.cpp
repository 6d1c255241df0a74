#include "hud/objectives/UseButtonUIViewController.h"

#include "avatar/input/GamepadManager.h"
#include "avatar/input/PlayerAttention.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/objectives/DropZone.h"
#include "combat/objectives/FuelContainer.h"
#include "core/flow/GameManager.h"
#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/rooms/BaseGameRoom.h"

/// What can be done with a container in a state, and the key of the button's text.
static const std::map<FuelContainerState, std::pair<FuelContainerAction, std::string_view>> OFFERS{
    {FuelContainerState::Closed, {FuelContainerAction::StartSwitchOn, "hud.button.activate"}},
    {FuelContainerState::Jammed, {FuelContainerAction::StartSwitchOn, "hud.button.reactivate"}},
    {FuelContainerState::Extracted, {FuelContainerAction::Collect, "hud.button.collect"}}};

static void SendAction(const FuelContainer& container, FuelContainerAction action)
{
    if (const auto room = MultiplayerGameState::CurrentRoom())
        room->SendPropFuelContainerPerformAction(container.Id, action);
}

static void SendDeposit(const DropZone& dropZone)
{
    if (const auto room = MultiplayerGameState::CurrentRoom())
        room->SendPropDropZoneDepositFuelRod(dropZone.Id);
}

static bool IsUseHeld()
{
    return Input::IsHeldOnGamepad(Key::JoystickButton0) ||
           GamepadManager::Instance()->IsPressed(GamepadButtonMapping::Use);
}

void UseButtonUIViewController::OnNearbyObjectChanged()
{
    const auto game = GameManager::GameState();
    const auto me = game ? game->MyAvatar : nullptr;
    if (!me || me->IsDead || !game->IsScavengeMatchState())
        return Close();
    if (m_IsCovered)
        return Close({}, true);
    if (m_ActionFuelContainer)
        return ShowProgress();
    if (const auto dropZone = me->NearbyDropZone(); dropZone && me->IsCarryingFuelRod())
        return ShowButton("hud.button.deposit", [dropZone] { SendDeposit(*dropZone); });

    const auto container = me->NearbyFuelContainer();
    if (!container || me->IsCarryingFuelRod() || container->OperatorPhotonNumber != 0 ||
        !OFFERS.contains(container->State))
        return Close();
    const auto offer = OFFERS.at(container->State);
    ShowButton(offer.second, [container, offer] { SendAction(*container, offer.first); });
}

void UseButtonUIViewController::OnActionStart(Ref<FuelContainer> container)
{
    m_ActionFuelContainer = container;
    StopTask(m_Counting);
    m_Counting = StartTask(CountDown());
    OnNearbyObjectChanged();
}

void UseButtonUIViewController::OnActionFinished()
{
    StopTask(m_Counting);
    m_Countdown->SetActive(false);
    m_ActionFuelContainer = nullptr;
}

void UseButtonUIViewController::CancelAction(const FuelContainer& container)
{
    StopTask(m_Counting);
    SendAction(container, FuelContainerAction::CancelSwitchOn);
    Close();
}

void UseButtonUIViewController::OnUseButtonPress()
{
    if (const auto action = m_OnButtonPress)
        action();
    m_UseButton->SetInteractable(false);
}

void UseButtonUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    LocalAvatar::OnNearbyObjectChanged.Add(this, &UseButtonUIViewController::OnNearbyObjectChanged);
}

void UseButtonUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (const bool isCovered = PlayerAttention::IsMatchHidden(); std::exchange(m_IsCovered, isCovered) != isCovered)
        OnNearbyObjectChanged();
    if (m_OnButtonPress && IsViewEnabled() && m_UseButton->IsInteractable() && IsUseHeld())
        OnUseButtonPress();
}

void UseButtonUIViewController::OnCloseFinish()
{
    m_Countdown->SetActive(false);
}

void UseButtonUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    if (GameManager::GameState()->IsMe(event.PhotonNumber))
        Close();
}

void UseButtonUIViewController::ShowButton(std::string_view key, std::function<void()> action)
{
    m_OnButtonPress = std::move(action);
    m_UseButtonText->SetText(LocalisationManager::Get(key));
    m_UseButton->SetInteractable(true);
    m_UseButton->Object().SetActive(true);
    Open();
}

void UseButtonUIViewController::ShowProgress()
{
    m_UseButton->SetInteractable(false);
    m_UseButton->Object().SetActive(false);
    m_Countdown->SetActive(true); // it goes with the view when something covers the match
    Open();
}

Task UseButtonUIViewController::CountDown()
{
    for (float secondsLeft = ACTION_TIME_SEC; secondsLeft > 0; secondsLeft -= Time::Delta)
    {
        m_ProgressImage->SetFill(1 - secondsLeft / ACTION_TIME_SEC);
        m_SecondsLeftText->SetText(GUIUtil::FormatTimeS(static_cast<int>(std::ceil(secondsLeft))));
        co_await NextFrame();
    }
    m_OnButtonPress = {};
    OnActionFinished();
    Close();
}

COMPONENT(UseButtonUIViewController)
