/*
 * Builds a count logger for each environment and joins the two behind one interface. Each logger
 * shares its balancer with the list, so resetting the list also moves the logger back to the
 * collector its user id picks. Loggers of one environment load the same stored records into
 * separate memory, so two in use at once would overwrite each other's counts.
 */
#include "analytics/transport/internal/EventVerificationFactory.h"

#include "analytics/transport/internal/EventCountLogger.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

struct EventCountLoggerStagingSamplingDecorator final : Analytics::EventVerification::IEventCountLogger {
    Ref<IEventCountLogger> staging;
    Ref<IEventCountLogger> production;
    bool sendsToStaging = false;

    void LogEvent(const std::string& schemaHash, const std::string& eventName, double unixTimestamp) override
    {
        production->LogEvent(schemaHash, eventName, unixTimestamp);
        if (sendsToStaging)
            staging->LogEvent(schemaHash, eventName, unixTimestamp);
    }
};

} // namespace

// Only a reference to the list is kept, so the list must outlive the factory.
EventVerificationFactory::EventVerificationFactory(
    Analytics::CollectorLoadBalancing::CollectorLoadBalancers& balancers, Analytics::Sender sender)
    : balancers(balancers)
    , sender(std::move(sender))
{
}

EventVerificationFactory::CountLogger EventVerificationFactory::Create()
{
    const auto both = MakeRef<EventCountLoggerStagingSamplingDecorator>();
    // Staging gets its logger and balancer even when the flag is off; only the LogEvent calls are
    // withheld.
    both->staging = CreateForStaging();
    both->production = CreateForProduction();
    both->sendsToStaging = sender.sendsToStaging;
    return both;
}

EventVerificationFactory::CountLogger EventVerificationFactory::CreateEventVerificationSystem(
    const Analytics::CollectorEnvironment& environment)
{
    const auto balancer = MakeRef<Analytics::CollectorLoadBalancing::CollectorLoadBalancer>(
        sender.application.UserId, environment.collectors);
    balancers.Add(balancer);
    return MakeRef<Analytics::EventVerification::EventCountLogger>(sender, environment.name, balancer);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
