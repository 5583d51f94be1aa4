/*
 * Checks how a device model is turned into a performance tier, what is reported about it and what
 * it changes in physics. The fixture writes small score and name tables into a content folder of
 * its own, and Begin sets the model and builds a new system on them. Score tables are asked first,
 * then the table of names, then the default of the configuration. A choice stored by the player
 * goes before them, but from the next start on.
 */
#include "engine/device/DeviceFacts.h"
#include "engine/physics/Physics.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "runtime/device/SystemInfo.h"
#include "runtime/device/TieredPerformanceAdapterSystem.h"
#include "runtime/device/TieredPerformanceConfig.h"
#include "runtime/device/TieredPerformanceSystemBuilder.h"
#include "runtime/device/internal/DeviceTier.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "tests/support/StandInAnalytics.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace KorvaneModules;
using namespace KorvaneModules::TieredPerformance;
using Config::TieredPerformanceConfig;
using Engine::Physics;
using Engine::TestHost;
using Model::Tier;
using TieredPerformance::Analytics::DeviceToTierMappingInfo;

namespace {

// Serves as both the getter and its factory. RepositoryGetter makes a new object around the same
// config, so changes that a test makes to it afterwards are still seen.
struct FixedConfiguration final : Configuration::IConfigurationRepositoryGetter,
                                  Configuration::IConfigurationGetterFactory {
    explicit FixedConfiguration(Ref<TieredPerformanceConfig> config)
        : config(std::move(config))
    {
    }
    // Ignores the type asked for, so it suits just code that asks for the tier configuration.
    Engine::AnyRef FindConfig(Engine::TypeId) const override { return config; }
    Ref<Configuration::IConfigurationRepositoryGetter> RepositoryGetter() const override
    {
        return MakeRef<FixedConfiguration>(config);
    }

    Ref<TieredPerformanceConfig> config;
};

/// The parameters of each event in one line.
struct Reports {
    void Add(const KorvaneAnalyticsModule::Event& event)
    {
        std::string& line = lines.emplace_back(event.Name);
        for (const KorvaneAnalyticsModule::Parameter& parameter : event.EncodedParameters)
            line += " " + KorvaneAnalyticsModule::ToText(parameter.Value);
    }

    Ref<::KorvaneModules::Analytics::StandInAnalytics> analytics =
        MakeRef<::KorvaneModules::Analytics::StandInAnalytics>();
    std::vector<std::string> lines;
    // The order of the members matters: analytics must exist before this subscribes to it, and the
    // subscription must end before lines is destroyed. It captures this, so the object must stay
    // where it was made.
    Subscription logged = analytics->EventLogged().Subscribe([this](const auto& event) { Add(event); });
};

class DeviceTiers : public testing::Test {
protected:
    DeviceTiers()
    {
        options.content = testing::TempDir() + "tiers";
        Engine::Files::CreateFolder(options.content);
        // "Text" has its number as a string and "Huge" doesn't fit an integer, so neither counts
        // as a score here. "Most" is the largest signed 32-bit integer and still does.
        Write("Scores", R"({"Nine": 9000, "Almost": 8999, "Over": 5501, "Under": 5500, "Zero": 0, "Text": "7000",
            "Both": 100, "Most": 2147483647, "Huge": 1e300})");
        Write("Others", R"({"Text": 20000, "Both": 9000})");
        Write("RawModelToTier", R"({"Zero": "high", "Loud": "HIGH", "Quiet": "low", "Plain": "normal", "Odd": [1]})");
        // The host starts after the tables are written and the content folder is set in its
        // options.
        host.emplace(options);
        // Scores keeps the default thresholds, 5500 and 9000. Others has 0 as its upper one, which
        // rules out the high tier.
        config->Android = {{"Scores"}, {"Others", 5500, 0}};
        config->DefaultTierAndroid = Tier::TierType::Normal;
    }
    void Write(const std::string& name, const char* text) const
    {
        Engine::Files::WriteText(options.content + "/" + name + ".txt", text);
    }
    Ref<Model::IDeviceTier> Begin(const std::string& model)
    {
        Engine::DeviceFacts facts;
        facts.model = model;
        Engine::DeviceFacts::Set(facts);
        return Engine::Cast<TieredPerformanceSystem>(
            TieredPerformanceSystemBuilder(
                MakeRef<FixedConfiguration>(config), reports->analytics, MakeRef<SystemInfoHelperModule::SystemInfo>())
                .Build())
            ->deviceTier;
    }

    TestHost::Options options;
    std::optional<TestHost> host;
    Ref<TieredPerformanceConfig> config = MakeRef<TieredPerformanceConfig>();
    Ref<Reports> reports = MakeRef<Reports>();
};

} // namespace

TEST_F(DeviceTiers, ComeFromScoresThenFromNamesThenFromTheConfiguration)
{
    // The upper threshold belongs to the high tier and the lower one to the low tier: 9000 is
    // high, 8999 and 5501 are normal, 5500 is low. The first table with a usable score wins, so
    // Both is low with 100 despite its 9000 in Others. A score of 0 is a score too, so Zero never
    // gets to its "high" in the table of names.
    const std::pair<const char*, const char*> cases[] = {
        {"Nine", "High Nine 9000 PassmarkMapping Scores 5500, 9000"},
        {"Almost", "Normal Almost 8999 PassmarkMapping Scores 5500, 9000"},
        {"Over", "Normal Over 5501 PassmarkMapping Scores 5500, 9000"},
        {"Under", "Low Under 5500 PassmarkMapping Scores 5500, 9000"},
        {"Zero", "Low Zero 0 PassmarkMapping Scores 5500, 9000"},
        {"Both", "Low Both 100 PassmarkMapping Scores 5500, 9000"},
        {"Text", "Normal Text 20000 PassmarkMapping Others 5500, 0"}, // Its upper threshold is switched off.
        {"Most", "High Most 2147483647 PassmarkMapping Scores 5500, 9000"},
        {"Loud", "High Loud 0 FallbackMapping Fallback 0, 0"},
        {"Quiet", "Low Quiet 0 FallbackMapping Fallback 0, 0"},
        {"Plain", "Normal Plain -1 NoMapping None 0, 0"},
        {"Odd", "Normal Odd -1 NoMapping None 0, 0"},
        {"Huge", "Normal Huge -1 NoMapping None 0, 0"},
        {"Unknown", "Normal Unknown -1 NoMapping None 0, 0"},
    };
    for (const auto& [model, report] : cases) {
        Begin(model)->GetTier();
        EXPECT_EQ(reports->lines.back(), std::string("deviceTierSelected ") + report);
    }
    config->DefaultTierAndroid = Tier::TierType::None;
    // A default of None can't be used as a tier, and the lowest one is taken.
    EXPECT_EQ(Begin("Unknown")->GetTier().CurrentTier, Tier::TierType::Low);
}

TEST_F(DeviceTiers, StayForTheRunUnlessTheyAreResolvedAgain)
{
    const Ref<Model::IDeviceTier> tier = Begin("Unknown");
    EXPECT_EQ(tier->GetTier().CurrentTier, Tier::TierType::Normal);
    config->DefaultTierAndroid = Tier::TierType::High;
    EXPECT_EQ(tier->GetTier().CurrentTier, Tier::TierType::Normal);
    // The interface is cast to its implementation to resolve anew. There are two reports in the
    // end, one for each resolution, although the tier was asked for three times.
    dynamic_cast<DeviceTier&>(*tier).ResolveTier();
    EXPECT_EQ(tier->GetTier().CurrentTier, Tier::TierType::High);
    EXPECT_EQ(reports->lines.size(), 2u);
}

TEST_F(DeviceTiers, ATableOfNamesThatIsNoTableCountsAsEmpty)
{
    // Loud would be high by its name, so the normal tier shows that the default was used.
    for (const char* const text : {"[1]", "", "{\"Loud\": 1.2.3}", "\"high\""}) {
        Write("RawModelToTier", text);
        EXPECT_EQ(Begin("Loud")->GetTier().CurrentTier, Tier::TierType::Normal) << text;
    }
}

TEST_F(DeviceTiers, ATableNamedFromOutsideCantLieOutsideTheContent)
{
    const std::string outside = options.content + "/../outside";
    // This table would give Nine a score if it were read, so NoMapping proves that it wasn't.
    Engine::Files::WriteText(outside + ".txt", R"({"Nine": 9000})");
    // The length 11 keeps the zero byte behind the ten characters of "Scores.txt"; without it the
    // text would end before that byte and the case would be lost.
    for (const std::string& file : {std::string("../outside"), outside, std::string("..\\outside"),
             std::string("Scores.txt\0", 11), std::string(5000, 'x'), std::string(), std::string("Scores.txt/.")}) {
        config->Android = {{file}};
        EXPECT_EQ(Begin("Nine")->GetTier().MappingInfo, DeviceToTierMappingInfo::NoMapping) << file;
    }
}

TEST_F(DeviceTiers, APlayersOwnChoiceHoldsFromTheNextStartOn)
{
    const auto stored = [] {
        return KorvanePrefs::PlayerPrefsSignedString("TieredPerformance", "PersistedTier").Load();
    };
    const auto low = Begin("Under");
    // Choosing the tier that already holds neither stores nor reports anything.
    low->SetTierAndQuit(Tier::TierType::Low);
    EXPECT_EQ(reports->lines.size(), 1u) << "it is low already";
    EXPECT_EQ(stored(), "");

    low->SetTierAndQuit(Tier::TierType::High);
    EXPECT_EQ(reports->lines.back(), "deviceTierSelected High Under 0 UserMapping UserSelected 0, 0");
    // The choice is stored and reported, but the running game keeps its tier.
    EXPECT_EQ(low->GetTier().CurrentTier, Tier::TierType::Low);
    host->Step();
    host->Step(); // Nothing happens any more: the game has quit.
    // A kill gives no chance to save, so the choice must have been written before.
    host->KillAndRestart();
    const auto high = Begin("Under");
    EXPECT_EQ(high->GetTier().CurrentTier, Tier::TierType::High);

    high->UseDefaultTierAndQuit();
    // The default is stored as None, with the value 0, and the next system resolves the tier from
    // the tables again: 5500 makes it low.
    EXPECT_EQ(stored(), R"({"Tier":0})");
    EXPECT_EQ(reports->lines.back(), "deviceTierSelected None Under 0 UserMapping UserSelected 0, 0");
    EXPECT_EQ(Begin("Under")->GetTier().CurrentTier, Tier::TierType::Low);
}

TEST_F(DeviceTiers, SetHowFinePhysicsIs)
{
    struct Case {
        const char* model;
        float step;
        int iterations;
    };
    // Stand for the high, normal and low tier. The low one has the longer step of 0.02 seconds,
    // and just the high one has 4 iterations.
    for (const Case& one : {Case{"Nine", 1.0f / 60.0f, 4}, {"Almost", 1.0f / 60.0f, 2}, {"Under", 0.02f, 2}}) {
        // Constructing the adapter is enough to apply the settings.
        const ::Client::TieredPerformance::TieredPerformanceAdapterSystem adapter(Begin(one.model));
        EXPECT_EQ(Physics::StepLength(), one.step) << one.model;
        EXPECT_EQ(Physics::SolverIterations(), one.iterations) << one.model;
    }
}
