#include "engine/animation/Animator.h"

#include "engine/animation/AnimatorData.h"
#include "engine/animation/MemberBlend.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/EventBinding.h"
#include "engine/scene/Time.h"

#include <unordered_set>

static constexpr float FASTEST = 100;  ///< times the usual speed, also for what a division by zero gave
static constexpr int MOST_TURNS = 100; ///< states and loops within a frame, for data that never comes to rest

static std::vector<Animator*> s_Running; ///< null where one was switched off

/// Tells of something that data lacks, once: it may be asked for in every frame.
static void ReportOnce(void (*log)(std::string_view, const Referable*), const std::string& text,
                       const Animator* animator)
{
    static std::unordered_set<std::string> s_Reported;
    if (s_Reported.insert(text).second)
        log(text, animator);
}

static void ReportName(std::string_view kind, const AnimatorName& name, const Animator* animator)
{
    const auto text = name.Text.empty() ? std::to_string(name.Hash) : std::string(name.Text);
    ReportOnce(Log::Warning, "'" + animator->Object().Name + "' has no " + std::string(kind) + " '" + text + "'",
               animator);
}

/// The member of a list with this name, or null.
template <class T> static const T* Find(const std::vector<T>& list, const AnimatorName& name)
{
    const auto found = std::ranges::find(list, name.Hash, &T::Hash);
    return found == list.end() ? nullptr : &*found;
}

void Animator::StepAll()
{
    for (std::size_t i = 0; i < s_Running.size(); ++i) // handlers may switch on further ones
        if (auto* animator = s_Running[i])
            Guard(animator, [=] { animator->Step(); });
    std::erase(s_Running, nullptr);
}

void Animator::OnEnable()
{
    Component::OnEnable();
    s_Running.push_back(this);
    m_SteppedAt = Time::Now;
    Prepare();
    if (m_Data && !m_State) // else one was played while the animator was off
        Jump(m_Data->States.front());
}

void Animator::OnDisable()
{
    Component::OnDisable();
    std::ranges::replace(s_Running, this, nullptr);
    Stop();
}

void Animator::SetData(Asset<AnimatorData> data)
{
    m_Data = std::move(data);
    Prepare();
    if (IsRunning() && !m_State)
        Restart();
}

bool Animator::HasParameter(const AnimatorName& name) const
{
    return m_Data && Find(m_Data->Parameters, name);
}

bool Animator::HasState(const AnimatorName& name) const
{
    return m_Data && Find(m_Data->States, name);
}

void Animator::Set(const AnimatorName& parameter, float value)
{
    Prepare();
    if (auto* known = m_Values.Find(parameter.Hash))
        *known = value;
    else
        ReportName("parameter", parameter, this);
}

float Animator::Get(const AnimatorName& parameter)
{
    Prepare();
    const auto* known = m_Values.Find(parameter.Hash);
    return known ? *known : 0;
}

void Animator::Play(const AnimatorName& name, float normalisedTime)
{
    Prepare();
    const auto* state = m_Data ? Find(m_Data->States, name) : nullptr;
    if (!state)
        return ReportName("state", name, this);
    m_Values.ForgetTriggers();
    Jump(*state, normalisedTime);
}

void Animator::Restart()
{
    if (m_Data)
        Play(m_Data->States.front().Hash);
}

AnimatorStatus Animator::State() const
{
    if (IsInTransition())
        return m_Left;
    if (!m_State)
        return {};
    const double part = m_State->Length > 0 ? (m_Time - m_LoopStart) / m_State->Length : 1;
    return {m_State->Name, m_State->Hash, m_State->Length, static_cast<float>(std::min(part, 1.0))};
}

void Animator::Prepare()
{
    if (m_Prepared == m_Data)
        return;
    Stop();
    m_Prepared = m_Data;
    m_Values.Take(m_Data);
    m_Behaviours.clear();
    if (!m_Data)
        return;
    for (const auto& state : m_Data->States)
        for (const auto& [behaviour, fields] : state.Behaviours)
        {
            const auto& made = m_Behaviours.emplace_back(behaviour->Make());
            made->m_State = &state;
            DataReader().Read(*fields, behaviour->Description, dynamic_cast<void*>(made.get()));
        }
}

void Animator::Stop()
{
    ++m_Visit;
    m_State = nullptr;
    m_Time = 0;
    m_Blends.clear();
    m_Values.ForgetTriggers();
}

void Animator::Jump(const AnimatorState& state, float normalisedTime)
{
    const float time = normalisedTime > 0 ? std::min(normalisedTime, 1.0f) * state.Length : 0;
    if (Enter(state, time, 0, Easing::Linear))
        RunSteps(m_Time);
}

bool Animator::Enter(const AnimatorState& state, double passed, float over, Easing ease)
{
    if (!IsInTransition())
        m_Left = State();
    const auto* left = std::exchange(m_State, &state);
    const auto visit = ++m_Visit;
    m_Time = passed - over;
    m_SteppedAt = Time::Now;
    m_LoopStart = 0;
    m_NextStep = 0;
    Change(state.Set, over, ease, passed);

    const auto tell = [&, behaviours = m_Behaviours](const auto* whose, auto callback) {
        for (const auto& behaviour : behaviours)
            if (m_Visit == visit && behaviour->m_State == whose)
                Guard(this, [&] { (behaviour.get()->*callback)(*this); });
    };
    tell(left, &StateBehaviour::OnExit);
    tell(&state, &StateBehaviour::OnEnter);
    return m_Visit == visit;
}

void Animator::Step()
{
    const double now = Time::Now;
    double passed = now - std::exchange(m_SteppedAt, now);
    if (!m_State)
        return;
    const float speed = Speed * (m_State->Speed ? m_Values.At(*m_State->Speed) : 1);
    passed *= speed > 0 ? std::min(speed, FASTEST) : 0;
    m_Time += passed;
    const auto visit = m_Visit;
    for (const auto& blend : std::vector(m_Blends))
    {
        blend->Advance(passed);
        if (m_Visit != visit)
            return;
    }
    std::erase_if(m_Blends, [](const auto& blend) { return blend->IsDone(); });
    int turns = 0;
    while (turns < MOST_TURNS && GoOn())
        ++turns;
}

bool Animator::GoOn()
{
    const auto& state = *m_State;
    const auto* way = m_Values.FindWay(state, m_Time);
    const double late = way && way->Conditions.empty() ? m_Time - way->At : 0; // other ways open only now
    if (!RunSteps(m_Time - late))
        return false;
    if (way)
    {
        m_Values.Use(*way);
        return Enter(m_Data->States[way->To], late, way->Over, way->Ease);
    }
    if (!state.Loop || m_Time < m_LoopStart + state.Length)
        return false;
    m_LoopStart += state.Length;
    m_NextStep = 0;
    return true;
}

bool Animator::RunSteps(double until)
{
    const auto visit = m_Visit;
    const auto& steps = m_State->Steps;
    while (m_NextStep < steps.size() && m_LoopStart + steps[m_NextStep].At <= until)
    {
        const auto& step = steps[m_NextStep++];
        Change(step.Set, step.Over, step.Ease, until - m_LoopStart - step.At);
        if (m_Visit == visit && step.Call)
            Call(*step.Call);
        if (m_Visit != visit)
            return false;
    }
    return true;
}

void Animator::Change(const std::vector<AnimatedMembers>& all, float over, Easing ease, double passed)
{
    const auto visit = m_Visit;
    for (const auto& members : all)
        try
        {
            const auto blend = std::make_shared<MemberBlend>(Object(), members, over, ease);
            for (const auto& older : m_Blends)
                older->GiveWay(*blend);
            blend->Advance(passed);
            if (m_Visit != visit)
                return;
            if (!blend->IsDone())
                m_Blends.push_back(blend);
        }
        catch (const ParseError& error)
        {
            ReportOnce(Log::Error, error.what(), this);
        }
}

void Animator::Call(const DataNode& handler)
{
    static constexpr Field STEP{"a step", &TypeOf<Event<>>, nullptr, {}}; // an event that gives nothing

    try
    {
        const auto binding = EventBinding::Read(handler, *this, STEP);
        Guard(binding.Target.Get(), [&] { binding.Call(nullptr); });
    }
    catch (const ParseError& error)
    {
        ReportOnce(Log::Error, error.what(), this);
    }
}

COMPONENT(Animator)
