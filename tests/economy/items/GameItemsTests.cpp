/*
 * Checks which items may be rewards, how item ids and packages turn into text and back, and how
 * the distributor hands items to the consumer registered for their domain. The distribution tests
 * share a registry with one consumer, which notes what it takes and throws on demand. It can only
 * receive, and the checks on withdrawing rely on that.
 */
#include "economy/items/GameItemsSystem.h"
#include "economy/items/Rewards.h"
#include "engine/resources/Resources.h"
#include "engine/testing/TestHost.h"
#include "level/boosters/ObjectBoosters.h"
#include "meta/levelflow/InventoryIcons.h"
#include "runtime/json/JsonSerializer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace KorvaneModules::GameItems;
using Engine::MakeRef;
using testing::ElementsAre;
using testing::ThrowsMessage;

namespace {

/// Fails with the name of any item that begins with "Bad".
struct Chest final : IGameItemConsumer {
    std::string DomainId() const override { return "Chest"; }
    bool TryConsumeGameItem(const GameItemAmount& item, const std::string& origin) override
    {
        if (item.Id.Item->starts_with("Bad"))
            throw std::domain_error(*item.Id.Item);
        taken.push_back(*item.Id.Item + " from " + origin);
        return true;
    }

    std::vector<std::string> taken;
};

struct Distribution : testing::Test {
    Distribution() { system.gameItemConsumerRegistry->Register(chest); }

    GameItemsSystem system;
    // Taken out of `system`, which therefore has to be declared first.
    IGameItemsDistributor& distributor = *system.gameItemsDistributor;
    const Engine::Ref<Chest> chest = MakeRef<Chest>();
};

} // namespace

TEST(Rewards, AreAllThingsWithAPictureButThoseThatLieInALevel)
{
    using Client::Icons::InventoryIcons;
    using namespace Client::Quarlow;
    const Engine::TestHost host;
    for (const auto& icon : Engine::Resources::Load<InventoryIcons>(InventoryIcons::PATH)->icons) {
        // Only these two icons must be refused at an amount of 1; an amount of 0 is refused for
        // every icon.
        const bool liesInALevel =
            icon.itemId == ObjectScoreIncreaser::BoosterId || icon.itemId == ObjectTimeIncreaser::BoosterId;
        EXPECT_EQ(Rewards::FaultOf(icon.itemId, 1).empty(), !liesInALevel) << icon.itemId;
        EXPECT_NE(Rewards::FaultOf(icon.itemId, 0), "") << icon.itemId;
    }
    EXPECT_NE(Rewards::FaultOf("Life_Unlimited", 2000000000), "");
}

TEST(GameItemIds, AreCutAtTheLastBarOrElseTheLastDot)
{
    // A bar wins over a dot, so `a|b.c` is cut after `a`, and a dot counts only in a text without
    // a bar. Writing uses the bar, which turns `Inventory.Coin` into `Inventory|Coin`, and leaves
    // it out when the domain is empty.
    const struct {
        const char* text;
        GameItemId id;
        const char* writtenAgain;
    } cases[] = {
        {"Inventory|Coin", {"Inventory", "Coin"}, "Inventory|Coin"},
        {"a|b|c", {"a|b", "c"}, "a|b|c"},
        {"a|b.c", {"a", "b.c"}, "a|b.c"},
        {"Inventory.Coin", {"Inventory", "Coin"}, "Inventory|Coin"},
        {"Coin", {"", "Coin"}, "Coin"},
        {"|Coin", {"", "Coin"}, "Coin"},
        {"Inventory|", {"Inventory", ""}, "Inventory|"},
        {"", GameItemId::Empty(), ""},
    };
    for (const auto& [text, id, writtenAgain] : cases) {
        EXPECT_EQ(GameItemIdSerializer::Deserialize(text), id) << text;
        EXPECT_EQ(id.SerializedId(), writtenAgain) << text;
    }
    // An empty text gives `Empty()`, which differs from a default-built id. `ToString` keeps the
    // bar that the serialized form drops.
    EXPECT_NE(GameItemId(), GameItemId::Empty());
    EXPECT_EQ(GameItemId("", "Coin").ToString(), "|Coin");
}

TEST(GameItemsPackages, AreStoredWithoutTheirId)
{
    const std::string text = R"({"items":[{"id":"Inventory|Coin","amount":5},{"id":"Gem","amount":1}]})";
    const auto package = JsonSerializer::Decode<GameItemsPackage>(text);
    EXPECT_THAT(package->Items, ElementsAre(GameItemAmount({"Inventory", "Coin"}, 5), GameItemAmount({"", "Gem"}, 1)));
    EXPECT_EQ(JsonText::Read(JsonSerializer::Encode(package)), JsonText::Read(text));
    // The text holds no id, so each decoding makes a new one and two packages from the same text
    // differ.
    EXPECT_NE(package->Id.Id, JsonSerializer::Decode<GameItemsPackage>(text)->Id.Id);
}

TEST_F(Distribution, SkipsWhatNobodyTakes)
{
    // Neither the unregistered domain nor the empty entry may throw or keep the key behind them
    // from arriving.
    const GameItemsPackage package({{{"Nobody", "Gem"}, 1}, {}, {{"Chest", "Key"}, 1}});
    distributor.Distribute(GameItemsDistributionPackage{package, "Shop"});
    EXPECT_THAT(chest->taken, ElementsAre("Key from Shop"));
}

TEST_F(Distribution, DeliversTheOtherItemsAndThenTheFirstErrorTravelsOn)
{
    // The error of `Bad1` is held back until the other items have been offered: `Map` still
    // arrives, and the error of `Bad2` is dropped. A bare list brings no origin, so nothing
    // follows "from ".
    const std::vector<GameItemAmount> items = {
        {{"Chest", "Bad1"}, 1}, {{"Chest", "Key"}, 1}, {{"Chest", "Bad2"}, 1}, {{"Chest", "Map"}, 1}};
    EXPECT_THAT([&] { distributor.Distribute(items); }, ThrowsMessage<std::domain_error>("Bad1"));
    EXPECT_THAT(chest->taken, ElementsAre("Key from ", "Map from "));
}

TEST_F(Distribution, NamesTheDomainThatIsTakenOrCannotPay)
{
    EXPECT_THAT([&] { system.gameItemConsumerRegistry->Register(MakeRef<Chest>()); },
        ThrowsMessage<std::invalid_argument>("The domain `Chest` is already registered"));
    // Asking a consumer that can't pay gives false; only the withdrawal throws, with a text that
    // tells this case from an unknown domain.
    EXPECT_FALSE(distributor.CanWithdraw({{"Chest", "Key"}, 1}));
    EXPECT_THAT([&] { distributor.Withdraw({{"Chest", "Key"}, 1}); },
        ThrowsMessage<MissingConsumerException>("Consumer for domain 'Chest' does not implement IWithdrawable."));
    EXPECT_THAT([&] { distributor.Withdraw({{"Nobody", "Key"}, 1}); },
        ThrowsMessage<MissingConsumerException>("No consumer found for domain 'Nobody'."));
}
