/*
 * Changes the world around a running game: progress from another device, a bundle with more
 * levels, new tuning, or a gift in the shop. Arrive draws one of the first three, while
 * PublishGift stands outside the draw and has to be called by itself. The news goes through the
 * phone's test service or straight into the game's configuration. The dice are the phone's, so a
 * seed brings the same draws again, and the two counters only grow from one publication to the
 * next.
 */
#include "tests/boot/monkey/News.h"

#include "assets/bundles/IAvailableAssetBundleHandler.h"
#include "fibers/Fiber.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/QuarlowLevel.h"
#include "level/progression/LevelProgression.h"
#include "services/accounts/IAccount.h"
#include "services/settings/IUserSettings.h"
#include "tests/boot/monkey/Phone.h"
#include "tests/support/WrittenLevels.h"

#include <fmt/format.h>

namespace MonkeyPlay {

namespace {

constexpr int MostFramesForAList = 20;

/// Modules as somebody might publish them, each with its way back. Prices stay, since the ledger knows them.
constexpr std::array Tunings = {
    R"({"InventoryItems": {"ils": [{"id": "Life", "a": 3}], "itr": [{"id": "Life", "t": 1200, "a": 1, "r": true}]}})",
    R"({"InventoryItems": {"ils": [{"id": "Life", "a": 5}], "itr": [{"id": "Life", "t": 1800, "a": 1, "r": true}]}})",
    R"({"WinStreakConfig": {"Enabled": false}})",
    R"({"WinStreakConfig": {"Enabled": true, "UnlocksAtMainProgression ": 3, "Tiers": [
        {"Boosters": [{"Item": "ObjectTimerIncreaser", "Amount": 1}]},
        {"Boosters": [{"Item": "ObjectScoreIncreaser", "Amount": 2}]}]}})",
    R"({"Completionist": {"e": true, "ul": 3, "cr": [{"a": 1, "i": "Life", "ra": 3}, {"a": 1, "i": "Magnet", "ra": 2}]}})",
    R"({"EndOfContentLoop": {"iil": 12, "iel": 2, "lbl": [14, 17, 20]}})",
};

/// As the game was shipped, so ask before the first others are published.
const std::vector<std::string>& TextsOfShippedLevels(BootedGame& game)
{
    // Filled at the first call in the process and then shared by every later game, so the `game`
    // that is passed matters only that once.
    static const std::vector<std::string> all = [&game] {
        using KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter;
        const auto database = game.Get<ILevelAssetDatabaseGetter>()->Get("main");
        std::vector<std::string> texts;
        for (int index = 0; index < database->NumAvailable(); ++index)
            texts.push_back(
                database->Get(index, "")->LoadAsset<KorvaneModules::Quarlow::QuarlowLevel>()->levelDataJSON);
        return texts;
    }();
    return all;
}

} // namespace

News::News(Phone& phone)
    : phone(phone)
{
}

void News::Arrive()
{
    // Tuning takes two of the four numbers and so comes half of the time, the other two a quarter
    // each.
    switch (phone.Below(4)) {
    case 0:
        return PlayOnAnotherDevice();
    case 1:
        return PublishMoreLevels();
    default:
        return PublishTuning();
    }
}

void News::PlayOnAnotherDevice()
{
    const auto user = phone.game.Get<KorvaneModules::AccountModule::IAccount>()->GetCloudUser();
    // Without a user in the cloud there is no document to write, and nothing is tallied either.
    if (!user || !user->CloudId)
        return;
    // Between 0 and 3 levels ahead, so the other device may also stand at the same level.
    const int levelNumber = phone.game.Progression()->MainLevelNumber() + phone.Below(4);
    // The career has to know the number before the frames of the wait below, since it checks each
    // of them.
    phone.career.HearOfOtherDevice(levelNumber);
    // `mli` is one less than the level number, so level 12 is written as 11. The version is raised
    // before it is used: 1000 the first time, then 2000.
    phone.service.Run({"state", "settings", *user->CloudId,
        fmt::format(R"({{"userId": "{}", "version": {}, "privateSettings": {{"qllp": {{"mli": {}}}}}}})",
            *user->CloudId, cloudVersion += 1000, levelNumber - 1)});
    phone.game.Get<Korvane::IUserSettings>()->SyncUserSettings();
    phone.Wait(phone.Below(10));
    ++phone.reached["progress of another device"];
}

void News::PublishMoreLevels()
{
    using Handler = KorvaneModules::ManualAssetBundles::IAvailableAssetBundleHandler;
    std::vector<std::string> levels = TextsOfShippedLevels(phone.game);
    // The sum is kept because each bundle starts again from the shipped texts: after one added
    // level and then two, the second bundle carries three.
    addedLevels += 1 + phone.Below(2);
    levels.insert(levels.end(), static_cast<size_t>(addedLevels), TinyLevel(60));
    phone.service.Run({"publish", "bundle", "Main", phone.service.File(BundleOfLevels(levels, addedLevels))});

    // The next pass would bring them too, but that comes only with the main screen.
    const auto list = phone.game.Get<Handler>();
    const auto answer = Engine::MakeRef<Fibers::EnumeratorResult<Engine::AnyRef>>();
    const Fibers::Fiber asking(list->Synchronize(answer));
    // The answer needs frames to come in, but the wait ends after 20 of them. Without a value by
    // then, the list isn't given anything new.
    for (int frames = 0; !asking.IsTerminated() && frames < MostFramesForAList; ++frames)
        phone.Wait(1);
    if (answer->value)
        list->OnNewData(answer->value);
    ++phone.reached["new levels"];
}

void News::PublishGift()
{
    // The usual offers are published along with the gift, one of them highlighted beside it.
    // Unlike the other news, this adds nothing to the tally.
    phone.game.Configure(R"({"Shop": {"highlightedEntries": ["Gift", "CoinPack1"], "entries": [
        {"Identifier": "Gift", "StyleIdentifier": "Coins", "PurchaseLimit": 1,
         "Purchase": {"_type_": "FreePurchase", "Rewards": {"items": [{"id": "Inventory|Coin", "amount": 100}]}}},
        {"Identifier": "CoinPack1", "StyleIdentifier": "Coins",
         "Purchase": {"_type_": "IAPPurchase", "IAPIdentifier": "CoinPack1",
                      "Rewards": {"items": [{"id": "Inventory|Coin", "amount": 1200}]}}},
        {"Identifier": "SpecialPack2", "StyleIdentifier": "Pack2",
         "Purchase": {"_type_": "IAPPurchase", "IAPIdentifier": "SpecialPack2", "Rewards": {"items": [
            {"id": "Inventory|Coin", "amount": 4000}, {"id": "Inventory|Magnet", "amount": 2},
            {"id": "Inventory|TimeFreeze", "amount": 2}, {"id": "Inventory|Magnet_Unlimited", "amount": 300},
            {"id": "Inventory|TimeFreeze_Unlimited", "amount": 300}]}}}]}})");
}

void News::PublishTuning()
{
    // Drawn without memory, so the same module may come twice in a row, or a way back before the
    // change it undoes.
    phone.game.Configure(phone.AnyOf(Tunings));
    ++phone.reached["tuning"];
}

} // namespace MonkeyPlay
