#include "analytics/events/internal/AnalyticsComposition.h"

#include "analytics/events/SessionEvents.h"
#include "analytics/events/internal/EventLogger.h"
#include "analytics/events/internal/NormalEventLogger.h"
#include "analytics/state/DeviceStatefulParameters.h"
#include "analytics/state/internal/GlobalStateEventLogger.h"
#include "analytics/state/internal/GlobalStateRepositoryCleaner.h"
#include "analytics/state/internal/NormalEventFactory.h"
#include "analytics/state/internal/NormalEventLoggerDecorators.h"
#include "analytics/transport/TextHashCode.h"
#include "analytics/transport/internal/CollectorSettings.h"
#include "analytics/transport/internal/EventVerificationFactory.h"
#include "analytics/transport/internal/EventsUploaderFactory.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "fibers/FiberPool.h"
#include "runtime/device/SystemInfo.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

ApplicationData ThisApplication(const std::string& appId)
{
    const std::string deviceId = SystemInfoHelper::DeviceID();
    return {
        .AppId = appId,
        .UserId = deviceId,
        .UserIdHashCode = Analytics::TextHashCode(deviceId),
        .Platform = Engine::Text::ToUpper(SystemInfoHelper::DeviceType()),
        .VersionName = SystemInfoHelper::BundleShortVersion(),
        .VersionCode = Engine::NumberText::ParseInt32(SystemInfoHelper::BundleVersion()).value(),
    };
}

} // namespace

AnalyticsComposition::AnalyticsComposition(const AnalyticsConfiguration& configuration,
    const Ref<InstallIdentification::IInstallId>& installId,
    ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents)
    : application(ThisApplication(configuration.AppId))
{
    // What is known of events, and what is remembered of buckets.
    const auto definitions = EventDefinitionRepository::Create();
    const auto parameterValues = MakeRef<ParameterValueRepository>(
        *ReflectionUtilities::RuntimeAssembliesScannerFactory::Create(), *definitions);
    const auto buckets = GlobalStateBucketRepository::LoadFromDisk();
    const auto dailySends = MakeRef<DailyGlobalStateEventTimeStampRepository>();
    const auto bucketIds = MakeRef<GlobalStateEventIdRepository>();
    const auto isUnregistered =
        MakeRef<Analytics::IsUnregisteredDeviceEventSpecification>(installId, definitions, parameterValues);

    // The way out.
    const Analytics::Sender sender{
        .application = application,
        .installId = installId,
        .signer = MakeRef<Analytics::DefaultSignatureHeadersGenerator>(
            Analytics::CollectorSettings::ANALYTICS_SECRET_ID, Analytics::CollectorSettings::ANALYTICS_UPLOAD_KEY),
        .sendsToStaging = Analytics::ShouldSendToStaging(configuration.SendToStagingModulo, application.UserIdHashCode),
    };
    const auto counts = EventVerificationFactory(countCollectors, sender).Create();
    uploader = EventsUploaderFactory(sender, definitions, isUnregistered).Create();
    const auto eventLogger =
        MakeRef<EventLogger>(timestamps, uploader, counts, definitions, configuration.DisableEventCountLogging);

    // The way in, from the inside to the outside.
    const auto defaultParameters = MakeRef<DefaultParameterFactory>(definitions, bucketIds);
    const auto globalState = MakeRef<GlobalStateEventService>(
        MakeRef<GlobalStateParameterService>(statefulParameters), defaultParameters, dailySends, bucketIds);
    const auto validator = MakeRef<NormalEventValidator>(isUnregistered);
    const auto innermost = MakeRef<NormalEventLogger>(NormalEventLogger::Services{
        .timestampRepository = timestamps,
        .eventLogger = eventLogger,
        .globalStateEventLogger = MakeRef<GlobalStateEventLogger>(globalState, timestamps, eventLogger, buckets),
        .isUnregisteredDeviceEvent = isUnregistered,
        .normalEventFactory = MakeRef<NormalEventFactory>(parameterValues, validator, isUnregistered,
            GlobalStateEventIdsParameterFactory{buckets, bucketIds}, defaultParameters, application),
        .unitOfWork = MakeRef<CompositeUnitOfWork>(
            std::vector<Ref<IUnitOfWork>>{bucketIds, dailySends, statefulParameters, timestamps}),
        .globalStateCache = statefulParameters,
        .sessionIdRepository = sessionIds,
    });
    normalEventLogger = MakeRef<NormalEventLoggerEventDecoratorDecorator>(
        decorators, MakeRef<NestedNormalEventLoggerDecorator>(parameterValues, innermost), validator);
    missingParameter =
        validator->OnMissingRequiredParameter().Subscribe([this](const MissingRequiredParameter& missing) {
            normalEventLogger->LogEvent(MakeRef<Analytics::Events::RequiredParamMissing>(
                missing.EventName, missing.ParameterName, missing.EventType));
        });

    for (Ref<IStatefulParameter>& parameter : DeviceStatefulParameters::Create(installId))
        statefulParameters->Register(std::move(parameter));
    unregisteredSession = MakeRef<UnregisteredDeviceSession>(timestamps, sessionIds, installId, *eventLogger);
    broadcaster = MakeRef<EventsLoggedBroadcaster>(lifeCycleEvents, *eventLogger);
    GlobalStateRepositoryCleaner{*statefulParameters, *definitions, *buckets}.DoCleanup();

    // What has waited for the install id may go now.
    installIdSet = installId->ValueSet().Subscribe([this] { FiberCtrl::Pool().Run(Analytics::UploadRun(uploader)); });
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
