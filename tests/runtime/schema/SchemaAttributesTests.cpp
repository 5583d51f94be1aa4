/*
 * Reads schema attributes back through reflection, as a tool that generates a schema would. The
 * tests look types up in the engine's registry, wrap them and query attributes on classes and
 * properties: titles, required keys, allowed values and the children of a polymorphic base. The
 * last test checks that attributes refuse an empty list when they are constructed.
 */
#include "economy/purchasing/Purchase.h"
#include "economy/shop/ShopConfig.h"
#include "engine/testing/TestHost.h"
#include "engine/types/Types.h"
#include "level/session/LevelPlayingContext.h"
#include "runtime/device/TieredPerformanceConfig.h"
#include "runtime/schema/ConfigSchema.h"
#include "runtime/types/Type.h"

#include <gmock/gmock.h>

namespace SchemaTests {

using namespace KorvaneModules;
using namespace JsonSchemaGeneration;
using testing::ElementsAre;
using testing::ThrowsMessage;

template <class T> ReflectionUtilities::Type TypeOf()
{
    // The result of `Find` is dereferenced, so T has to be a registered type.
    return ReflectionUtilities::Type(*Engine::Types::Find(typeid(T)));
}

TEST(SchemaAttributes, AToolReadsThemFromClassesAndKeys)
{
    const auto tiers = TypeOf<TieredPerformance::Config::TieredPerformanceConfig>();
    EXPECT_EQ(tiers.GetAttributes<TitleAttribute>().at(0)->Title, "Tiered Performance Configuration");
    std::vector<std::string> required;
    for (const ReflectionUtilities::Property& property : tiers.Properties()) {
        EXPECT_TRUE(property.GetAttribute<TitleAttribute>()) << property.Name();
        if (property.HasAttribute(typeid(RequiredAttribute)))
            required.push_back(property.Name());
    }
    // `ElementsAre` compares the order too, so this also fixes the order in which `Properties`
    // lists the two keys.
    EXPECT_THAT(required, ElementsAre("passmarkDatabaseConfigurationIOS", "passmarkDatabaseConfigurationAndroid"));
}

TEST(SchemaAttributes, AllowedTextsComeFromAFunctionOrFromConstants)
{
    const Engine::TestHost host;
    const auto style = TypeOf<Shop::ShopEntry>().GetProperty("StyleIdentifier");
    EXPECT_THAT(style->GetAttributes<ConfigSchema::StringEnumAttribute>().at(0)->Enums(), testing::Contains("Coins"));
    // The function is looked up by its name as text, so a wrong name compiles and shows up as an
    // exception at run time.
    EXPECT_THROW(StringEnumAttribute(typeid(Shop::ShopEntry), "Styles").Enums(), std::runtime_error);
    EXPECT_THAT(ConfigSchema::PartialStructEnumAttribute(typeid(::Client::LevelFlowContext)).Values(),
        ElementsAre(::Client::LevelFlowContext::NORMAL, ::Client::LevelFlowContext::COMPLETIONIST));
}

TEST(SchemaAttributes, APolymorphicBaseListsItsChildren)
{
    const auto marks = TypeOf<Purchasing::Purchase>().GetAttributes<ConfigSchema::PolymorphismEnabledAttribute>();
    // A superset is enough, so a new kind of purchase doesn't break the test; the base itself must
    // not be offered as a child.
    EXPECT_THAT(marks.at(0)->GetChildTypesAsStrings(),
        testing::AllOf(testing::IsSupersetOf({"FreePurchase", "CoinPurchase", "IAPPurchase"}),
            testing::Not(testing::Contains("Purchase"))));
}

TEST(SchemaAttributes, AMemberCantApplyToNothing)
{
    // The attribute is constructed inside a lambda because the matcher has to make the call itself
    // to catch the exception. The message is compared whole.
    EXPECT_THAT([] { ConfigSchema::PlatformAttribute(std::vector<PlatformAttribute::Platform>()); },
        ThrowsMessage<std::invalid_argument>("Amount of platforms can not be 0!"));
    EXPECT_THAT([] { DevelopmentStateAttribute(std::vector<DevelopmentStateAttribute::DevelopmentState>{}); },
        ThrowsMessage<std::invalid_argument>("Amount of developmentStates can not be 0!"));
}

} // namespace SchemaTests
