/*
 * Checks small helpers: setting layers and flags down a tree of scene objects, picking a random
 * list element, and hashing bytes with SHA-1. The tests share no state, and each builds the
 * objects it needs.
 */
#include "assets/objects/NoiseRNG.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/testing/TestHost.h"
#include "engine/text/Hashes.h"
#include "runtime/tools/KorvaneEncoding.h"
#include "runtime/tools/ListExtensions.h"
#include "runtime/tools/SceneObjectExtensions.h"

#include <gtest/gtest.h>
#include <set>

using Engine::Scene;
using Engine::SceneObject;

TEST(SceneObjectExtensions, ReachEverythingBelowAnObjectAndNothingAboveIt)
{
    const Engine::TestHost host;
    SceneObject& shop = Scene::Create("Shop");
    SceneObject& offer = Scene::Create("Offer");
    SceneObject& buy = Scene::Create("Buy");
    offer.SetParent(&shop);
    buy.SetParent(&offer);
    // An inactive child must be reached too, so the recursion may not skip it.
    buy.SetActive(false);

    SceneObjectExtensions::SetLayerRecursively(offer, 5);
    SceneObjectExtensions::SetHideFlagsRecursively(offer, 3);
    EXPECT_EQ(std::pair(buy.Layer(), buy.HideFlags()), std::pair(5, 3));
    EXPECT_EQ(std::pair(shop.Layer(), shop.HideFlags()), std::pair(0, 0));
    EXPECT_EQ(SceneObjectExtensions::GetHierarchyPath(buy), "\"Shop/Offer/Buy\"");
}

TEST(ListExtensions, GetRandomReachesEveryElementAndDrawsNothingForAnEmptyList)
{
    KorvaneModules::Random::NoiseRNG random;
    EXPECT_EQ(ListExtensions::GetRandom(std::vector<int>(), random), 0);
    // Equal next values show that the empty list took no draw, because two new generators give the
    // same sequence.
    EXPECT_EQ(random.GetNextValue(), KorvaneModules::Random::NoiseRNG().GetNextValue());

    std::set<int> drawn;
    // The generator starts the same way in each run, so these 50 draws can't fail by chance.
    for (int i = 0; i < 50; ++i)
        drawn.insert(ListExtensions::GetRandom(std::vector{1, 2, 3}, random));
    EXPECT_EQ(drawn, (std::set{1, 2, 3}));
}

TEST(KorvaneSha1CryptoServiceProvider, GivesThePublishedDigestEachTime)
{
    const KorvaneSha1CryptoServiceProvider sha1;
    // The second round shows that one hash leaves nothing behind in the provider that would change
    // the next.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(Engine::Hashes::ToHex(sha1.ComputeHash(KorvaneEncoding().Utf8GetBytes("abc"))),
            "a9993e364706816aba3e25717850c26c9cd0d89d");
    }
}
