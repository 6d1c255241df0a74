/*
 * Brings the child object View in and out and tells the hooks when. Opening and closing first run
 * their start hook, then go through Move, which records the goal in m_IsOpen and either finishes
 * at once or leaves the way to the animator, while OnLateUpdate watches for the arrival. Both end
 * in Finish, which hides a closed view, runs the finish hook and then the collected callbacks. A
 * new call during the movement just changes the goal, so start hooks can run more often than
 * finish hooks.
 */
#include "ui/views/UIView.h"

#include "avatar/input/GamepadManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventSystem.h"
#include "ui/views/UIViewManager.h"

// What the animator of a view has; assets/animators/View.yaml is the usual one.
static constexpr std::string_view CLOSED = "Closed";
static constexpr std::string_view OPENED = "Opened";
static constexpr std::string_view OPEN = "Open"; ///< true brings it to the state Opened, false to Closed
static constexpr std::string_view OPEN_RIGHT = "OpenRight";
static constexpr std::string_view OPEN_LEFT = "OpenLeft";
static constexpr std::string_view CLOSE_RIGHT = "CloseRight";
static constexpr std::string_view CLOSE_LEFT = "CloseLeft";

static void SetUsable(const Ref<SceneObject>& view, bool isUsable)
{
    if (const auto controls = view ? view->Get<CanvasGroup>() : Ref<CanvasGroup>())
        controls->SetInteractable(isUsable);
}

void UIView::Open(bool skipAnimation)
{
    DebugLog("OnOpenStart()");
    OnOpenStart();
    // Set before Move, which may already run OnOpenFinish.
    if (NestedView())
        UIViewManager::CurrentView = this;
    Move(true, {}, skipAnimation);
}

void UIView::Close(std::function<void()> onFinished, bool skipAnimation)
{
    DebugLog("OnCloseStart()");
    OnCloseStart();
    // Stored before Move, which without an animator finishes within this call. The callbacks of
    // several calls to Close add up until the view rests.
    if (onFinished)
        m_OnFinished.Add(std::move(onFinished));
    Move(false, {}, skipAnimation);
}

void UIView::NavOpen(bool openInRight, bool skipAnimation)
{
    OnOpenStart();
    UIViewManager::CurrentView = this;
    Move(true, openInRight ? OPEN_RIGHT : OPEN_LEFT, skipAnimation);
}

void UIView::NavClose(bool closeToRight, bool skipAnimation)
{
    OnCloseStart();
    Move(false, closeToRight ? CLOSE_RIGHT : CLOSE_LEFT, skipAnimation);
}

void UIView::Back()
{
    if (const auto onBack = m_OnBack) // a copy, since it may set another one
        return onBack();
    // The request begins before the view starts to close, so that whatever comes during the
    // movement counts as later.
    Close([this, request = UIViewManager::BeginRequest()] {
        if (!IsViewEnabled() && !UIViewManager::IsOvertaken(request)) // else a later call has led elsewhere
            OpenPrevious();
    });
}

void UIView::OpenPrevious() const
{
    const auto parent = Object().Parent();
    if (const auto view = parent ? parent->Get<UIView>() : Ref<UIView>())
        return view->Open();
    UIViewManager::CloseAll();
    UIViewManager::Pop();
}

bool UIView::IsShown() const
{
    return m_View && m_View->IsActiveSelf();
}

bool UIView::TakesControls() const
{
    return Object().Get<Canvas>() != nullptr;
}

void UIView::GetFirstSelectable() const
{
    if (!GamepadManager::HasGamepadConnected() || !EventSystem::SendsNavigation)
        return;
    if (const auto button = Object().GetBelow<Button>())
    {
        EventSystem::FirstSelected = button;
        EventSystem::Select(button);
    }
}

void UIView::OnCreate()
{
    Component::OnCreate();
    UIViewManager::Add(this);
    m_View = Object().Find("View");
    if (m_View)
        m_View->SetActive(false);
    else
        Log::Error("UIView controller tried to activate on a gameobject without a view! [" + Object().Name + "]", this);

    const auto animator = Object().Get<Animator>();
    // SetParameters and HasArrived use both without asking again; an animator that lacks one is
    // ignored, and the view opens and closes at once.
    if (animator && animator->HasState(CLOSED) && animator->HasParameter(OPEN))
        m_Animator = animator;
}

void UIView::OnEnable()
{
    Component::OnEnable();
    // SubscribeEvents has to answer the same here and in OnDisable, else handlers stay added.
    if (SubscribeEvents())
        SetEventsEnabled(true);
}

void UIView::OnDisable()
{
    Component::OnDisable();
    if (SubscribeEvents())
        SetEventsEnabled(false);
}

void UIView::SetEventsEnabled(bool isEnabled)
{
#define EVENT(Raise, Handler, Record)                                                                                  \
    isEnabled ? UIEventManager::Raise.Add(this, &UIView::Handler)                                                      \
              : UIEventManager::Raise.Remove(this, &UIView::Handler);
    UI_EVENTS(EVENT)
#undef EVENT
}

void UIView::Move(bool isOpen, std::string_view sideways, bool skipAnimation)
{
    m_IsOpen = isOpen;
    if (m_View && isOpen)
        m_View->SetActive(true);
    // The second half of a double tap acts neither on a view that closes nor on a page that slides under the finger.
    SetUsable(m_View, isOpen && sideways.empty());
    if (!m_Animator)
        return Finish();

    // Needed also when the animation is skipped, else the old value of Open could lead the
    // animator away from the state played below.
    SetParameters(sideways);
    m_IsMoving = IsRunning() && !skipAnimation;
    if (m_IsMoving)
    {
        // Not simply false: a view that already rests at its goal is then finished by the next
        // OnLateUpdate.
        m_HasArrived = HasArrived();
        return;
    }
    m_Animator->Play(isOpen ? OPENED : CLOSED);
    Finish();
}

void UIView::SetParameters(std::string_view sideways)
{
    for (const auto trigger : {OPEN_RIGHT, OPEN_LEFT, CLOSE_RIGHT, CLOSE_LEFT})
        if (m_Animator->HasParameter(trigger))
            m_Animator->Set(trigger, trigger == sideways); // one left from before would act later
    m_Animator->Set(OPEN, m_IsOpen);
}

bool UIView::HasArrived() const
{
    // Any state but Closed counts as open. On opening, Closed gives true != true, so not there
    // yet, and Opened gives false != true, so arrived; on closing, only Closed gives true !=
    // false.
    return !m_Animator->IsInTransition() && m_Animator->State().Is(CLOSED) != m_IsOpen;
}

void UIView::OnLateUpdate()
{
    Component::OnLateUpdate();
    // A frame later, so that what the hooks do doesn't hold up the last picture.
    if (m_IsMoving && std::exchange(m_HasArrived, HasArrived()))
        Finish();
}

void UIView::Finish()
{
    // Cleared before the hooks, since one that opens or closes the view may set it again.
    m_IsMoving = false;
    SetUsable(m_View, m_IsOpen);
    const auto onFinished = std::exchange(m_OnFinished, {}); // the hooks may open or close the view again
    if (m_IsOpen)
    {
        DebugLog("OnOpenFinish()");
        GetFirstSelectable();
        OnOpenFinish();
    }
    else
    {
        // Hidden before the hook, so that IsShown is already false in it and a reopening from
        // there isn't undone.
        if (m_View)
            m_View->SetActive(false);
        DebugLog("OnCloseFinish()");
        OnCloseFinish();
    }
    if (!onFinished.IsEmpty())
        DebugLog("Calling onFinished() callback");
    onFinished();
}

void UIView::DebugLog(std::string_view message) const
{
    if (DebugView())
        Log::Info(Format("{0}: {1} FrameCount: {2}", Object().Name, message, Time::Frame), this);
}
