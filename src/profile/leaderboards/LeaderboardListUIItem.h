#pragma once

#include "engine/scene/Component.h"
#include "web/records/Leaderboards.h"

class DynamicScrollRect;
class VlLocalize;

/// A ranking of players or of clans, of any length. It stands after its list, on the same object.
class LeaderboardListUIItem : public Component
{
public:
    static inline bool AreLoaded = true; ///< else an empty ranking says that loading has failed

    /// Show a ranking from its top, now or as soon as the list is seen.
    void Show(const Models::ListOf<Models::LeaderboardPlayerEntry>& players);
    void Show(const Models::ListOf<Models::LeaderboardClanEntry>& clans);

    DESCRIBE_AFTER(Component, LeaderboardListUIItem, m_Scroll, m_Empty, m_EmptyText, OnScroll)

private:
    void OnEnable() override;

    template <class Row, class Entry> void Take(const Models::ListOf<Entry>& entries);
    void Rebuild();
    void OnScroll(int first);

    Ref<DynamicScrollRect> m_Scroll;
    Ref<SceneObject> m_Empty; ///< seen while there is nobody to show
    Ref<VlLocalize> m_EmptyText;

    int m_Count = 0;
    std::function<void(SceneObject& row, int index)> m_FillRow;
    bool m_IsWaiting = false; ///< to be seen, with a new ranking
};
