#include "hud/states/HUDStateController.h"

#include "engine/base/Format.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "ui/views/UIView.h"

void HUDStateController::OnCreate()
{
    MonoSingleton::OnCreate();
    PopulateUICollections();
}

void HUDStateController::PopulateUICollections()
{
    for (const auto& [state, with, objects] : m_UICollections)
    {
        if (m_UIColl.contains(state))
            throw InvalidOperation(Format("The HUD has the state '{0}' twice", state));
        auto& views = m_UIColl[state];
        if (with)
            views = m_UIColl.at(*with);
        for (const auto& object : objects)
            if (const auto view = object->Get<UIView>())
                views.push_back(view);
    }
}

void HUDStateController::SetState(HUDState state)
{
    m_CurrentState = state;
    if (m_InOverrideState)
        return;
    CloseAllStates();
    OpenState(state);
}

void HUDStateController::SetOverrideState(HUDState state)
{
    m_InOverrideState = true;
    CloseAllStates();
    OpenState(state);
}

void HUDStateController::ResumeState()
{
    m_InOverrideState = false;
    SetState(m_CurrentState);
}

void HUDStateController::Reset()
{
    m_CurrentState = HUDState::None;
    m_InOverrideState = false;
    CloseAllStates();
}

void HUDStateController::OpenState(HUDState state) const
{
    const auto row = m_UIColl.find(state);
    if (row == m_UIColl.end())
        return Log::Warning(Format("HUD State Controller does not have '{0}' state defined.", state));
    if (m_IsDebugMode)
        Log::Info(Format("[HUDStateController] Opening state: {0}", state));
    for (const auto& view : row->second)
        view->Open(true);
}

void HUDStateController::CloseAllStates() const
{
    for (const auto& [state, views] : m_UIColl)
        for (const auto& view : views)
            view->Close({}, true);

    // A view that closes may make another open itself, as the scope does when it is lowered.
    for (const auto& [state, views] : m_UIColl)
        for (const auto& view : views)
            if (view->IsShown())
                view->Close({}, true);
}

COMPONENT(HUDStateController)
