/*
 * Boots a game and checks that purchases are counted per entry in the user settings, and that
 * catalogue lookups and item metadata agree with each other.
 */
#include "economy/iap/IAPPurchase.h"
#include "economy/shop/ShopCatalogMetadata.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;

TEST(ShopContent, CountsOutlastARestoreOfTheSettingsAndTakeTheNewestStateWhole)
{
    BootedGame game;
    game.Start();
    const auto settings = game.Get<Korvane::IUserSettings>();
    const auto config = game.Get<Configuration::IConfigurationGetterFactory>()->GetConfiguration<Shop::ShopConfig>();
    Shop::ShopEntryPurchaseTracker tracker(settings, config);
    const Shop::ShopEntry entry = config->Get()->Entries.front();

    // The restore comes after the tracker was built, so a tracker still holding the earlier data
    // would count where nobody reads.
    ASSERT_TRUE(settings->Restore(R"({"publicSettings": {}, "privateSettings": {}})"));
    tracker.ShopEntryPurchased(entry.GetPurchase());
    tracker.ShopEntryPurchased(Shop::ShopConfigMock().Get()->Entries.front().GetPurchase()); // Only looks the same.
    const auto counts = settings->GetSettings<Shop::ShopEntryPurchaseTrackingData>();
    // The entry from the mock has the same look but another purchase object, so one of the two
    // calls counts.
    EXPECT_EQ(counts->PurchaseCounts[entry.Id()], 1);

    // Merging an empty state brings the count to 0; keeping the larger number would leave 1.
    counts->MergeFromOther({}, nullptr);
    EXPECT_EQ(tracker.GetPurchaseCount(entry), 0);
}

TEST(ShopContent, TheCatalogueFindsItemsByExactNameAndEachHasItsMetaData)
{
    BootedGame game;
    game.Start();
    const auto catalog = game.Get<ShopCatalog::IShopCatalog>();
    EXPECT_FALSE(catalog->GetCatalogItem("coinpack1"));
    EXPECT_TRUE(catalog->GetCatalogItemWithCategory("Hats").empty());
    EXPECT_EQ(catalog->GetCatalogItem("CoinPack2").value().Purchase->Amount(GameItems::GameItemId("Inventory", "Coin")),
        2000);

    struct OtherKind final : ShopCatalog::CatalogItemMetaData { };
    const ShopCatalog::ShopCatalogMetadata metadata;
    const auto items = catalog->GetCatalogItemWithCategory("Coins");
    ASSERT_EQ(items.size(), metadata.MetaDataCount());
    EXPECT_EQ(metadata.GetMetaDataForShopItem(items.at(1))->Title(), "Bag of coins");
    // CoinPack1 has metadata, but of another type, so asking for this one finds nothing.
    EXPECT_FALSE(metadata.GetMetaData<OtherKind>("CoinPack1"));
    EXPECT_TRUE(metadata.GetAllMetaDataOf<OtherKind>().empty());
    EXPECT_FALSE(metadata.GetMetaData("Hat"));

    OtherKind bare;
    bare.SetName("Hat");
    EXPECT_EQ(bare.Description(), "Description of Hat");
}
