/*
 * Turns an exception into a report and a report into a log line, and once installed does both for
 * an exception that is about to end the process. The terminate handler also raises the event when
 * it runs on the main thread, and aborts in every case.
 */
#include "engine/core/Guard.h"

#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/core/TypeId.h"

#include <cstdlib>

namespace Engine {

ExceptionReport Guard::Describe(const std::exception_ptr& error)
{
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        ExceptionReport report{TypeName(typeid(exception)), exception.what(), CallStack::OfLastThrow()};
        const auto* const nested = dynamic_cast<const std::nested_exception*>(&exception);
        // The pointer is null when the outer error was thrown with no other in hand. The cause's
        // message already holds its own causes, so A over B over C gives A's text, a line for B,
        // then one for C.
        if (nested && nested->nested_ptr()) {
            const ExceptionReport cause = Describe(nested->nested_ptr());
            report.message += "\nCaused by " + cause.typeName + ": " + cause.message;
        }
        return report;
    } catch (...) {
        return {"unknown", "An object that is no exception was thrown", CallStack::OfLastThrow()};
    }
}

void Guard::Report(const std::exception_ptr& error)
{
    Report(Describe(error));
}

void Guard::Report(const ExceptionReport& report)
{
    Log::Write(LogKind::Exception, report.typeName + ": " + report.message, report.stack);
}

Event<const ExceptionReport&>& Guard::UnhandledException()
{
    static auto* const event = new Event<const ExceptionReport&>;
    return *event;
}

void Guard::WatchUncaught()
{
    std::set_terminate([] {
        if (const std::exception_ptr error = std::current_exception()) {
            const ExceptionReport report = Describe(error);
            Report(report);
            // Events are for the main thread alone; elsewhere the log line has to do.
            if (MainThread::IsCurrent()) {
                try {
                    UnhandledException().Raise(report);
                } catch (...) {
                    std::abort(); // Nothing is left that could be told of it.
                }
            }
        } else {
            Log::Error("std::terminate was called without an exception\n{}", CallStack::Capture().Text());
        }
        std::abort();
    });
}

} // namespace Engine
