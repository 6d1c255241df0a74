#include "avatar/input/MouseHolder.h"

#include "avatar/input/InputManager.h"
#include "core/flow/GameManager.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/ComponentClass.h"
#include "ui/modals/ActionSheetModalUIViewController.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/views/UIViewManager.h"

static bool IsOpen(const Ref<UIView>& view)
{
    return view && view->IsViewEnabled();
}

static bool IsFighting()
{
    const auto game = GameManager::GameState();
    return game && game->IsPlayingPlayerState() && InputManager::Instance()->IsInputEnabled();
}

static bool IsHUDCovered()
{
    return UIViewManager::HasOpenTag(UITag::InGameModal) || IsOpen(PopupModalUIViewController::Instance()) ||
           IsOpen(ActionSheetModalUIViewController::Instance()) || Keyboard::Current();
}

void MouseHolder::OnLateUpdate()
{
    Component::OnLateUpdate();
    Input::HoldMouse(m_HasFocus && IsFighting() && !IsHUDCovered());
}

COMPONENT(MouseHolder)
