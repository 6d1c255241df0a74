#pragma once

#include "engine/animation/AnimatorData.h"
#include "engine/scene/DataNode.h"

/// Reads what animators run, `assets/animators/*.yaml`. A view that fades and slides in and out takes this much:
///
///   parameters: {Open: false}
///   states:
///     Closed: {set: {View: {CanvasGroup: {alpha: 0}, Rect: {position: [0, -40]}}}}
///     Opened: {set: {View: {CanvasGroup: {alpha: 1}, Rect: {position: [0, 0]}}}}
///   transitions:
///   - [Closed, Opened, Open, 0.25]
///   - [Opened, Closed, not Open, 0.25]
///
/// Parameters stand with their first values: numbers, true or false, or `trigger`. The first state is the default.
/// `set` maps paths of objects, from the animator's (`.`), to settings of the object itself and to fields of its
/// components, as scene data writes them.
///
/// A transition lists `from`, `to`, `when`, `over`, `at` and `ease`: from a state or `any` other one, on conditions as
/// `Fire and not Empty and Speed > 0.5`, with so many seconds for the new values to blend in, and not before a time in
/// the old state. Without conditions it comes at the old state's end. The first that is open is taken, also while
/// values still blend in. On the way, what is on at either end is on, and what can't blend changes at once.
///
/// More may happen in the time of a state, which begins when its values have blended in:
///
///   Firing:
///     speed: FireRate                                            # a parameter that scales its time
///     steps:
///     - {set: {Flash: {active: true, scale: [1, 1, 1]}}}
///     - {over: 0.1, ease: Out, set: {Flash: {scale: [3, 3, 1]}}} # from what it was
///     - {at: 0.1, set: {Flash: {active: false}}}
///     - {at: 0.2, call: OnShellOut}                              # found as the answer to an event is
///     behaviours: {ResetSpeedAnimBehaviour: {speed: 2}}          # a StateBehaviour
///
/// A state is as long as its steps take unless it has a `length`; with `loop: true` it begins again.
class AnimatorReader
{
public:
    /// Raises ParseError with file and line when something is wrong.
    static std::shared_ptr<const AnimatorData> Read(std::shared_ptr<const DataNode> source);
};
