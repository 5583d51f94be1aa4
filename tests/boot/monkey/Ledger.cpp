#include "tests/boot/monkey/Ledger.h"

#include "economy/inventory/IInventory.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "tests/support/BootedGame.h"
#include "tests/support/TestService.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/ranges.h>
#include <sstream>

namespace MonkeyPlay {

using Client::Quarlow::LevelInfo;
using Client::Quarlow::MainLevelsAttemptCustomSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;

namespace {

// As the game ships.
constexpr int CoinsForAWin = 20;
constexpr int PriceOfAContinue = 900;
constexpr int PriceOfLives = 1200;
constexpr int PriceOfBoosters = 600;
const std::map<std::string, int> CoinsOfProduct = {
    {"CoinPack1", 1000}, {"CoinPack2", 2000}, {"CoinPack3", 5000}, {"SpecialPack1", 2000}, {"SpecialPack2", 4000}};
const std::set<std::string> SourcesOfCoins = {
    "FirstTimePlaying", "LevelCompleted", "BonusLevel", "CollectionEventReward", "completionist", "Test"};

struct Payment {
    std::string state;
    std::string product;
};

std::map<std::string, Payment> PaymentsAtTheStore(const TestService& service)
{
    std::map<std::string, Payment> payments;
    std::istringstream lines(service.Run({"store"}));
    for (std::string id, state, product; lines >> id >> state >> product;)
        payments[id] = {state, product.substr(product.rfind('.') + 1)};
    return payments;
}

/// Of a line in the service's log, without quotes.
std::string ParameterIn(const std::string& line, const std::string& name)
{
    const size_t start = line.find(" " + name + "=") + name.size() + 2;
    std::string value = line.substr(start, line.find(' ', start) - start);
    std::erase(value, '"');
    return value;
}

} // namespace

Ledger::Ledger(BootedGame& game, const TestService& service, Tally& reached)
    : game(game)
    , service(service)
    , reached(reached)
{
}

void Ledger::Listen()
{
    run = {.hasPass = game.Inventory()->IsItemCurrentlyUnlimited("Life")};
    lastSecond = {{now, game.Coins(), game.Progression()->MainLevelNumber()}};
    events.emplace(*game.Get<KorvaneModules::Analytics::Interfaces::IAnalytics>());
    ListenToLevels();
}

void Ledger::ListenToLevels()
{
    using Session = const Engine::Ref<ILevelSessionData>&;
    const auto isBonus = [](Session session) { return session->Context().IsLevelTypeAFullMatch("Bonus"); };
    const auto levels = game.Get<ILevelSessionEvents>();
    subscriptions.push_back(levels->AttemptStarted().Subscribe([this, isBonus](Session session) {
        ++run.attempts;
        if (!isBonus(session) && !game.Inventory()->IsItemCurrentlyUnlimited("Life"))
            ++run.attemptsForALife;
        const auto level = session->GetCustomData<LevelInfo>();
        ++reached[level->FlowContext == "completionist" ? "replay" : level->IsLooping ? "loop level" : "main level"];
    }));
    subscriptions.push_back(levels->Continue().Subscribe([this](Session) {
        ++run.continues;
        ++reached["continue"];
    }));
    subscriptions.push_back(levels->FinalResult().Subscribe([this, isBonus](Session session) {
        ++run.results;
        const std::string failure = session->GetCustomData<MainLevelsAttemptCustomSessionData>()->FailedReason;
        if (failure.empty() && !isBonus(session))
            ++run.winsThatPay;
        ++reached[isBonus(session) ? "bonus level" : failure.empty() ? "win" : "end by " + failure];
    }));
}

void Ledger::CheckFrame(float seconds)
{
    BookEvents();
    if (game.Coins() != coins)
        Require(false, fmt::format("there are {} coins, not {}", coins, game.Coins()));
    Require(game.Lives() >= 0, "lives are never below 0");
    const bool hasPass = game.Inventory()->IsItemCurrentlyUnlimited("Life");
    if (std::exchange(run.hasPass, hasPass) != hasPass)
        ++run.changesOfPass;

    // What a frame changes may wait for the next one to be handed to the writer.
    now += seconds;
    lastSecond.push_back({now, coins, game.Progression()->MainLevelNumber()});
    while (lastSecond.size() > 2 && lastSecond[2].time < now - 1.0)
        lastSecond.pop_front();
}

void Ledger::CheckLevels() const
{
    const auto booked = [this](const std::string& key) { return run.booked.contains(key) ? run.booked.at(key) : 0; };
    const std::string books = fmt::format(" in {}", run.booked);
    Require(run.attempts == run.results + 1, "one attempt at a time");
    Require(booked("LevelCompleted Coin") == CoinsForAWin * run.winsThatPay, "each win pays once" + books);
    Require(booked("continue Coin") == -PriceOfAContinue * run.continues, "each continue is paid once" + books);
    Require(std::abs(run.attemptsForALife + booked("StartedLevel Life")) <= run.changesOfPass,
        fmt::format("each of {} attempts without a pass takes a life{}", run.attemptsForALife, books));
    Require(booked("CompletedLevel Life") <= run.winsThatPay, "only a win gives a life back" + books);
}

void Ledger::Close()
{
    BookEvents();
    events.reset();
    subscriptions.clear();
}

void Ledger::WriteOffKill()
{
    const int levelNumber = game.Progression()->MainLevelNumber();
    const auto isNow = [&](const Moment& past) {
        return past.coins == game.Coins() && past.levelNumber == levelNumber;
    };
    Require(std::ranges::any_of(lastSecond, isNow),
        fmt::format("a kill takes at most a second: {} coins at level {} have become {} at level {}", coins,
            lastSecond.back().levelNumber, game.Coins(), levelNumber));
    if (std::exchange(coins, game.Coins()) != coins)
        ++reached["kill that changed the coins"];
}

void Ledger::BookEvents()
{
    for (size_t place = 0; place < events->all.size(); ++place) {
        const std::string& name = events->all[place].Name;
        const auto value = [&](const char* parameter) { return events->Value(place, parameter).value_or(""); };
        if (name == "economyChange")
            transaction = {value("EconomyChangeId"), value("SourceCategory"), value("TransactionType") == "Exchange"};
        else if (name == "gameItemReceived")
            BookItem(value("GameItemId"), std::stoi(value("Amount")));
        else if (name == "gameItemUsed")
            BookItem(value("GameItemId"), -std::stoi(value("Amount")));
        else if (name == "shopPurchaseCompleted")
            BookPayment(value("TransactionId"));
        if (name == "shopPurchaseCompleted" && value("DeferredPurchase") == "True")
            ++reached["late payment"];
    }
    events->Clear();
    if (owedRefill)
        Require(false, fmt::format("the refill of \"{}\" comes in the frame in which it is paid", *owedRefill));
}

void Ledger::BookItem(const std::string& item, int amount)
{
    const std::string& source = transaction.source;
    run.booked[source + " " + item] += amount;
    if (amount > 0 && owedRefill == source) {
        owedRefill.reset();
        ++reached[item == "Life" ? "refill of lives" : "refill of boosters"];
    }
    if (item == "Completionist")
        ++reached[amount > 0 ? "medal" : "claim"];
    if (source == "CollectionEventReward")
        ++reached["event reward"];
    if (item != "Coin")
        return;

    coinsByTransaction[transaction.id] += amount;
    if (transaction.isPayment)
        return; // The store says what that is worth.
    coins += amount;
    if (amount >= 0) {
        Require(SourcesOfCoins.contains(source), fmt::format("\"{}\" gives no coins", source));
    } else if (source != "continue") {
        Require(!owedRefill && (amount == -PriceOfLives || amount == -PriceOfBoosters),
            fmt::format("\"{}\" takes no {} coins", source, -amount));
        owedRefill = source;
    }
}

void Ledger::BookPayment(const std::string& id)
{
    const std::map<std::string, Payment> known = PaymentsAtTheStore(service);
    Require(known.contains(id) && known.at(id).state != "waiting", "goods come only for money: " + id);
    Require(payments.insert(id).second, "a payment counts once: " + id);
    coins += CoinsOfProduct.at(known.at(id).product);
    lastSecond.clear();
    ++reached["payment"];
}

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
        collected[ParameterIn(line, "EconomyChangeId")] = line.find("gameItemUsed") == line.npos ? amount : -amount;
    }
    return collected;
}

} // namespace MonkeyPlay
