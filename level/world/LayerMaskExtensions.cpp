/*
 * Picks one layer index out of a bit mask.
 */
#include "level/world/LayerMaskExtensions.h"

#include <bit>

namespace KorvaneModules::Quarlow {

int LayerMaskExtensions::ToSingleLayer(uint32_t mask)
{
    if (mask == 0)
        return 0;
    // Without bit 0, 0b1101 becomes 0b1100 and gives 2.
    const uint32_t aboveFirst = mask & ~1u;
    return aboveFirst == 0 ? -1 : std::countr_zero(aboveFirst);
}

} // namespace KorvaneModules::Quarlow
