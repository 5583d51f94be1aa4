#include "analytics/state/internal/DeviceParameterRepository.h"

#include "analytics/events/internal/LogCategory.h"
#include "engine/Application.h"
#include "engine/core/Workers.h"
#include "foundation/logging/Log.h"

#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

ParameterValue AskDevice(const std::string& name, const std::function<ParameterValue()>& getter)
try {
    return getter();
} catch (const std::exception& error) {
    KorvaneLogging::Log::Warning(LogCategory::Instance(), [&] { return name + " can't be read: " + error.what(); });
    return {};
}

DeviceParameterRepository::DeviceParameterRepository()
    : quitting(Engine::Application::Quitting().Subscribe([this] { CancelTasks(); }))
{
}

void DeviceParameterRepository::Register(
    const std::string& name, double intervalSeconds, std::function<ParameterValue()> getter)
{
    cache->Set(name, AskDevice(name, getter));
    Engine::Workers::RunLoop([name, intervalSeconds, getter = std::move(getter), cache = cache,
                                 cancellation = cancellation](const std::stop_token& shutdown) mutable {
        const std::stop_callback atShutdown(shutdown, [&] { cancellation.request_stop(); });
        while (Engine::Workers::Wait(cancellation.get_token(), intervalSeconds)) {
            if (ParameterValue value = AskDevice(name, getter); HasValue(value))
                cache->Set(name, std::move(value));
        }
    });
}

ParameterValue DeviceParameterRepository::Get(const std::string& name) const
{
    std::optional<ParameterValue> value = cache->Find(name);
    if (!value)
        throw std::out_of_range("Parameter with id '" + name + "' not found in cache.");
    return std::move(*value);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
