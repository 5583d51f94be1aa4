/*
 * Keeps an account of the player's coins from the analytics events and demands that the inventory
 * agrees with it after each frame. An economyChange event sets the current transaction, and the
 * item events behind it are booked under its source and checked against the player's last press,
 * the stock and the prize on offer. Purchases for money are valued by the store's own list. After
 * a kill, WriteOffKill brings the account back to what was saved, and Disagreement compares it
 * with the store and the collector.
 */
#include "tests/boot/monkey/Ledger.h"

#include "economy/inventory/IInventory.h"
#include "level/progression/LevelProgression.h"
#include "meta/features/completionist/ICompletionist.h"
#include "meta/features/completionist/internal/CompletionistView.h"
#include "tests/boot/monkey/Career.h"
#include "tests/boot/monkey/Presses.h"
#include "tests/support/BootedGame.h"
#include "tests/support/TestService.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <sstream>

namespace MonkeyPlay {

namespace {

// As the game ships.
constexpr int PriceOfLives = 1200;
constexpr int LivesOfARefill = 5;
constexpr int PriceOfBoosters = 600;
constexpr int BoostersOfARefill = 3;
/// Before it, each start of the game fills them up.
constexpr int FirstLevelThatCostsLives = 4;
// Looked up with at(), so a payment for a product that isn't listed here throws.
const std::map<std::string, int> CoinsOfProduct = {
    {"CoinPack1", 1200}, {"CoinPack2", 2000}, {"CoinPack3", 5000}, {"SpecialPack1", 2000}, {"SpecialPack2", 4000}};
const std::set<std::string> SourcesOfCoins = {
    "FirstTimePlaying", "LevelCompleted", "BonusLevel", "CollectionEventReward", "completionist"};

struct Payment {
    std::string state;
    std::string product;
};

std::map<std::string, Payment> PaymentsAtTheStore(const TestService& service)
{
    std::map<std::string, Payment> payments;
    std::istringstream lines(service.Run({"store"}));
    // Takes three words for each payment and stops when fewer are left. Of the product, only what
    // follows the last dot is kept; without a dot, rfind gives npos, npos + 1 wraps to 0, and the
    // whole word stays.
    for (std::string id, state, product; lines >> id >> state >> product;)
        payments[id] = {state, product.substr(product.rfind('.') + 1)};
    return payments;
}

/// Of a line in the service's log, without quotes.
std::string ParameterIn(const std::string& line, const std::string& name)
{
    // The space in front keeps the name from matching the end of a longer one, and the 2 skips
    // that space and the equals sign. The parameter must be in the line. Its value ends at the
    // next space or with the line.
    const size_t start = line.find(" " + name + "=") + name.size() + 2;
    std::string value = line.substr(start, line.find(' ', start) - start);
    std::erase(value, '"');
    return value;
}

} // namespace

Ledger::Ledger(BootedGame& game, const TestService& service, Presses& presses, Career& career, Tally& reached)
    : game(game)
    , service(service)
    , presses(presses)
    , career(career)
    , reached(reached)
{
}

void Ledger::Listen()
{
    inventory = game.Inventory();
    completionist = game.Get<Client::ICompletionist>();
    lastSecond = {{now, game.Coins(), game.Progression()->MainLevelNumber()}};
    events.emplace(*game.Get<KorvaneModules::Analytics::Interfaces::IAnalytics>());
    stocks["Life"] = StockOf("Life");
    for (const char* const booster : Boosters)
        stocks[booster] = StockOf(booster);
    nextPrize = NextPrize();
}

void Ledger::CheckFrame(float seconds)
{
    // The events come first, so that coins already holds what this frame has changed when it is
    // compared with the inventory.
    BookEvents();
    const int owned = inventory.Lock()->GetAmount("Coin");
    if (owned != coins)
        Require(false, fmt::format("there are {} coins, not {}", coins, owned));
    Require(inventory.Lock()->GetAmount("Life") >= 0, "lives are never below 0");
    // Renewed only after the events are booked: until then stocks tells what the player had at the
    // end of the last frame, which is what BookRefill has to judge by.
    for (auto& [item, stock] : stocks)
        stock = StockOf(item);
    // The view pays what it shows, also when another configuration comes in meanwhile.
    if (!nextPrize || !BootedGame::Shown<Client::CompletionistView>())
        nextPrize = NextPrize();

    // What a frame changes may wait for the next one to be handed to the writer.
    now += seconds;
    lastSecond.push_back({now, coins, game.Progression()->MainLevelNumber()});
    // Looks at the third moment, so two from before the last second stay. At 10.0, with moments at
    // 8.7, 8.8, 8.9 and 9.5, the first goes, as 8.9 is below 9.0; then 9.5 is third, and the rest
    // stays.
    while (lastSecond.size() > 2 && lastSecond[2].time < now - 1.0)
        lastSecond.pop_front();
}

void Ledger::Close()
{
    // Books what has come since the last CheckFrame; once the recorder is gone, those coins would
    // be missing from the account.
    BookEvents();
    events.reset();
}

void Ledger::WriteOffKill()
{
    const int levelNumber = game.Progression()->MainLevelNumber();
    const auto isNow = [&](const Moment& past) {
        return past.coins == game.Coins() && past.levelNumber == levelNumber;
    };
    // Coins and level must both match the same moment, so a save that mixes two states fails. This
    // has to run before Listen, which replaces lastSecond with the present state.
    Require(std::ranges::any_of(lastSecond, isNow),
        fmt::format("a kill takes at most a second: {} coins at level {} have become {} at level {}", coins,
            lastSecond.back().levelNumber, game.Coins(), levelNumber));
    // An offer taken within the last second may be lost with the kill, so it may be taken once
    // more.
    if (takenGift > now - 1.0)
        takenGift.reset();
    if (std::exchange(coins, game.Coins()) != coins)
        ++reached["kill that changed the coins"];
}

void Ledger::BookEvents()
{
    // The order of the events matters: an item is booked under the latest economyChange before it,
    // which stays in transaction until the next one.
    for (size_t place = 0; place < events->all.size(); ++place) {
        const std::string& name = events->all[place].Name;
        const auto value = [&](const char* parameter) { return events->Value(place, parameter).value_or(""); };
        if (name == "economyChange")
            transaction = {value("EconomyChangeId"), value("SourceCategory"), value("TransactionType") == "Exchange",
                value("CurrencyType") == "Free"};
        else if (name == "gameItemReceived")
            BookItem(value("GameItemId"), std::stoi(value("Amount")));
        else if (name == "gameItemUsed")
            BookItem(value("GameItemId"), -std::stoi(value("Amount")));
        else if (name == "shopPurchaseCompleted")
            value("CurrencyType") == "Free" ? BookGift() : BookPayment(value("TransactionId"));
        if (name == "shopPurchaseCompleted" && value("DeferredPurchase") == "True")
            ++reached["late payment"];
    }
    events->Clear();
    // BookCoins notes the refill that is owed and BookRefill clears it, both within the loop
    // above. Whatever is left here was paid for without goods; the exchange makes sure that it is
    // reported once.
    if (const auto owed = std::exchange(owedRefill, std::nullopt))
        Require(false, fmt::format("the refill of \"{}\" comes in the frame in which it is paid", *owed));
}

void Ledger::BookItem(const std::string& item, int amount)
{
    const std::string& source = transaction.source;
    // Career and the coin account hear of items from "Test" too, or the sums would be off; the
    // rules further down are not for them.
    career.Book(source, item, amount);
    if (item == "Coin")
        BookCoins(amount);
    if (source == "Test")
        return;

    if (source == "CollectionEventReward")
        ++reached["event reward"];
    if (amount > 0 && owedRefill == source)
        BookRefill(item, amount);
    // Compares the pass at the end of the last frame with the one now, as it may begin or run out
    // in between. Lives are left to Career, which judges them for each attempt.
    if (amount < 0 && stocks.contains(item) && item != "Life")
        Require(!stocks[item].hasPass || !StockOf(item).hasPass, "no " + item + " is taken while its pass runs");
    if (item == "Completionist" && amount < 0)
        BookClaim(-amount);
    else if (item == "Completionist")
        ++reached["medal"];
    else if (source == "completionist")
        receivedPrize = {0, item, amount};
}

void Ledger::BookCoins(int amount)
{
    const std::string& source = transaction.source;
    // Counts each transaction with coins, also those paid with money, as Disagreement compares
    // this with the collector.
    coinsByTransaction[transaction.id] += amount;
    if (transaction.isPayment && !transaction.isFree)
        return; // The store says what that is worth.
    coins += amount;
    if (transaction.isFree || source == "Test")
        return;
    if (amount >= 0)
        return Require(SourcesOfCoins.contains(source), fmt::format("\"{}\" gives no coins", source));
    if (source == "continue")
        return CheckWish("MainContinueView", source);
    Require(!owedRefill && (amount == -PriceOfLives || amount == -PriceOfBoosters),
        fmt::format("\"{}\" takes no {} coins", source, -amount));
    // The amount alone tells which view must have been pressed: 1200 coins are for lives, 600 for
    // boosters.
    CheckWish(amount == -PriceOfLives ? "LivesView" : "RefillBoostersView", source);
    owedRefill = source;
}

void Ledger::CheckWish(const std::string& view, const std::string& source)
{
    Press* const press = presses.LastIn(view);
    if (!press || press->button != "Buy") {
        return Require(false,
            fmt::format("who leaves {} buys nothing, but \"{}\" is paid for after \"{}\"", view, source,
                press ? press->button : "nothing"));
    }
    // Marks the press as used up, so a second payment that finds the same press fails.
    Require(!std::exchange(press->hasPaid, true), "one press on \"Buy\" pays once: " + view);
    // Whoever has opened the offer knows what it is.
    const bool comesByItself = source == "continue" || source == "RetryLevel";
    Require(!comesByItself || !press->isUnread, "nobody buys before the offer could be read: " + view);
}

void Ledger::BookRefill(const std::string& item, int amount)
{
    owedRefill.reset();
    const bool isLives = item == "Life";
    Require(!stocks[item].hasSome && !stocks[item].hasPass, "nobody pays for " + item + " who has some, or a pass");
    Require(amount == (isLives ? LivesOfARefill : BoostersOfARefill),
        fmt::format("a refill comes whole, not as {} {}", amount, item));
    Require(!isLives || game.Progression()->MainLevelNumber() >= FirstLevelThatCostsLives,
        "nobody pays for lives that the next start gives for free");
    ++reached[isLives ? "refill of lives" : "refill of boosters"];
}

void Ledger::BookClaim(int medals)
{
    receivedPrize.medals = medals;
    Require(nextPrize && receivedPrize == *nextPrize,
        fmt::format("{} medals buy {} {}, not {} {}", medals, nextPrize ? nextPrize->amount : 0,
            nextPrize ? nextPrize->item : "of nothing", receivedPrize.amount, receivedPrize.item));
    receivedPrize = {};
    // An empty prize makes CheckFrame read the next one, even while the view is still open.
    nextPrize.reset();
    ++reached["claim"];
}

void Ledger::BookGift()
{
    Require(!takenGift, "an offer with a limit of one is taken once");
    takenGift = now;
    ++reached["free offer"];
}

std::optional<Ledger::Prize> Ledger::NextPrize() const
{
    const auto track = completionist.Lock()->GetVisibleRewards();
    if (track.empty())
        return std::nullopt;
    return Prize{track.front().AmountToCollectForReward, track.front().ItemId, track.front().RewardAmount};
}

Ledger::Stock Ledger::StockOf(const std::string& item) const
{
    const auto owned = inventory.Lock();
    return {owned->GetAmount(item) > 0 || owned->HasFreeToken(item), owned->IsItemCurrentlyUnlimited(item)};
}

void Ledger::BookPayment(const std::string& id)
{
    const std::map<std::string, Payment> known = PaymentsAtTheStore(service);
    Require(known.contains(id) && known.at(id).state != "waiting", "goods come only for money: " + id);
    Require(payments.insert(id).second, "a payment counts once: " + id);
    coins += CoinsOfProduct.at(known.at(id).product);
    // Moments from before the payment no longer count, so WriteOffKill accepts no state in which
    // the paid coins are missing.
    lastSecond.clear();
    ++reached["payment"];
}

// Gives the first difference as text, or an empty string if there is none. A payment has to be
// booked here and confirmed at the store.
std::string Ledger::Disagreement() const
{
    for (const auto& [id, payment] : PaymentsAtTheStore(service)) {
        if (!payments.contains(id) || payment.state != "confirmed") {
            return fmt::format("the payment for {} is {}, and has {}arrived", payment.product, payment.state,
                payments.contains(id) ? "" : "not ");
        }
    }
    if (const auto collected = CoinsAtTheCollector(); collected != coinsByTransaction) {
        std::map<std::string, int> differences;
        // Works because both maps are sorted by id. A transaction with two different amounts comes
        // out twice, but has one entry in differences.
        std::ranges::set_symmetric_difference(
            collected, coinsByTransaction, std::inserter(differences, differences.end()));
        return fmt::format("the collector has {} of {} transactions with coins; it differs in {}", collected.size(),
            coinsByTransaction.size(), differences);
    }
    return "";
}

std::map<std::string, int> Ledger::CoinsAtTheCollector() const
{
    std::map<std::string, int> collected; // An event whose answer was lost has come twice.
    for (const std::string& line : service.Log("GameItemId=\"Coin\"")) {
        const int amount = std::stoi(ParameterIn(line, "Amount"));
        // Assigned rather than added, so an event for 20 coins that arrives twice still counts 20.
        collected[ParameterIn(line, "EconomyChangeId")] = line.find("gameItemUsed") == line.npos ? amount : -amount;
    }
    return collected;
}

} // namespace MonkeyPlay
