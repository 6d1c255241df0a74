#include "engine/scene/Callbacks.h"

#include "engine/base/Log.h"

/// The components that take part in one callback.
struct Callbacks::Pass
{
    struct Member
    {
        Component* Who;
        uint32_t Joined;
        int Order;

        bool IsRunning() const { return Who->m_Joined == Joined; }
    };

    std::vector<Member> Members;
    std::vector<Member> Joining; ///< wait for the next pass
    bool HasEnded = false;       ///< some no longer run

    void ForgetEnded()
    {
        if (!std::exchange(HasEnded, false))
            return;
        const auto hasEnded = [](const Member& member) { return !member.IsRunning(); };
        std::erase_if(Members, hasEnded);
        std::erase_if(Joining, hasEnded);
    }

    void TakeJoining()
    {
        ForgetEnded();
        const auto inOrder = [](const Member& a, const Member& b) { return a.Order < b.Order; };
        std::stable_sort(Joining.begin(), Joining.end(), inOrder);
        const auto known = static_cast<std::ptrdiff_t>(Members.size());
        Members.insert(Members.end(), Joining.begin(), Joining.end());
        Joining.clear();
        std::inplace_merge(Members.begin(), Members.begin() + known, Members.end(), inOrder);
    }

    template <class Call> void Run(Call call)
    {
        if (!Joining.empty() || HasEnded)
            TakeJoining();
        for (const auto& member : Members)
            if (member.IsRunning())
                Guard(member.Who, [&] { call(*member.Who); });
    }
};

Callbacks::Pass Callbacks::s_Passes[CALLBACK_COUNT];

void Callbacks::Join(Component& component)
{
    const auto& description = *component.m_Class;
    for (std::size_t i = 0; i < CALLBACK_COUNT; ++i)
    {
        const auto callback = static_cast<Callback>(i);
        if (description.Has(callback) && !(callback == Callback::Start && component.m_IsStarted))
            s_Passes[i].Joining.push_back({&component, component.m_Joined, description.Order});
    }
}

void Callbacks::Leave(const Component& component)
{
    for (std::size_t i = 0; i < CALLBACK_COUNT; ++i)
        if (component.m_Class->Has(static_cast<Callback>(i)))
            s_Passes[i].HasEnded = true;
}

void Callbacks::ForgetEnded()
{
    for (auto& pass : s_Passes)
        pass.ForgetEnded();
}

void Callbacks::RunStart()
{
    auto& first = s_Passes[static_cast<int>(Callback::Start)];
    while (!first.Joining.empty())
    {
        first.Members.clear();
        first.Run([](Component& component) {
            component.m_IsStarted = true;
            component.OnStart();
        });
    }
    first.Members.clear();
}

template <class Call> void Callbacks::Run(Callback callback, Call call)
{
    RunStart();
    s_Passes[static_cast<int>(callback)].Run(call);
}

void Callbacks::RunPhysics()
{
    Run(Callback::Physics, [](Component& component) { component.OnPhysics(); });
}

void Callbacks::RunUpdate()
{
    Run(Callback::Update, [](Component& component) { component.OnUpdate(); });
}

void Callbacks::RunLateUpdate()
{
    Run(Callback::LateUpdate, [](Component& component) { component.OnLateUpdate(); });
}

void Callbacks::RunGUI()
{
    Run(Callback::GUI, [](Component& component) { component.OnGUI(); });
}

void Callbacks::RunPause(bool isPaused)
{
    Run(Callback::Pause, [=](Component& component) { component.OnPause(isPaused); });
}

void Callbacks::RunFocus(bool hasFocus)
{
    Run(Callback::Focus, [=](Component& component) { component.OnFocus(hasFocus); });
}

void Callbacks::RunQuit()
{
    Run(Callback::Quit, [](Component& component) { component.OnQuit(); });
}
