/*
 * Checks how identifiers and prices of products are derived and how two sources make up the list:
 * the configuration says what the game wants to sell, the store what it can sell. A product is
 * found after both have named it.
 */
#include "economy/iap/internal/Products.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using KorvaneModules::InAppPurchase::InAppProduct;
using KorvaneModules::InAppPurchase::Data::InAppProductKorvaneInfo;

TEST(InAppProducts, ThePrefixLeavesOutTheStoresPartOfThePackage)
{
    EXPECT_EQ(InAppProductKorvaneInfo::GetIdentifierPrefix("a.b.c.google", "google"), "a.b.c.iap.");
    EXPECT_EQ(InAppProductKorvaneInfo::GetIdentifierPrefix("a.b.c", "google"), "a.b.c.iap.");
    // The last part goes as a whole when it ends in the store's name, even without a dot before
    // that name.
    EXPECT_EQ(InAppProductKorvaneInfo::GetIdentifierPrefix("a.bgoogle", "google"), "a.iap.");
    EXPECT_EQ(InAppProductKorvaneInfo::GetIdentifierPrefix("a.b.google", ""), "a.b.google.iap.");
}

TEST(InAppProducts, APriceIsCutToHundredthsWithoutLosingOneToBinaryFractions)
{
    // 19.99 times 100 is slightly below 1999 in binary, so plain truncation would give 1998.
    // Rounding is no way out, since 1.999 must give 199 and not 200.
    for (const auto& [price, hundredths] : {std::pair{19.99, 1999}, {1.999, 199}, {0.99, 99}, {0.0, 0}})
        EXPECT_EQ(InAppProduct({.Price = price}).GetIntConvertedKorvaneInfoPrice(), hundredths) << price;
}

TEST(InAppProducts, OnlyWhatTheStoreConfirmsIsSoldAndEmptyNewsChangeNothing)
{
    const Engine::TestHost host;
    const std::string first = InAppProductKorvaneInfo::IdentifierPrefix() + "First";
    const std::string second = InAppProductKorvaneInfo::IdentifierPrefix() + "Second";
    KorvaneModules::InAppPurchase::Products products;
    products.UpdateFromConfig({{{.Identifier = "First", .Title = "Ours"}, {.Identifier = "Second"}}});
    EXPECT_FALSE(products.GetProductFromIdentifier(first));

    products.UpdateFromStoreInfo({{.ProductIdentifier = first, .FormattedPrice = "9 kr"}, {.ProductIdentifier = "x"}});
    // Neither an empty configuration nor an answer with unknown products alone may clear the list.
    products.UpdateFromConfig({});
    products.UpdateFromStoreInfo({{.ProductIdentifier = "x"}});
    const auto product = products.GetProductFromIdentifier(first);
    ASSERT_TRUE(product);
    EXPECT_EQ(product->Title(), "Ours");
    EXPECT_EQ(product->FormattedPrice(), "9 kr");
    EXPECT_FALSE(products.GetProductFromIdentifier(second));

    products.UpdateFromConfig({{{.Identifier = "Second"}}});
    EXPECT_EQ(products.GetProductFromIdentifier(first), product) << "Until the store has answered again";
    // The store still confirms the first product, but the configuration has dropped it, and that
    // decides.
    products.UpdateFromStoreInfo({{.ProductIdentifier = first}, {.ProductIdentifier = second}});
    EXPECT_FALSE(products.GetProductFromIdentifier(first));
    EXPECT_TRUE(products.GetProductFromIdentifier(second));
}
