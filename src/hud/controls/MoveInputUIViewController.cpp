#include "hud/controls/MoveInputUIViewController.h"

#include "avatar/input/TouchManager.h"
#include "core/flow/GameManager.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"

void MoveInputUIViewController::SetVisible(bool isVisible) const
{
    m_Background->SetActive(isVisible);
    m_Nipple->SetActive(isVisible);
}

void MoveInputUIViewController::StartTracking()
{
    const auto touches = Input::Touches();
    const auto first = std::ranges::find(touches, TouchPhase::Began, &Touch::Phase);
    if (first == touches.end())
        return;
    m_TrackingIndex = first->Finger;
    SetVisible(true);
    for (const auto& part : {m_Background, m_Nipple})
        Rect::Of(*part).MoveToScreen(first->Position);
}

void MoveInputUIViewController::StopTracking()
{
    m_TrackingIndex.reset();
    SetVisible(false);
}

void MoveInputUIViewController::UpdateTouch(const Touch& touch)
{
    if (touch.Finger != m_TrackingIndex)
        return;
    const glm::vec2 centre = m_Background->Position();
    const auto way = touch.Position - centre;
    const float range = m_Range * m_Background->Scale().x;
    Rect::Of(*m_Nipple).MoveToScreen(centre + way * (range / std::max(length(way), range)));
    if (touch.IsOver())
        StopTracking();
}

bool MoveInputUIViewController::InArea(glm::vec2 position) const
{
    return Rect::Of(Object()).Contains(position);
}

void MoveInputUIViewController::OnLateUpdate()
{
    BaseUIViewController::OnLateUpdate();
    const auto game = GameManager::GameState();
    if (!m_IsAlive || !game || !game->IsPlayingPlayerState() || !TouchManager::Instance()->MoveControl.HasTouch())
        return StopTracking();
    if (!m_TrackingIndex)
        return StartTracking();
    for (const auto& touch : Input::Touches())
        UpdateTouch(touch);
}

void MoveInputUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    m_IsAlive &= !GameManager::GameState()->IsMe(event.PhotonNumber);
}

void MoveInputUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    m_IsAlive |= GameManager::GameState()->IsMe(event.PhotonNumber);
}

COMPONENT(MoveInputUIViewController)
