/*
 * Writes a message to standard output at once and then passes it to the listeners of OnMessage.
 * Only the main thread raises that event straight away; messages from other threads, or written
 * while a listener runs, wait in s_Waiting until DeliverWaiting takes them.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <thread>
#include <typeinfo>

static const std::thread::id MAIN_THREAD = std::this_thread::get_id();

// Has no lock: Write reads it only on the main thread, so DeliverWaiting must be called there too.
static bool s_IsDelivering = false;
static std::mutex s_WaitingMutex;
static std::vector<LogMessage> s_Waiting;

static void Deliver(const LogMessage& message)
{
    s_IsDelivering = true;
    try
    {
        Log::OnMessage(message);
    }
    catch (...)
    {
        // The flag is still set, so this message waits in the queue instead of calling the failing
        // listener again at once.
        Log::Exception(std::current_exception());
    }
    s_IsDelivering = false;
}

static void Write(LogType type, std::string_view text, const Referable* context, const StackTrace& trace)
{
    std::string line = type == LogType::Log ? "" : EnumName(type) + ": ";
    line += text;
    if (context)
        line += " [" + context->DisplayName() + "]";
    line += '\n';
    if (type == LogType::Exception)
        line += trace.ToText();
    std::fwrite(line.data(), 1, line.size(), stdout);
    std::fflush(stdout);

    LogMessage message{std::string(text), trace, type};
    if (std::this_thread::get_id() == MAIN_THREAD && !s_IsDelivering)
        return Deliver(message);
    const std::lock_guard lock(s_WaitingMutex);
    s_Waiting.push_back(std::move(message));
}

void Log::Info(std::string_view text, const Referable* context)
{
    Write(LogType::Log, text, context, StackTrace::Here());
}

void Log::Warning(std::string_view text, const Referable* context)
{
    Write(LogType::Warning, text, context, StackTrace::Here());
}

void Log::Error(std::string_view text, const Referable* context)
{
    Write(LogType::Error, text, context, StackTrace::Here());
}

void Log::Exception(const std::exception_ptr& error, const Referable* context)
{
    StackTrace trace;
    std::string text = "unknown error";
    try
    {
        std::rethrow_exception(error);
    }
    catch (const std::exception& known)
    {
        // The typeid of the reference gives the class that was really thrown, not std::exception.
        text = Demangle(typeid(known).name()) + ": " + known.what();
        trace = StackTrace::OfThrow(known);
    }
    catch (...)
    {
    }
    Write(LogType::Exception, text, context, trace);
}

void Log::DeliverWaiting()
{
    std::vector<LogMessage> waiting;
    {
        // Held only for the swap: a listener that logs can make Write take the same mutex, which
        // would deadlock during delivery.
        const std::lock_guard lock(s_WaitingMutex);
        waiting.swap(s_Waiting);
    }
    for (const auto& message : waiting)
        Deliver(message);
}
