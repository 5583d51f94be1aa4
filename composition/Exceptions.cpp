/*
 * Builds the text of the exceptions that end a resolve. ResolveException joins the collected
 * errors, each with its own stack dump, and keeps them for callers that want them one by one.
 * CyclicDependencyException puts the chain of the cycle before the full stack.
 */
#include "composition/Exceptions.h"

#include "composition/Errors.h"
#include "composition/internal/ResolveStackPrintout.h"

#include <fmt/format.h>

namespace KorvaneModules::DI {

namespace {

std::string ListErrors(const std::vector<Ref<const Error>>& errors)
{
    // One error gives "1 Error in resolver:", two give "2 Errors in resolver:".
    std::string text = fmt::format("{} {} in resolver:\n", errors.size(), errors.size() == 1 ? "Error" : "Errors");
    for (const Ref<const Error>& error : errors) {
        // Error is polymorphic, so typeid on this reference yields the derived class, such as
        // AmbiguityError, and not Error itself.
        const Error& one = *error;
        text += SimpleTypeName(typeid(one)) + ": " + one.MessageWithStackDump() + "\n";
    }
    return text;
}

} // namespace

// The base class is initialized first, so the text is read from the parameter before the vector is
// moved into the member.
ResolveException::ResolveException(std::vector<Ref<const Error>> errors)
    : std::runtime_error(ListErrors(errors))
    , errors(std::move(errors))
{
}

CyclicDependencyException::CyclicDependencyException(const ResolveStack& stack, const IProducer* dependant)
    : std::runtime_error(ResolveStackPrintout::DumpChainFromDependant(stack, dependant) + "\n"
          + ResolveStackPrintout::DumpStackForException(stack))
{
}

} // namespace KorvaneModules::DI
