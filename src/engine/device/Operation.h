#pragma once

#include <deque>
#include <functional>
#include <tuple>

template <class Signature> class Operation;

/// Something that a service of the device is asked to do. It keeps the latest calls, for tests to read.
template <class Result, class... Args> class Operation<Result(Args...)>
{
public:
    /// Asks for it.
    Result operator()(Args... args)
    {
        if (Calls.size() == MOST_CALLS)
            Calls.pop_front();
        Calls.emplace_back(args...);
        return Perform ? Perform(std::move(args)...) : Result();
    }

    /// The arguments of the latest calls, oldest first.
    std::deque<std::tuple<Args...>> Calls;

    /// The service that does it. Without one, calls are only kept, and their result is the first or zero of its type.
    std::function<Result(Args...)> Perform;

private:
    static constexpr std::size_t MOST_CALLS = 100;
};
