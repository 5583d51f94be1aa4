#pragma once

#include "analytics/events/Event.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Each throws when the default parameters are not those of the kind, by name and number. Their order doesn't matter.
class IDefaultParameterValidator {
public:
    virtual ~IDefaultParameterValidator() = default;

    virtual void ValidateNormalEvent(const Event& event) const = 0;
    virtual void ValidateUnregisteredDeviceEvent(const Event& event) const = 0;
    virtual void ValidateGlobalStateEvent(const Event& event) const = 0;
};

class DefaultParameterValidator final : public IDefaultParameterValidator {
public:
    void ValidateNormalEvent(const Event& event) const override;
    void ValidateUnregisteredDeviceEvent(const Event& event) const override;
    void ValidateGlobalStateEvent(const Event& event) const override;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
