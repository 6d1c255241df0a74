#pragma once

#include "engine/realtime/ClientState.h"
#include "menus/play/MultiplayUITab.h"

namespace Realtime
{
struct EventData;
}

/// A tab that shows the rooms of the lobby in some way, above the status bar. It follows them for as long as it is
/// seen, from one connection to the next.
class LobbyUITab : public BaseUITab
{
public:
    /// Shows what is known of the lobby from the beginning.
    virtual void Reset();

    DESCRIBE_AFTER(BaseUITab, LobbyUITab, m_MultiplayTab)

protected:
    /// Shows the rooms as they are now.
    virtual void ShowRooms() = 0;

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnPhotonEvent(const Realtime::EventData& event);
    void OnClientStateChange(Realtime::ClientState state);

    Ref<MultiplayUITab> m_MultiplayTab;
};
