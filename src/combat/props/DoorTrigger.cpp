/*
 * Opens a door when somebody enters its volume and, if it is automatic, closes it once nobody has
 * been inside for a while. Open and Close both go through Move, which sets the state, restarts the
 * time, and tells the animator, the listeners and the audio. Orders from the room arrive through
 * Action and use the same methods. The lock bars opening alone and is shown by the DoorLocks
 * below.
 */
#include "combat/props/DoorTrigger.h"

#include "combat/props/DoorLock.h"
#include "combat/props/DoorProp.h"
#include "combat/volumes/TriggerVolume.h"
#include "core/sound/AudioManager.h"
#include "core/util/LayerUtil.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioSource.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "match/flow/MultiplayerGameState.h"

void DoorTrigger::Open(bool tellsRoom)
{
    // Opening is kept until the door closes or is reset, so it also stands for an open door, and
    // further visitors don't restart the sound.
    if (m_IsLocked || m_DoorState == DoorState::Opening)
        return;
    Move(DoorState::Opening, m_OpenAudio);
    m_IsCountingDown = m_IsAutomatic;
    if (const auto room = MultiplayerGameState::CurrentRoom(); room && tellsRoom)
        room->SendPropDoorPerformAction(Id, DoorAction::Open);
}

void DoorTrigger::Close()
{
    Move(DoorState::Closing, m_CloseAudio);
}

void DoorTrigger::Action(DoorAction action)
{
    // False keeps the room's own order from being sent back to it.
    if (action == DoorAction::Open)
        Open(false);
    else if (action == DoorAction::Close)
        Close();
    else if (action == DoorAction::Lock || action == DoorAction::Unlock)
        UpdateLockedState(action == DoorAction::Lock);
}

void DoorTrigger::UpdateLockedState(bool isLocked)
{
    m_IsLocked = isLocked;
    for (const auto& lock : Object().GetAllBelow<DoorLock>(Which::All))
        lock->SetLockState(isLocked);
}

void DoorTrigger::Reset()
{
    PropBase::Reset();
    m_DoorState = DoorState::Closed;
    m_IsCountingDown = false;
    // Reset keeps the lock as it is and merely has the lights show it again.
    UpdateLockedState(m_IsLocked);
    ShowState();
}

void DoorTrigger::OnCreate()
{
    PropBase::OnCreate();
    Object().Layer = LayerUtil::GetLayer(Layers::Triggers);
    for (const auto& part : Object().GetAllBelow<DoorProp>(Which::All))
        part->SetDoorTrigger(this);
    const auto volume = Object().Get<Collider>();
    volume->OnTriggerEnter.Add(this, &DoorTrigger::OnTriggerEnter);
    volume->OnTriggerStay.Add(this, &DoorTrigger::OnTriggerStay);
}

void DoorTrigger::OnLateUpdate()
{
    if (!m_IsCountingDown)
        return;
    m_CurrentTime += Time::Delta;
    // With the default of 2 seconds, a visitor who leaves 5 seconds after the opening still gets 2
    // more, since OnTriggerStay has kept the time at 0.
    if (m_CurrentTime < m_TimeToCloseSecs)
        return;
    m_IsCountingDown = false;
    Close();
}

void DoorTrigger::OnTriggerEnter(Ref<Collider> visitor)
{
    if (Visitors::IsAnybody(visitor))
        Open(true);
}

void DoorTrigger::OnTriggerStay(Ref<Collider> visitor)
{
    if (Visitors::IsAnybody(visitor))
        m_CurrentTime = 0;
}

void DoorTrigger::Move(DoorState state, const Asset<AudioClip>& sound)
{
    m_DoorState = state;
    m_CurrentTime = 0;
    ShowState();
    OnDoorState(state);
    if (const auto audio = AudioManager::Instance())
        audio->PlaySFX(sound, Object().Get<AudioSource>());
}

void DoorTrigger::ShowState() const
{
    if (const auto animator = Object().Get<Animator>())
        animator->Set("IsOpen", m_DoorState == DoorState::Opening);
}

COMPONENT(DoorTrigger)
