#pragma once

#include "engine/scene/Component.h"
#include "ui/events/UIEventManager.h"
#include "ui/events/UIGroup.h"

#include <functional>
#include <set>

class Animator;

/// What opens and closes on the screen as a whole: a page, a dialog, a display of the match. All that there is to see of
/// it lies below its object in one called `View`. An animator beside it brings that in and out; the template `View` has
/// both. The last call to open or close it holds, also while it still moves.
class UIView : public Component
{
public:
    /// Opens the view.
    virtual void Open(bool skipAnimation = false);

    /// Closes the view, and calls back when it is hidden, or open again because of a later call.
    void Close(std::function<void()> onFinished = {}, bool skipAnimation = false);

    /// Opens the view from one side, or closes it to there.
    void NavOpen(bool openInRight, bool skipAnimation = false);
    void NavClose(bool closeToRight, bool skipAnimation = false);

    /// Closes the view and opens what it came from: the view on the object above, or else those that UIViewManager
    /// remembers.
    void Back();

    /// Lets Back do this instead, until it is set to nothing.
    void SetBackAction(std::function<void()> action) { m_OnBack = std::move(action); }

    /// Whether the view is open, or on its way there.
    bool IsViewEnabled() const { return m_IsOpen && IsShown(); }

    /// Whether the player sees the view, also while it closes.
    bool IsShown() const;

    /// Lets a gamepad begin with the view's first button.
    void GetFirstSelectable() const;

    /// The views that it is opened and closed with, and the places that it shows; asked for whenever it matters.
    virtual UIGroup Group() const { return UIGroup::None; }
    virtual std::set<UITag> Tags() const { return {}; }

    /// Whether UIViewManager remembers that it is open. What only covers other views for a while had better not return.
    virtual bool IsRemembered() const { return Group() != UIGroup::Ignore; }

    /// Whether nothing behind it hears the player until it is hidden, as is usual for what has a canvas of its own.
    virtual bool TakesControls() const;

    DESCRIBE_AFTER(Component, UIView, Back)

protected:
    /// Whether Open makes it the current view.
    virtual bool NestedView() const { return true; }

    /// Whether the handlers below are called, which they are while the object is active, also if the view is closed.
    virtual bool SubscribeEvents() const { return false; }

    /// Whether the view logs how it opens and closes.
    virtual bool DebugView() const { return false; }

    /// Before the view is shown, and when it has come to rest.
    virtual void OnOpenStart() {}
    virtual void OnOpenFinish() {}

    /// Before the view leaves, and when it is hidden.
    virtual void OnCloseStart() {}
    virtual void OnCloseFinish() {}

    // What happens in the match: `void OnPlayerDied(const PlayerDiedEvent& event) override`, and so on for all events.
#define EVENT(Raise, Handler, Record)                                                                                  \
    virtual void Handler(const Record&) {}
    UI_EVENTS(EVENT)
#undef EVENT

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

    /// Logs a step of the view's work, if it is to be watched.
    void DebugLog(std::string_view message) const;

private:
    void SetEventsEnabled(bool isEnabled);

    /// Sets out for being open or closed; a trigger of the animator names a way there that isn't the usual one.
    void Move(bool isOpen, std::string_view sideways, bool skipAnimation);
    void SetParameters(std::string_view sideways);

    /// Whether the animator has come to where it should.
    bool HasArrived() const;

    /// Brings the view to rest.
    void Finish();

    /// Opens what the view came from.
    void OpenPrevious() const;

    Ref<SceneObject> m_View;
    Ref<Animator> m_Animator; ///< empty when the view opens and closes at once
    bool m_IsOpen = false;    ///< by the last call
    bool m_IsMoving = false;
    bool m_HasArrived = false;
    Event<> m_OnFinished; ///< whom to call back
    std::function<void()> m_OnBack;
};
