#pragma once

#include "engine/base/Event.h"

#include <functional>

/// Where in a frame the other parts of the engine do their work.
enum class FrameStep
{
    Input,   ///< what the user and the system did
    Results, ///< what arrived from other threads and machines
    Physics, ///< in each of its steps, after the components' calls for it
    Widgets, ///< what the input means to the widgets
    Animate, ///< animations go on, after all per-frame calls and tasks
    Draw,
    Present ///< the frame is drawn, with all that the GUI calls added
};

/// The loop that drives everything: one frame after the other, each in the same order.
class Frame
{
public:
    /// Lets a part of the engine take part in every frame.
    static void Add(FrameStep step, std::function<void()> work);

    /// Runs one frame, so many real seconds after the last.
    static void Run(double seconds);

    /// Raised when the application goes to the background or comes back, once the components have been told.
    static inline Event<bool> OnPause;

    /// Tells all components that the application went to the background or came back.
    static void Pause(bool isPaused);

    /// Tells all components that the application lost or regained the focus.
    static void Focus(bool hasFocus);

    /// Tells all components that the application ends, then ends all objects and tasks.
    static void Quit();
};
