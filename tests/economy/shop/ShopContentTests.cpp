#include "economy/iap/IAPPurchase.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/ShopCatalogMetadata.h"
#include "economy/shop/ShopCheck.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "runtime/configuration/ShippedConfiguration.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;

TEST(ShopContent, TheCheckPassesWhatIsShippedAndNamesEachFaultOfAnEntry)
{
    const Engine::TestHost host;
    EXPECT_THAT(Shop::CheckShippedShop(), testing::IsEmpty());

    const auto products = Configuration::ReadShippedModule<InAppPurchase::Config::IAPConfig>("IAPConfig");
    const Ref<Shop::ShopConfig> shop = Shop::ShopConfigMock().Get();
    shop->Entries[0].SetStyleId("coins");
    shop->Entries[1].SetPurchase(MakeRef<IAPPurchasing::IAPPurchase>("Moon", GameItems::GameItemsPackage()));
    shop->Entries[2].SetPurchase(MakeRef<Client::Shop::CoinPurchase>(5));
    shop->Entries[4].GetPurchase()->Rewards.Items.back().Amount = 0;
    using testing::HasSubstr;
    EXPECT_THAT(Shop::CheckShop(*shop, *products),
        testing::ElementsAre(HasSubstr("CoinPack1: unknown style"), HasSubstr("CoinPack2: unknown product"),
            HasSubstr("CoinPack2: it gives nothing"), HasSubstr("CoinPack3: a CoinPurchase"),
            HasSubstr("CoinPack3: it gives nothing"), HasSubstr("SpecialPack1: nobody takes 900"),
            HasSubstr("SpecialPack2: it gives 0 of")));
}

TEST(ShopContent, CountsOutlastARestoreOfTheSettingsAndTakeTheNewestStateWhole)
{
    BootedGame game;
    game.Start();
    const auto settings = game.Get<Korvane::IUserSettings>();
    const auto config = game.Get<Configuration::IConfigurationGetterFactory>()->GetConfiguration<Shop::ShopConfig>();
    Shop::ShopEntryPurchaseTracker tracker(settings, config);
    const Shop::ShopEntry entry = config->Get()->Entries.front();

    ASSERT_TRUE(settings->Restore(R"({"publicSettings": {}, "privateSettings": {}})"));
    tracker.ShopEntryPurchased(entry.GetPurchase());
    tracker.ShopEntryPurchased(Shop::ShopConfigMock().Get()->Entries.front().GetPurchase()); // Only looks the same.
    const auto counts = settings->GetSettings<Shop::ShopEntryPurchaseTrackingData>();
    EXPECT_EQ(counts->PurchaseCounts[entry.Id()], 1);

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
    EXPECT_FALSE(metadata.GetMetaData<OtherKind>("CoinPack1"));
    EXPECT_TRUE(metadata.GetAllMetaDataOf<OtherKind>().empty());
    EXPECT_FALSE(metadata.GetMetaData("Hat"));

    OtherKind bare;
    bare.SetName("Hat");
    EXPECT_EQ(bare.Description(), "Description of Hat");
}
