#pragma once

#include "avatar/input/TouchBaseControl.h"

/// The zone in which a finger is a stick, whose middle is where it came down and trails it when it goes too far. Its
/// delta is how far the stick is pushed, in sizes of the zone.
class TouchMove : public TouchBaseControl
{
public:
    static constexpr float OUTER_RADIUS = 0.22f; ///< of the stick, in heights of the zone

    TouchMove();

    /// Shows the zone to a developer.
    void Draw() const;

private:
    void OnMoved(const Touch& touch) override;
};
