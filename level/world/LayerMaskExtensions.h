#pragma once

#include <cstdint>

namespace KorvaneModules::Quarlow {

class LayerMaskExtensions {
public:
    /// The lowest layer of the mask above 0; 0 for an empty mask, -1 when only layer 0 is in it.
    static int ToSingleLayer(uint32_t mask);
};

} // namespace KorvaneModules::Quarlow
