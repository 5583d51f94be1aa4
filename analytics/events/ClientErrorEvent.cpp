/*
 * Builds the event that reports a client error and describes it to the type registry. The
 * constructor checks the two required texts and turns a caught exception into text, so the
 * finished event holds only strings and keeps no exception alive. Describe then pairs each member
 * with the parameter name and description that the event's schema uses.
 */
#include "analytics/events/ClientErrorEvent.h"

#include "analytics/events/EventSchema.h"
#include "engine/core/Guard.h"

#include <fmt/format.h>
#include <stdexcept>

namespace {

// Unwraps a required text, or throws naming the argument. Only a missing value fails: an empty
// string passes. The text is taken by value so that its content can be moved out instead of
// copied.
std::string Present(ClientErrorEvent::Text text, std::string_view argument)
{
    if (!text)
        throw std::invalid_argument(fmt::format("Value cannot be null. (Parameter '{}')", argument));
    return std::move(*text);
}

// Writes an exception as its type and message on one line and its stack below. A type E with the
// message "no level" gives "E: no level", a line break, then the stack.
ClientErrorEvent::Text FullText(const std::exception_ptr& exception)
{
    // No exception is the usual case, not an error, so the optional parameter is left without a
    // value.
    if (!exception)
        return std::nullopt;
    const Engine::ExceptionReport report = Engine::Guard::Describe(exception);
    return fmt::format("{}: {}\n{}", report.typeName, report.message, report.stack.Text());
}

} // namespace

// Inside the initialisers the bare names mean the arguments, not the members they hide. Members
// are set in the order of their declaration, so when both required texts are missing the error
// names errorName.
ClientErrorEvent::ClientErrorEvent(Text errorName, Text stackTrace, const std::exception_ptr& exception, Text data0,
    Text data1, Text data2, Text data3, Text data4, Text data5)
    : errorName(Present(std::move(errorName), "errorName"))
    , stackTrace(Present(std::move(stackTrace), "stackTrace"))
    , exception(FullText(exception))
    , data0(std::move(data0))
    , data1(std::move(data1))
    , data2(std::move(data2))
    , data3(std::move(data3))
    , data4(std::move(data4))
    , data5(std::move(data5))
{
}

void ClientErrorEvent::Describe(Engine::TypeDescription<ClientErrorEvent>& type)
{
    // Shared by data0 to data5, because what each one holds is up to the code that logs the error.
    constexpr const char* CustomData = "Optional custom data field. This can be used to attach more data into the "
                                       "crash that would not be suitable to put into the error name.";
    KorvaneAnalytics::EventSchema(type)
        .Named("clientError")
        .Category("Debug")
        .Description("This event is used to report errors occuring in the client, where the behaviour occuring is "
                     "unwanted, but one does not want to throw exceptions. It is expected that one looks into, and "
                     "tries to fix any occurence of this event being logged.")
        .Parameter<&ClientErrorEvent::errorName>("errorName",
            "The name of the error. This name should be very verbose to avoid conflicting names, and is used to "
            "understand why an error event was logged, and perhaps guide a programmer in the direction of fixing the "
            "issue.")
        .Parameter<&ClientErrorEvent::stackTrace>("stackTrace",
            "The stack trace of the current stack where the problem occured. This is used to detect where in the code "
            "we have a problem.")
        .Parameter<&ClientErrorEvent::exception>("exception",
            "The exception that occured. This is only relevant if an exception happened, and was caught. If it was not "
            "caught, then the game would have crashed, and we would get a crash report instead.")
        .Parameter<&ClientErrorEvent::data0>("data0", CustomData)
        .Parameter<&ClientErrorEvent::data1>("data1", CustomData)
        .Parameter<&ClientErrorEvent::data2>("data2", CustomData)
        .Parameter<&ClientErrorEvent::data3>("data3", CustomData)
        .Parameter<&ClientErrorEvent::data4>("data4", CustomData)
        .Parameter<&ClientErrorEvent::data5>("data5", CustomData);
}
