#pragma once

#include "combat/props/PropBase.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Event.h"
#include "net/protocol/RoomEnumerations.h"

class Collider;

/// What a door does.
enum class DoorState
{
    Closed,
    Opening,
    Open,
    Closing
};

/// A door that opens for whoever walks up to it, and closes a little after the last has left.
class DoorTrigger : public PropBase
{
public:
    /// Raised when it begins to open or to close.
    Event<DoorState> OnDoorState;

    /// Opens it, unless it is locked or open; and tells the room if asked to.
    void Open(bool tellsRoom);

    /// Closes it; the room isn't told.
    void Close();

    /// Does what the room says.
    void Action(DoorAction action);

    /// Make it refuse to open, or no longer; an open one stays open.
    void UpdateLockedState(bool isLocked);
    void Lock() { UpdateLockedState(true); }
    void Unlock() { UpdateLockedState(false); }

    // What the base says.
    std::string_view PropId() const override { return "door_arctic"; }
    void Reset() override;

    DESCRIBE_AFTER(PropBase, DoorTrigger, m_OpenAudio, m_CloseAudio, m_IsAutomatic, m_TimeToCloseSecs)

private:
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnTriggerEnter(Ref<Collider> visitor);
    void OnTriggerStay(Ref<Collider> visitor);

    void Move(DoorState state, const Asset<AudioClip>& sound);
    void ShowState() const;

    Asset<AudioClip> m_OpenAudio;
    Asset<AudioClip> m_CloseAudio;
    bool m_IsAutomatic = true; ///< it closes by itself
    float m_TimeToCloseSecs = 2;

    DoorState m_DoorState = DoorState::Closed;
    bool m_IsLocked = false;
    bool m_IsCountingDown = false;
    float m_CurrentTime = 0; ///< seconds since anybody was near
};
