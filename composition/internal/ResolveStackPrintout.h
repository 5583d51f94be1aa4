#pragma once

#include <optional>
#include <string>

namespace KorvaneModules::DI {

class IProducer;
class ResolveStack;
struct ResolveStep;

/// The open steps as a developer reads them in an error.
class ResolveStackPrintout {
public:
    /// One line for each step, innermost first: who wants what, and what was chosen for it.
    static std::string DumpStackForException(const ResolveStack& stack);
    /// "A --> B --> A", from where the dependant first needed something.
    static std::string DumpChainFromDependant(const ResolveStack& stack, const IProducer* dependant);

    static std::string ArgumentTypeName(const ResolveStep& step);
    static std::string ArgumentLabel(const ResolveStep& step);
    /// The outermost step in which the producer wants something.
    static std::optional<size_t> IndexOf(const ResolveStack& stack, const IProducer* producer);
};

} // namespace KorvaneModules::DI
