#pragma once

#include <string>

namespace KorvaneModules::DI {

class DIContainer;
class IDIDebugData;

/// A container's work as text for developers.
class DIReporter {
public:
    /// One line for each builder and composer that nobody needed, or that failed; each begins with its line break.
    static std::string PrintListOfRemainingSystemBuildersNotBooted(const DIContainer& container);
    /// What needed what, and how many milliseconds it took with and without what it needed.
    static std::string PrintDependencyTree(const IDIDebugData& debugData);
};

} // namespace KorvaneModules::DI
