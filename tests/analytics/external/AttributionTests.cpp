/*
 * Sends events through the hub and debug commands to the attribution system and compares the
 * requests that a test service receives. Further tests check the validation of the settings and
 * the progression events, where level and chapter signals pass through a logger to three
 * registered senders. Tuning and install age decide which of these senders track a name.
 */
#include "analytics/external/ExternalAnalytics.h"
#include "analytics/external/internal/AttributionInitializer.h"
#include "analytics/external/internal/ProgressionEvents.h"
#include "engine/testing/TestHost.h"
#include "runtime/constants/Constants.h"
#include "tests/support/RunCommand.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::ExternalAnalytics;
using namespace KorvaneModules::ExternalAnalyticsProgressionEvents;
using Engine::MakeRef;
using Engine::Ref;
using testing::ContainsRegex;
using testing::ElementsAre;
using testing::ThrowsMessage;

namespace {

TEST(Attribution, GetsExternalEventsAndCommandsInItsOwnForm)
{
    Engine::TestHost host;
    const TestService service;
    const auto hub = MakeRef<ExternalAnalytics>();
    const auto config = MakeRef<AttributionConfig>(Constants::ATTRIBUTION_DEV_KEY, " id7");
    const AttributionSystemComposer composer(hub, config);

    // The first four calls lead to no request; among them, first_purchase carries a plain 5
    // instead of a purchase and ad_revenue carries nothing. The event odd still goes out, but
    // without its value, and the log tells that it is not primitive.
    hub->Track("in_app_purchase", InAppPurchaseDTO());
    hub->Track("first_purchase", 5);
    hub->Track("ad_revenue");
    hub->Track("");
    hub->Track("first_purchase", InAppPurchaseDTO{"pack"});
    hub->Track("user_registered", std::string("Guest"));
    hub->Track("odd", AdRevenueDTO());
    for (const char* command : {"LogConfiguration", "SendEvent", "SendEventWithProperty", "EmulatePurchase",
             "EmulatePurchase2", "EmulateAdRevenue"})
        RunCommand(command);
    host.Run(0.5f);

    EXPECT_THAT(service.Log(),
        ElementsAre(ContainsRegex("/start .*adsPersonalization=true.*200"),
            ContainsRegex("/first_purchase +product_id=pack"), ContainsRegex("/user_registered +value=Guest"),
            ContainsRegex("/odd +->"), ContainsRegex("/test_event +->"), ContainsRegex("/test_event +dummy=value"),
            ContainsRegex("/purchase .*revenue=1.00"), ContainsRegex("/purchase .*revenue=10.00"),
            ContainsRegex("/ad-revenue .*network=DummyNetwork.*revenue=0.04")));
    std::string log;
    for (const Engine::LogMessage& line : host.Lines())
        log += line.text + "\n";
    EXPECT_THAT(log, ContainsRegex("event odd is not primitive.*DevKey: configured.*onConversionDataSuccess"));
    // The log may say that a key is configured, but it must not contain the key.
    EXPECT_THAT(log, testing::Not(testing::HasSubstr(config->DevKey)));
}

TEST(Attribution, RefusesSettingsThatCannotBeRight)
{
    // Returns a callable instead of validating at once, because ThrowsMessage runs what it is
    // given. The captures are copies, so the callable can outlive this call.
    const auto validate = [](const char* key, const char* appId, bool isStore) {
        return [=] {
            KorvaneModules::Attribution::AttributionConfigValidator::Validate(
                MakeRef<AttributionConfig>(key, appId), isStore);
        };
    };
    EXPECT_THAT(validate(" ", "id7", false), ThrowsMessage<std::exception>("DevKey is missing"));
    // The id prefix matters only with isStore: "7" fails here and passes below with false.
    EXPECT_THAT(validate("key", "7", true), ThrowsMessage<std::exception>("AppId missing or missing prefix id"));
    EXPECT_NO_THROW(validate("key", "7", false)());
}

TEST(ProgressionEvents, FollowTheTuningAndTheFirstDay)
{
    // Plays all four collaborators at once, so the test can raise the signals, change the tuning,
    // move the age and read the tracked names in one object.
    struct World final : IClientProgressionEvents,
                         IExternalAnalytics,
                         ProgressionConfigGetter,
                         KorvaneModules::InstallTimeTracking::IInstallTime {
        Engine::Event<int32_t>& LevelCompleted() override { return level; }
        Engine::Event<int32_t>& ChapterCompleted() override { return chapter; }
        void RegisterListener(Ref<IExternalAnalyticsListener>) override { }
        void Track(const std::string& name, const TrackedValue&) override { tracked.push_back(name); }
        Ref<ExternalAnalyticsProgressionEventsConfig> Get() const override { return config; }
        int32_t GetSecondsSinceFirstInstall() override { return age; }

        Engine::Event<int32_t> level;
        Engine::Event<int32_t> chapter;
        Ref<ExternalAnalyticsProgressionEventsConfig> config = MakeRef<ExternalAnalyticsProgressionEventsConfig>();
        // One second short of a day of 24 * 60 * 60 = 86400, so a single increment ends the first
        // day.
        int32_t age = 86399;
        std::vector<std::string> tracked;
    };
    const auto world = MakeRef<World>();
    ExternalAnalyticsProgressionEventsLogger logger(*world, world);
    logger.RegisterProgressionEvent(MakeRef<ProgressionEventsGeneric>(world));
    logger.RegisterProgressionEvent(MakeRef<ProgressionEventsParameterized>(world, world));
    logger.RegisterProgressionEvent(MakeRef<ProgressionEventsTimeBased>(world, world, world));

    // Raised before the tuning is filled in, so nothing is tracked. The next statement overwrites
    // the object behind the pointer, and the later signals are judged by the new content.
    world->chapter.Raise(5);
    *world->config = {.Enabled = true, .TrackedChapters = MakeRef<TrackedValues>(TrackedValues{{5}, {5}})};
    // The 5 is set for chapters only, so the level yields just the generic level_completed.
    world->level.Raise(5);
    world->chapter.Raise(5);
    // At 86400 the 24h event no longer comes, while the other two chapter events still do.
    ++world->age;
    world->chapter.Raise(5);
    EXPECT_THAT(world->tracked,
        ElementsAre("level_completed", "chapter_completed", "chapter_completed_5", "chapter_completed_24h_5",
            "chapter_completed", "chapter_completed_5"));
}

} // namespace
