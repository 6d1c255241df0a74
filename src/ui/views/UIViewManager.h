#pragma once

#include "ui/views/UIView.h"

/// Knows all views: opens and closes them together, without animation, and remembers which were open. It never closes
/// those of the group Ignore.
class UIViewManager
{
public:
    /// The view that was opened last, of those that count as a place of their own.
    static inline Ref<UIView> CurrentView;

    /// The tag whose views are being opened right now, else None.
    static UITag OpeningTag() { return s_OpeningTag; }

    /// Closes all open views but one.
    static void CloseAll(Ref<UIView> ignore = {}) { CloseGroup(UIGroup::None, ignore); }

    /// Closes the open views of a group, or all for None, but spares one view or those with a tag.
    static void CloseGroup(UIGroup group, Ref<UIView> ignore = {});
    static void CloseGroup(UIGroup group, UITag ignoreTag);

    /// Opens every view of a group, or with a tag.
    static void OpenGroup(UIGroup group);
    static void OpenTag(UITag tag);

    /// Whether a view with the tag is open.
    static bool HasOpenTag(UITag tag);

    /// Whether a view is shown that takes the controls.
    static bool AreControlsTaken();

    /// Remembers which views are open.
    static void Push();

    /// Opens the views that were remembered last and forgets them.
    static void Pop();

    /// How many times views are remembered.
    static std::size_t HistoryCount() { return s_History.size(); }
    static void ResetHistory();

    /// Numbers a request that leads the player elsewhere, as all are that open, close or remember views, and tells
    /// whether another one has followed it.
    static uint32_t BeginRequest() { return ++s_LastRequest; }
    static bool IsOvertaken(uint32_t request) { return request != s_LastRequest; }

    /// Makes a view known until it is destroyed.
    static void Add(const Ref<UIView>& view);

    /// Forgets a view, though the history may still open it; or several, there too.
    static void RemoveUIView(const Ref<UIView>& view) { std::erase(s_Views, view); }
    static void RemoveUIViews(const std::vector<Ref<UIView>>& views);

private:
    static inline std::vector<Ref<UIView>> s_Views; ///< in the order in which they were made
    static inline std::vector<std::vector<Ref<UIView>>> s_History;
    static inline UITag s_OpeningTag{};
    static inline uint32_t s_LastRequest = 0;
};
