#pragma once

#include "web/records/Loadout.h"

/// The last loadout that the service is known to have, and the way there for a changed one. Its requests keep it alive,
/// so that a refusal is undone also after the player has left the menus.
class SavedLoadout : public std::enable_shared_from_this<SavedLoadout>
{
public:
    /// Takes the player's present loadout for the saved one.
    SavedLoadout();

    /// Sends the present loadout, and tells the player how that ends. One that is refused is undone.
    void Save();

    /// Makes it the player's loadout again, with the levels and skins that its items have by now.
    void Restore();

private:
    void OnAnswer(bool isRefused);

    Models::Loadout m_Snapshot; ///< shares no entry with another loadout
    int m_SaveCount = 0;
    int m_SnapshotNumber = 0; ///< of the save that sent it
    int m_Unanswered = 0;
    bool m_WasUndone = false; ///< while saves are unanswered
};
