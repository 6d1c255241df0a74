/*
 * Opens and closes views in bulk by running one shared list, s_Views, through a test that each
 * public method supplies. A bulk call, Push or a reset of the history first takes a new request
 * number, so that work begun under an earlier one can learn from IsOvertaken that it is out of
 * date. Push stacks the views that are open and remembered, and Pop opens the newest set again.
 */
#include "ui/views/UIViewManager.h"

#include "engine/base/Log.h"

using Views = std::vector<Ref<UIView>>;
using Choice = std::function<bool(const UIView&)>;

// Both take the views by value, since a view that opens may bring others with it. An error in one is logged and
// doesn't keep the others from following.

static void OpenEach(Views views, const Choice& isChosen)
{
    // The number is taken before the first view opens, so a request that a view makes while
    // opening gets a later one and counts as newer.
    UIViewManager::BeginRequest();
    for (const auto& view : views)
        if (view && isChosen(*view))
            Guard(view.Get(), [&] { view->Open(true); });
}

static void CloseEach(Views views, UIGroup group, const Choice& isSpared)
{
    // None as the wanted group matches every group but Ignore, while asking for Ignore itself
    // matches nothing.
    const auto belongs = [=](UIGroup own) {
        return own != UIGroup::Ignore && (own == group || group == UIGroup::None);
    };
    UIViewManager::BeginRequest();
    for (const auto& view : views)
        if (view && view->IsShown() && belongs(view->Group()) && !isSpared(*view))
            Guard(view.Get(), [&] { view->Close({}, true); });
}

void UIViewManager::Add(const Ref<UIView>& view)
{
    // Destroyed views stay in the list as null until the next Add, which is why the loops over it
    // test each view first.
    std::erase(s_Views, nullptr); // those that were destroyed
    s_Views.push_back(view);
}

// A remembered set that becomes empty here stays in the history, so it still counts and still
// takes one Pop.
void UIViewManager::RemoveUIViews(const Views& views)
{
    for (const auto& view : views)
    {
        RemoveUIView(view);
        for (auto& open : s_History)
            std::erase(open, view);
    }
}

void UIViewManager::CloseGroup(UIGroup group, Ref<UIView> ignore)
{
    CloseEach(s_Views, group, [&](const UIView& view) { return ignore == &view; });
}

void UIViewManager::CloseGroup(UIGroup group, UITag ignoreTag)
{
    CloseEach(s_Views, group, [=](const UIView& view) { return view.Tags().contains(ignoreTag); });
}

void UIViewManager::OpenGroup(UIGroup group)
{
    OpenEach(s_Views, [=](const UIView& view) { return view.Group() == group; });
}

void UIViewManager::OpenTag(UITag tag)
{
    if (tag == UITag::None)
        return;
    s_OpeningTag = tag;
    OpenEach(s_Views, [=](const UIView& view) { return view.Tags().contains(tag); });
    s_OpeningTag = UITag::None;
}

bool UIViewManager::HasOpenTag(UITag tag)
{
    return tag != UITag::None && std::ranges::any_of(s_Views, [=](const Ref<UIView>& view) {
               return view && view->IsViewEnabled() && view->Tags().contains(tag);
           });
}

bool UIViewManager::AreControlsTaken()
{
    return std::ranges::any_of(s_Views,
                               [](const auto& view) { return view && view->IsShown() && view->TakesControls(); });
}

void UIViewManager::ResetHistory()
{
    BeginRequest();
    s_History.clear();
}

void UIViewManager::Push()
{
    BeginRequest();
    auto& open = s_History.emplace_back();
    std::ranges::copy_if(s_Views, std::back_inserter(open),
                         [](const auto& view) { return view && view->IsViewEnabled() && view->IsRemembered(); });
}

void UIViewManager::Pop()
{
    if (s_History.empty())
        return;
    // The set leaves the history before any view opens, so a view that calls Push or Pop meanwhile
    // works on the sets below it.
    const auto views = std::move(s_History.back());
    s_History.pop_back();
    OpenEach(views, [](const UIView& view) { return !view.IsViewEnabled(); });
}
