#include "engine/core/Guard.h"

#include "engine/core/Log.h"
#include "engine/core/TypeId.h"

namespace Engine {

ExceptionReport Guard::Describe(const std::exception_ptr& error)
{
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        return {TypeName(typeid(exception)), exception.what(), CallStack::OfLastThrow()};
    } catch (...) {
        return {"unknown", "An object that is no exception was thrown", CallStack::OfLastThrow()};
    }
}

void Guard::Report(const std::exception_ptr& error)
{
    const ExceptionReport report = Describe(error);
    try {
        Log::Write(LogKind::Exception, report.typeName + ": " + report.message, report.stack);
    } catch (...) {
        // A handler of the log threw while it was told of the first error.
        UnhandledException().Raise(report);
    }
}

Event<const ExceptionReport&>& Guard::UnhandledException()
{
    static auto* const event = new Event<const ExceptionReport&>;
    return *event;
}

} // namespace Engine
