#pragma once

#include "engine/scene/Asset.h"
#include "engine/ui/ScrollView.h"

#include <optional>

class Template;

/// A list of any length with no more rows than are seen. Its owner fills them when OnScroll asks for it: the first
/// child of the content shows the entry whose index is given, the second one the next entry, and so on.
class DynamicScrollRect : public ScrollView
{
public:
    /// Goes to the top of a list of so many entries. The owner then fills the rows from the first entry on, or lets
    /// ScrollToIndex ask for that.
    void Setup(int maxEntries);

    /// Brings an entry to the top, as far as the list goes, and asks for the rows. With the index that OnScroll gave
    /// last, the player finds the list where he left it, also after Setup.
    void ScrollToIndex(int index);

    Event<int> OnScroll; ///< other rows are seen; gives the index of the first one, which is still out of sight

    DESCRIBE_AFTER(ScrollView, DynamicScrollRect, m_Row, m_EntrySpacing, m_DebugMode, OnScroll)

private:
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnMoved();

    /// How many entries fit into the view, and how many rows are needed for them.
    int ConcurrentEntries() const;
    int CountRows() const;

    /// Makes the rows that are missing.
    void MakeRows();

    /// How far the list can be scrolled, in entries.
    float Range() const;

    /// Lets the rows show the entries from this one on.
    void PlaceRows(int first) const;

    /// Leaves a gamepad at its entry when that goes to the row so many places higher.
    void FollowSelected(int places) const;

    Asset<Template> m_Row;
    float m_EntrySpacing = 0;
    bool m_DebugMode = false; ///< logs what is worked out

    int m_MaxEntries = 0;
    float m_EntryHeight = 1;    ///< from one row to the next
    float m_Top = 0;            ///< how far the list is scrolled, in entries; Setup leaves it to ScrollToIndex
    bool m_HasJumped = false;   ///< away from where the player was, who then doesn't glide on
    std::optional<int> m_First; ///< the entry of the first row, if the owner has filled it
};
