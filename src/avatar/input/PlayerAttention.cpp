#include "avatar/input/PlayerAttention.h"

#include "avatar/input/GamepadManager.h"
#include "avatar/input/InputManager.h"
#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/EventSystem.h"
#include "hud/pause/SceneButtonUIViewController.h"
#include "ui/views/UIViewManager.h"

static Attention FindAttention()
{
    const auto game = GameManager::GameState();
    if (!game || !game->MyAvatar || game->IsFinishedMatchState() || Keyboard::Current() ||
        UIViewManager::AreControlsTaken())
        return Attention::Screen;
    const auto pause = SceneButtonUIViewController::Instance();
    return pause && pause->ShowsPausePanel() ? Attention::PausePanel : Attention::Match;
}

bool PlayerAttention::IsMatchHidden()
{
    return !IsOnMatch() || UIViewManager::HasOpenTag(UITag::InGameModal);
}

void PlayerAttention::OnLateUpdate()
{
    Component::OnLateUpdate();
    const auto input = InputManager::Instance();
    if (const auto attention = FindAttention(); std::exchange(s_Current, attention) != attention)
    {
        Input::ForgetPresses(); // what has closed a panel does nothing behind it
        input->LetGo();
        if (IsOnMatch())
            EventSystem::Select({}); // or a button of the HUD would stand out
    }
    EventSystem::SendsNavigation = !IsOnMatch() && !GamepadManager::IsBinding;
    Input::HoldMouse(m_HasFocus && input->IsListening() && GameManager::GameState()->IsPlayingPlayerState());
}

COMPONENT(PlayerAttention)
