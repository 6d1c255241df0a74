#include "engine/base/StackTrace.h"

#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <memory>
#include <mutex>
#include <typeinfo>

/// One throw. An error that another thread hands over is still the same object.
struct Throw
{
    const void* Error = nullptr;
    StackTrace Calls;
};

static std::mutex s_Mutex;
static std::array<Throw, 64> s_Throws; ///< the latest ones
static std::size_t s_ThrowCount = 0;

/// Stands before the runtime's own function, so that every throw, the standard library's too, leaves its trace.
extern "C" void __cxxabiv1::__cxa_throw(void* error, std::type_info* type, void (*destroy)(void*))
{
    using Throw = void (*)(void*, void*, void (*)(void*));
    static const auto original = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
    {
        const std::lock_guard lock(s_Mutex);
        s_Throws[s_ThrowCount++ % s_Throws.size()] = {error, StackTrace::Here()};
    }
    original(error, type, destroy);
    std::abort();
}

std::string Demangle(const char* name)
{
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(name, nullptr, nullptr, &status),
                                                          std::free);
    return status == 0 ? readable.get() : name;
}

StackTrace StackTrace::Here()
{
    StackTrace trace;
    trace.m_Count = backtrace(trace.m_Calls.data(), MAX_CALLS);
    return trace;
}

StackTrace StackTrace::OfThrow(const std::exception& error)
{
    const auto* const thrown = dynamic_cast<const void*>(&error);
    const std::lock_guard lock(s_Mutex);
    for (std::size_t age = 1; age <= s_Throws.size(); ++age)
        if (const auto& each = s_Throws[(s_ThrowCount - age) % s_Throws.size()]; each.Error == thrown)
            return each.Calls;
    return {};
}

/// Whether a symbol is one of the standard library, whose calls would fill the traces of unoptimised builds.
static bool IsStandard(std::string_view symbol)
{
    return symbol.starts_with("_ZSt") || symbol.starts_with("_ZNSt") || symbol.starts_with("_ZNKSt");
}

std::string StackTrace::ToText() const
{
    std::string text;
    for (int i = 0; i < m_Count; ++i)
    {
        Dl_info place{};
        const bool isKnown = dladdr(m_Calls[i], &place) != 0 && place.dli_sname != nullptr;
        const auto name = isKnown ? Demangle(place.dli_sname) : "(unnamed function)";
        if (name == "StackTrace::Here()" || name == "__cxa_throw")
            text.clear(); // the taking of the trace is no part of it
        else if (!isKnown || !IsStandard(place.dli_sname))
            text += name + '\n';
    }
    return text;
}
