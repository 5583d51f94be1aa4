#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Quarlow {

/// The size levels of the hole.
class HoleSizesSetup final : public Engine::DataAsset {
public:
    /// Points that lead from level 1, 2, ... to the next. More than there are sizes: the last ones are never asked for.
    std::vector<int> nextLevelRequirements = {10, 20, 100, 200, 200, 300, 400, 500, 600, 700, 800, 900};
    /// Diameter at level 1, 2, ...
    std::vector<float> levelSize = {1.4f, 1.9f, 2.35f, 2.65f, 2.85f, 3.05f, 3.125f, 3.2f, 3.275f, 3.3f};

    static void Describe(TypeDescription<HoleSizesSetup>& type);
};

} // namespace Client::Quarlow
