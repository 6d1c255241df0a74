#include "engine/base/StackTrace.h"

#include "engine/base/ProgramSymbols.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <memory>
#include <mutex>
#include <typeinfo>
#include <unistd.h>
#include <unordered_map>

static constexpr unsigned CRASH_LIMIT = 10; // seconds for the trace of a program that may not be able to make one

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

/// Has the system write a crash as usual once its trace is told.
static void TellCrash(int signal)
{
    alarm(CRASH_LIMIT);
    const std::string text = std::string("Crashed: ") + strsignal(signal) + '\n' + StackTrace::Here().ToText();
    std::fputs(text.c_str(), stderr);
    raise(signal); // it waits until this function ends
}

void StackTrace::TellCrashes()
{
    Here(); // the first one loads a library, which a crashed program may not be able to

    static std::array<char, 1 << 18> stack; // the usual one can be what is used up
    const stack_t place{.ss_sp = stack.data(), .ss_flags = 0, .ss_size = stack.size()};
    sigaltstack(&place, nullptr);

    using Action = struct sigaction;
    Action action{};
    action.sa_handler = TellCrash;
    action.sa_flags = SA_ONSTACK | static_cast<int>(SA_RESETHAND);
    for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT})
        sigaction(signal, &action, nullptr);
}

/// The name of the function that a call stands in, or nothing. Each is looked up once: that takes a tenth of a
/// millisecond, and whoever sends nonsense can bring hundreds of traces a second.
static const std::string& FindFunction(const void* call)
{
    static std::mutex mutex;
    static auto& known = *new std::unordered_map<const void*, std::string>; // stays for errors at the program's end
    const std::lock_guard lock(mutex);
    const auto [entry, isNew] = known.try_emplace(call);
    if (isNew)
    {
        Dl_info place{};
        const bool isExported = dladdr(call, &place) != 0 && place.dli_sname;
        const char* const symbol = isExported ? place.dli_sname : FindProgramSymbol(call);
        entry->second = symbol ? symbol : "";
    }
    return entry->second;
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
        // What is noted is where a call goes on once it is done, which can be in the next function already.
        const auto& symbol = FindFunction(static_cast<const char*>(m_Calls[i]) - 1);
        const auto name = symbol.empty() ? "(unnamed function)" : Demangle(symbol.c_str());
        if (name == "StackTrace::Here()" || name == "__cxa_throw" || name == "TellCrash(int)")
            text.clear(); // the taking of the trace is no part of it
        else if (!IsStandard(symbol))
            text += name + '\n';
    }
    return text;
}
