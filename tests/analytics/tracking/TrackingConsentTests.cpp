/*
 * Drives the consent screen for tracking with a made-up phone and a scripted system prompt, and
 * checks when it is due. On Android or iOS 14.4.9 it is not; on iOS 14.5.0 it is, until the
 * player's answer is final. Show() runs in a fiber that ends once the prompt is answered. The
 * requester and the consent are given the same state, through which an answer to the one ends the
 * asking of the other.
 */
#include "analytics/tracking/internal/AppTrackingPlayerConsent.h"
#include "engine/device/TrackingPrompt.h"
#include "engine/testing/TestHost.h"
#include "fibers/Fiber.h"
#include "runtime/device/SystemInfo.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/StandInAnalytics.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::AppTracking;
using namespace KorvaneModules::AppTracking::AdvertisementIdAccess;
using Engine::MakeRef;
using Engine::TrackingPrompt;

namespace {

TEST(TrackingConsent, IsAskedForUntilTheAnswerIsFinal)
{
    struct Phone final : KorvaneModules::SystemInfoHelperModule::SystemInfo {
        std::string GetDeviceType() override { return type; }
        KorvaneModules::SystemInfoHelperModule::Version GetOperatingSystemVersion() override { return version; }

        std::string type = "Android";
        KorvaneModules::SystemInfoHelperModule::Version version = {14, 5, 0};
    };
    Engine::TestHost host;
    const auto analytics = MakeRef<KorvaneModules::Analytics::StandInAnalytics>();
    const LoggedEvents events(*analytics);
    const auto phone = MakeRef<Phone>();
    const auto state = MakeRef<PersistableStateCache>();
    PlayerConsent::AppTrackingPlayerConsent consent(
        MakeRef<AdvertisementIdAccessRequester>(MakeRef<AppTrackingAuthorization>(), state, analytics), phone, state);

    EXPECT_FALSE(consent.ShouldShow());
    phone->type = "iOS";
    phone->version = {14, 4, 9};
    EXPECT_FALSE(consent.ShouldShow());
    phone->version = {14, 5, 0};

    TrackingPrompt::Offer();
    // NotDetermined is no final answer: the second pass can begin because ShouldShow() still holds
    // after it. Denied has to come last, as it ends the asking.
    for (const auto answer : {TrackingAuthorizationStatus::NotDetermined, TrackingAuthorizationStatus::Denied}) {
        ASSERT_TRUE(consent.ShouldShow());
        Fibers::Fiber showing(consent.Show());
        host.Run(0.1f);
        EXPECT_FALSE(showing.IsTerminated());
        TrackingPrompt::Answer(static_cast<int32_t>(answer));
        host.Step();
        EXPECT_TRUE(showing.IsTerminated());
    }
    EXPECT_FALSE(consent.ShouldShow());
    // A newly made cache knows of the refusal too, so the answer outlasts the object that took it.
    EXPECT_FALSE(PersistableStateCache().IsRequestAllowed());
    EXPECT_THAT(
        events.Lines(), testing::ElementsAre(R"(trackingAuthorizationCompleted TrackingAuthorizationStatus="Denied")"));
}

} // namespace
