#pragma once

#include "engine/scene/ComponentClass.h"

/// Calls the components that take part in each callback, in the order of their classes, then of their beginning to run.
/// One that begins to run joins every pass that starts afterwards, its OnStart coming first; one that ends is skipped
/// at once, even in a running pass.
class Callbacks
{
public:
    static void RunPhysics();
    static void RunUpdate();
    static void RunLateUpdate();
    static void RunGUI();
    static void RunPause(bool isPaused);
    static void RunFocus(bool hasFocus);
    static void RunQuit();

    /// Makes the first calls that are due.
    static void RunStart();

    /// Forgets the components that no longer run, so that they can be freed.
    static void ForgetEnded();

private:
    friend Component;

    struct Pass;

    static void Join(Component& component);
    static void Leave(const Component& component);
    template <class Call> static void Run(Callback callback, Call call);

    static Pass s_Passes[];
};
