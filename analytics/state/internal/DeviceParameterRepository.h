#pragma once

#include "analytics/events/ParameterValue.h"
#include "engine/core/Locked.h"
#include "foundation/EngineNames.h"

#include <functional>
#include <stop_token>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Facts of the device that change while the game runs and are too slow to ask for with each event. Each is refreshed
/// by a thread of its own, until the application quits or this dies.
class DeviceParameterRepository {
public:
    DeviceParameterRepository();
    ~DeviceParameterRepository() { CancelTasks(); }

    /// Asks once now. When `getter` fails, the last good value stays: none at first.
    void Register(const std::string& name, double intervalSeconds, std::function<ParameterValue()> getter);
    /// Throws for a name that wasn't registered.
    ParameterValue Get(const std::string& name) const;
    void CancelTasks() { cancellation.request_stop(); }

private:
    using Values = Engine::LockedMap<std::string, ParameterValue>;

    const Ref<Values> cache = MakeRef<Values>();
    std::stop_source cancellation;
    Subscription quitting;
};

/// What `getter` gives; no value, and a warning, when it fails.
ParameterValue AskDevice(const std::string& name, const std::function<ParameterValue()>& getter);

} // namespace KorvaneModules::KorvaneAnalyticsModule
