#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

struct ViewTutorialsConfiguration {
    /// Names of definitions that never start.
    std::vector<std::string> BlacklistedTutorials;

    static void Describe(TypeDescription<ViewTutorialsConfiguration>& type);
};

} // namespace KorvaneModules::ViewTutorials
