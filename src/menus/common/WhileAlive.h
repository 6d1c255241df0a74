#pragma once

#include "engine/base/Ref.h"

/// A member function as a callback that may outlast its object, and then does nothing.
template <class Owner, class Class, class... Args> auto WhileAlive(Owner* owner, void (Class::*method)(Args...))
{
    return [owner = Ref<Owner>(owner), method](Args... args) {
        if (owner)
            (owner.Get()->*method)(args...);
    };
}
