#include "analytics/events/internal/EventLogger.h"

#include "analytics/events/internal/LogCategory.h"
#include "analytics/state/internal/TimestampRepository.h"
#include "analytics/transport/internal/IEventCountLogger.h"
#include "analytics/transport/internal/IEventsUploader.h"
#include "engine/text/Text.h"
#include "fibers/FiberPool.h"
#include "foundation/logging/Log.h"
#include "runtime/json/JsonText.h"

#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

using Analytics::SerializedEvent;

namespace {

struct WireValue {
    JsonValue operator()(std::monostate) const { return {}; }
    JsonValue operator()(Engine::DateTime time) const { return UnixEpoch::DateTimeToUnixEpoch(time); }
    /// Half a pair of surrogates is replaced. JSON texts keep it, but a collector may refuse a whole pool for it.
    JsonValue operator()(const std::string& text) const { return Engine::Text::FromUtf16(Engine::Text::ToUtf16(text)); }
    JsonValue operator()(const auto& value) const { return value; }
};

JsonTable RecordOf(const Event& event, const EventDefinition& definition)
{
    JsonTable record;
    for (const Parameter& parameter : event.DefaultParameters)
        record.Set(parameter.Id, std::visit(WireValue(), parameter.Value));
    for (const Parameter& parameter : event.EncodedParameters) {
        if (!HasValue(parameter.Value))
            continue;
        const std::optional<std::string> name = definition.GetEncodedName(parameter.Id);
        if (!name || record.Contains(*name))
            throw std::runtime_error(parameter.Id + " of " + event.Name + " has no encoded name of its own");
        record.Set(*name, std::visit(WireValue(), parameter.Value));
    }
    return record;
}

Fibers::Routine StoreAndUpload(Ref<Analytics::IEventsUploader> uploader, Ref<SerializedEvent> event)
{
    KorvaneLogging::Log::Debug(LogCategory::Instance(),
        [&] { return "LogEvent - '" + event->EventName + "', json=" + JsonText::Write(event->EventData); });
    co_yield uploader->DoStoreEvent(event);
    co_yield Fibers::NextFrame;
    co_yield uploader->UploadEvents();
}

} // namespace

EventLogger::EventLogger(Ref<TimestampRepository> timestampRepository, Ref<Analytics::IEventsUploader> eventsUploader,
    Ref<Analytics::EventVerification::IEventCountLogger> eventCountLogger,
    Ref<IEventDefinitionRepository> eventDefinitionRepository, bool disableEventCountLogging)
    : timestampRepository(std::move(timestampRepository))
    , eventsUploader(std::move(eventsUploader))
    , eventCountLogger(std::move(eventCountLogger))
    , eventDefinitionRepository(std::move(eventDefinitionRepository))
    , disableEventCountLogging(disableEventCountLogging)
{
}

void EventLogger::LogEvent(const Event& eventToLog, double eventTimestamp)
{
    timestampRepository->UpdateLastActiveTimestamp();
    const Ref<EventDefinition> definition = eventDefinitionRepository->GetEventDefinition(eventToLog.Name);
    if (!disableEventCountLogging && !definition->UnregisteredDeviceEvent)
        eventCountLogger->LogEvent(definition->Hash, eventToLog.Name, eventTimestamp);

    const auto serialized = MakeRef<SerializedEvent>(eventToLog.Name, RecordOf(eventToLog, *definition));
    FiberCtrl::Pool().Run(StoreAndUpload(eventsUploader, serialized), true);
    eventLogged.Raise(eventToLog);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
