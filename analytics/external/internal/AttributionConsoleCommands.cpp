/*
 * Console commands for trying out the attribution SDK by hand: one prints the configuration, the
 * others send test events, purchases or ad revenue. Events and purchases go straight to the SDK,
 * past the filtering in AttributionExternalAnalytics::Track, while ad revenue shares LogAdRevenue
 * with real events. Only the printing uses the config from SetConfig.
 */
#include "analytics/external/internal/AttributionConsoleCommands.h"

#include "analytics/external/internal/AttributionExternalAnalytics.h"
#include "engine/core/Log.h"
#include "engine/text/Guid.h"
#include "engine/types/TypeDescription.h"
#include "runtime/console/ConsoleCommand.h"

namespace KorvaneModules::Attribution {

using Engine::AttributionSdk;
using Engine::Guid;

namespace {

Engine::WeakRef<AttributionConfig> shownConfig;

// The amount is ready text such as "10.00" and is passed on as it is. Both ids are new in each
// call, so repeating a command gives a purchase with another transaction id, not a copy of the
// last.
void SendPurchase(const char* dollars)
{
    AttributionSdk::Instance().SendEvent(AttributionSdk::PurchaseEvent,
        {
            {"productId", "dk.korvane.pellicor.pack1"},
            {"title", "Test Pack"},
            {"transactionId", Guid::New()},
            {AttributionSdk::CurrencyKey, "USD"},
            {AttributionSdk::RevenueKey, dollars},
            {AttributionSdk::ReceiptIdKey, Guid::New()},
        });
}

} // namespace

void AttributionConsoleCommands::SetConfig(const Ref<AttributionConfig>& config)
{
    shownConfig = config;
}

void AttributionConsoleCommands::LogConfiguration()
{
    const Ref<AttributionConfig> config = shownConfig.Lock();
    // Covers a config that was never set as well as one whose last owner has let go of it.
    if (!config)
        return Engine::Log::Plain("Attribution isn't started");
    // Tells whether a key is there without printing it.
    Engine::Log::Plain("Attribution configuration\nDevKey: {}\nAppId: {}\nIsDebug: {}",
        config->DevKey.empty() ? "missing" : "configured", config->AppId, config->IsDebug ? "True" : "False");
}

void AttributionConsoleCommands::SendEvent()
{
    AttributionSdk::Instance().SendEvent("test_event");
}

void AttributionConsoleCommands::SendEventWithProperty()
{
    AttributionSdk::Instance().SendEvent("test_event", {{"dummy", "value"}});
}

void AttributionConsoleCommands::EmulatePurchase()
{
    SendPurchase("1.00");
}

void AttributionConsoleCommands::EmulatePurchase2()
{
    SendPurchase("10.00");
}

void AttributionConsoleCommands::EmulateAdRevenue()
{
    // Sets just the fields that LogAdRevenue reads; the others keep their defaults. Designated
    // initializers have to follow the order of declaration in AdRevenueDTO.
    const ExternalAnalytics::AdRevenueDTO ad{
        .CurrencyCode = "USD",
        .Revenue = 0.04,
        .AdUnitId = Guid::New(),
        .NetworkName = "DummyNetwork",
        .AdPlacementName = "TestPlacement",
        .AdType = "Interstitial",
    };
    // The network is fixed here and not taken from the config, so the command works without one.
    AttributionExternalAnalytics::LogAdRevenue(ad, Engine::MediationNetwork::MediationPlatform);
}

void AttributionConsoleCommands::Describe(TypeDescription<AttributionConsoleCommands>& type)
{
    // Command can't be deduced from the arguments, hence the explicit add.operator() calls below.
    // One name serves both the function and the console command, so the two can't differ.
    const auto add = [&type]<auto Command>(const char* name, const char* description) {
        type.Function<Command>(name).Marked(RuntimeConsole::ConsoleCommand{"Attribution", name, description});
    };
    type.Static();
    add.operator()<&LogConfiguration>("LogConfiguration", "Shows the configuration values");
    add.operator()<&SendEvent>("SendEvent", "Sends an event");
    add.operator()<&SendEventWithProperty>("SendEventWithProperty", "Sends an event with a dummy property");
    add.operator()<&EmulatePurchase>("EmulatePurchase", "Emulates a purchase of 1 USD");
    add.operator()<&EmulatePurchase2>("EmulatePurchase2", "Emulates a purchase of 10 USD");
    add.operator()<&EmulateAdRevenue>("EmulateAdRevenue", "Emulates Ad revenue");
}

} // namespace KorvaneModules::Attribution
