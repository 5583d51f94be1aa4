/*
 * Builds the tree of uploaders through which events are stored and sent. The sampling decorator is
 * its root and has a router below it for each environment; each router has one uploader for
 * registered and one for unregistered devices. A stored event travels down to production first and
 * then, if this installation is in the sample, to staging. An upload run reaches all four
 * uploaders: both environments side by side, the two uploaders of one environment in turn.
 */
#include "analytics/transport/internal/EventsUploaderFactory.h"

#include "analytics/transport/internal/EventsUploader.h"
#include "fibers/FiberHelper.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

using Analytics::CollectorEnvironment;
using Analytics::EventsUploader;
using Analytics::IEventsUploader;
using Analytics::SerializedEvent;

namespace {

/// An event for unregistered devices that comes after the registration is stored by neither.
struct EventsUploaderRouterDecorator final : IEventsUploader {
    Ref<IEventsUploader> registered;
    Ref<IEventsUploader> unregistered;
    Ref<IEventDefinitionRepository> definitions;
    Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered;

    Fibers::Routine UploadEvents() override
    {
        // One after the other: the registered uploader starts when the unregistered one has ended
        // its run.
        co_yield unregistered->UploadEvents();
        co_yield registered->UploadEvents();
    }

    Fibers::Routine DoStoreEvent(Ref<SerializedEvent> event) override
    {
        // Without the flag an event goes to the registered uploader even when there is no install
        // id yet, and waits in that store. With the flag, the specification is asked at the moment
        // of storing, so the same event name can be taken early on and dropped later.
        if (!definitions->GetEventDefinition(event->EventName)->UnregisteredDeviceEvent)
            co_yield registered->DoStoreEvent(event);
        else if (isUnregistered->IsFulfilled(event->EventName))
            co_yield unregistered->DoStoreEvent(event);
    }

    void ResetCollectUrl(const std::string& userId) override
    {
        registered->ResetCollectUrl(userId);
        unregistered->ResetCollectUrl(userId);
    }
};

// Copies events to staging for sampled installations. The flag limits what is stored there, not
// what is sent.
struct EventsUploaderStagingSamplingDecorator final : IEventsUploader {
    Ref<IEventsUploader> staging;
    Ref<IEventsUploader> production;
    bool sendsToStaging = false;

    /// Staging too, always: it may hold events from a time when the device was of the sample.
    Fibers::Routine UploadEvents() override
    {
        // Neither environment waits for the other, so a slow staging collector doesn't hold up
        // production.
        return FiberHelper::RunParallel(production->UploadEvents(), staging->UploadEvents());
    }

    Fibers::Routine DoStoreEvent(Ref<SerializedEvent> event) override
    {
        // Staging gets its turn after production has finished with the event, including any
        // further attempt at storing it.
        co_yield production->DoStoreEvent(event);
        if (sendsToStaging)
            co_yield staging->DoStoreEvent(event);
    }

    void ResetCollectUrl(const std::string& userId) override
    {
        // Staging is reset whatever the flag says, since its stored events are uploaded in either
        // case.
        staging->ResetCollectUrl(userId);
        production->ResetCollectUrl(userId);
    }
};

} // namespace

EventsUploaderFactory::EventsUploaderFactory(Analytics::Sender sender, Ref<IEventDefinitionRepository> definitions,
    Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered)
    : sender(std::move(sender))
    , definitions(std::move(definitions))
    , isUnregistered(std::move(isUnregistered))
{
}

Ref<IEventsUploader> EventsUploaderFactory::Create() const
{
    const auto root = MakeRef<EventsUploaderStagingSamplingDecorator>();
    root->staging = CreateEventsUploader(CollectorEnvironment::Staging());
    root->production = CreateEventsUploader(CollectorEnvironment::Production());
    // Read once, here: the tree keeps this choice for as long as it lives.
    root->sendsToStaging = sender.sendsToStaging;
    return root;
}

Ref<IEventsUploader> EventsUploaderFactory::CreateEventsUploader(const CollectorEnvironment& environment) const
{
    const auto router = MakeRef<EventsUploaderRouterDecorator>();
    // Each uploader gets its own copy of the sender, but the copies share one `installId`. An id
    // that is set later therefore opens the gate of uploaders that already exist.
    router->registered = CreateEventsUploaderForRegisteredDevices(environment);
    router->unregistered = CreateEventsUploaderForUnregisteredDevices(environment);
    router->definitions = definitions;
    router->isUnregistered = isUnregistered;
    return router;
}

Ref<IEventsUploader> EventsUploaderFactory::CreateEventsUploaderForRegisteredDevices(
    const CollectorEnvironment& environment) const
{
    return MakeRef<EventsUploader>(sender, environment, EventsUploader::Device::Registered);
}

Ref<IEventsUploader> EventsUploaderFactory::CreateEventsUploaderForUnregisteredDevices(
    const CollectorEnvironment& environment) const
{
    return MakeRef<EventsUploader>(sender, environment, EventsUploader::Device::Unregistered);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
