#pragma once

#include "engine/base/Enumeration.h"
#include "engine/base/Event.h"
#include "engine/base/StackTrace.h"

#include <exception>

enum class LogType
{
    Error,
    Assert,
    Warning,
    Log,
    Exception
};
ENUMERATION(LogType, Error, Assert, Warning, Log, Exception)

/// One line of the log, and where it was written.
struct LogMessage
{
    std::string Text;
    StackTrace Trace;
    LogType Type = LogType::Log;
};

/// The log of the program: it goes to standard output and to whoever listens.
class Log
{
public:
    /// Writes a line; the context is the object that it speaks of.
    static void Info(std::string_view text, const Referable* context = nullptr);
    static void Warning(std::string_view text, const Referable* context = nullptr);
    static void Error(std::string_view text, const Referable* context = nullptr);

    /// Writes an error that nobody handled, with the calls that led to its throw.
    static void Exception(const std::exception_ptr& error, const Referable* context = nullptr);

    /// Raised for every line, always on the main thread: at once for its own lines, at the start of the next frame for
    /// those of other threads and those written by a listener.
    static inline Event<const LogMessage&> OnMessage;

    /// Raises the event for the lines that have waited for the frame.
    static void DeliverWaiting();
};

/// Runs one step of the frame: an error in it ends only that step and is logged.
template <class Step> void Guard(const Referable* context, Step&& step)
{
    try
    {
        step();
    }
    catch (...)
    {
        Log::Exception(std::current_exception(), context);
    }
}
