/*
 * Sends events through the hub to listeners that write into one shared list, which shows whom the
 * hub tells, in what order, and what an exception does to the rest.
 */
#include "analytics/external/ExternalAnalytics.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace KorvaneModules::ExternalAnalytics;
using Engine::MakeRef;

namespace {

/// Fails at the event that has its name.
struct Listener final : IExternalAnalyticsListener {
    Listener(std::string name, std::vector<std::string>& heard)
        : name(std::move(name))
        , heard(heard)
    {
    }
    void Track(const std::string& eventName, const TrackedValue& value) override
    {
        if (eventName == name)
            throw std::domain_error(name);
        heard.push_back(name + " " + eventName);
        lastValue = value;
    }

    std::string name;
    std::vector<std::string>& heard;
    TrackedValue lastValue;
};

} // namespace

TEST(ExternalAnalyticsHub, TellsEachListenerOnceInOrderUntilOneFails)
{
    std::vector<std::string> heard;
    const auto ann = MakeRef<Listener>("Ann", heard);
    ExternalAnalytics hub;
    // The list holds a null reference and ann twice; neither may add a further line to heard.
    for (const auto& listener : {ann, Engine::Ref<Listener>(), MakeRef<Listener>("Bob", heard), ann})
        hub.RegisterListener(listener);

    const InAppPurchaseDTO purchase{"coins", "Coins", "EUR", 1.99, "T1"};
    hub.Track("bought", purchase);
    EXPECT_EQ(ann->lastValue, TrackedValue(purchase));
    // Listener ann throws first, so the event does not get to Bob; otherwise heard would end with
    // "Bob Ann".
    EXPECT_THROW(hub.Track("Ann"), std::domain_error);
    EXPECT_THAT(heard, testing::ElementsAre("Ann bought", "Bob bought"));
    EXPECT_EQ(*purchase.ToHashtable().Find("LocalPrice"), JsonValue(1.99));
}
