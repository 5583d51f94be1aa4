/*
 * Checks that the answer named on the program's command line takes the player's place when the
 * store asks about a purchase. For each answer the program runs for one frame and quits, then a
 * game booted in the same process buys coins in the shop. The order matters, because that game
 * knows the answer only through what the first run left in the process.
 */
#include "boot/Launch.h"
#include "economy/iap/InAppPurchaseSystemBuilder.h"
#include "economy/shop/ShopView.h"
#include "engine/device/Alert.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/store/AppStore.h"
#include "meta/mainflow/MainView.h"
#include "tests/support/BootedGame.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

namespace {

/// An empty program for one frame. What the switch has chosen holds for the rest of the process.
int LaunchWithStore(const std::string& answer)
{
    const std::string home = testing::TempDir() + "store-switch";
    Engine::Files::CreateFolder(home);
    Engine::Files::WriteText(home + "/script", "0 quit");
    std::vector<std::string> words = {
        "quarlow", "--offscreen", "--home", home, "--script", home + "/script", "--store", answer};
    // The pointers lead into the strings of `words`, so that vector must stay unchanged until
    // `Launch` returns.
    std::vector<char*> arguments;
    arguments.reserve(words.size());
    for (std::string& word : words)
        arguments.push_back(word.data());
    const int exitCode = Launch(static_cast<int>(arguments.size()), arguments.data(), [] { });
    Engine::Folders::Restart();
    return exitCode;
}

struct StoreSwitch : testing::Test {
    // Both settings outlive a test, so they are undone here, even when an ASSERT ends the test
    // early.
    ~StoreSwitch() override
    {
        Engine::AppStore::SetSheetAnswer(std::nullopt);
        KorvaneModules::InAppPurchase::InAppPurchaseSystemBuilder::SetUsesDevelopmentStore(false);
    }
};

} // namespace

TEST_F(StoreSwitch, AnswersInThePlayersPlace)
{
    // The ledger is matched as a pattern, and `^$` demands an empty one: "canned" turns 500 coins
    // into 1700 and yet leaves no entry.
    const std::tuple<const char*, int, const char*> cases[] = {
        {"buy", 1200, " confirmed "}, {"cancel", 0, "^$"}, {"later", 0, " waiting "}, {"canned", 1200, "^$"}};
    for (const auto& [answer, coins, ledger] : cases) {
        SCOPED_TRACE(answer);
        ASSERT_EQ(LaunchWithStore(answer), 0);
        const TestService service;
        BootedGame game;
        game.StartAtLevel(4, 5, 500);
        game.Tap(game.WaitFor<Client::MainFlow::MainView>(), "Shop");
        game.Tap(game.WaitFor<Client::Shop::ShopView>(), "Buy");
        game.host.Run(1.0f);
        EXPECT_FALSE(Engine::Alert::Front());
        EXPECT_EQ(game.Coins(), 500 + coins);
        EXPECT_THAT(service.Run({"store"}), testing::ContainsRegex(ledger));
    }
}
