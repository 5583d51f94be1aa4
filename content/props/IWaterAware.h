#pragma once

#include "foundation/EngineNames.h"

class WaterArea;

namespace Client {

/// Behaves differently in water.
class IWaterAware {
public:
    virtual ~IWaterAware() = default;
    /// None when it leaves the water.
    virtual void SetWaterArea(Handle<WaterArea> waterArea) = 0;
};

} // namespace Client
