#pragma once

#include "tests/boot/monkey/Rules.h"
#include "tests/support/LoggedEvents.h"

#include <deque>
#include <optional>
#include <set>

class BootedGame;
class TestService;
namespace Client {
class ICompletionist;
}
namespace KorvaneModules::InventoryItems {
class IInventory;
}

namespace MonkeyPlay {

class Career;
class Presses;

/// Keeps the books of one player over all runs of the game. The coins have to be what the logged events and the store's
/// payments add up to, less what kills have taken; and whatever is paid for was asked for, was missing, and comes
/// whole.
class Ledger {
public:
    Ledger(BootedGame& game, const TestService& service, Presses& presses, Career& career, Tally& reached);

    /// After the first frame of each run.
    void Listen();
    /// After each frame, with the seconds that it took.
    void CheckFrame(float seconds);
    /// Between two runs: books the last frame of the one that has ended.
    void Close();
    /// After the first frame that follows a kill, which may have taken the last second, but no payment.
    void WriteOffKill();

    /// What store and collector still miss or have too much of; empty when they agree with the books.
    std::string Disagreement() const;

private:
    struct Moment {
        double time;
        int coins;
        int levelNumber;
    };
    /// Of the transaction whose items are being logged.
    struct Transaction {
        std::string id;
        std::string source;
        bool isPayment = false;
        bool isFree = false;
    };
    /// What medals buy.
    struct Prize {
        int medals = 0;
        std::string item;
        int amount = 0;

        bool operator==(const Prize&) const = default;
    };
    /// Of something that is used up.
    struct Stock {
        bool hasSome = false;
        bool hasPass = false;
    };

    void BookEvents();
    void BookItem(const std::string& item, int amount);
    void BookCoins(int amount);
    void BookPayment(const std::string& id);
    /// The player has pressed "Buy" for it, and hasn't left the view since.
    void CheckWish(const std::string& view, const std::string& source);
    void BookRefill(const std::string& item, int amount);
    void BookClaim(int medals);
    void BookGift();
    Stock StockOf(const std::string& item) const;
    std::optional<Prize> NextPrize() const;
    std::map<std::string, int> CoinsAtTheCollector() const;

    BootedGame& game;
    const TestService& service;
    Presses& presses;
    Career& career;
    Tally& reached;

    int coins = 0;
    std::map<std::string, int> coinsByTransaction;
    std::set<std::string> payments;
    Transaction transaction;
    /// The source of a refill that is paid for and not yet delivered.
    std::optional<std::string> owedRefill;
    /// At the beginning of this frame.
    std::map<std::string, Stock> stocks;
    /// The next one on the track.
    std::optional<Prize> nextPrize;
    Prize receivedPrize;
    /// When the offer that is free, once, was taken.
    std::optional<double> takenGift;

    double now = 0.0;
    /// What a kill may go back to, the oldest first.
    std::deque<Moment> lastSecond;

    Engine::WeakRef<KorvaneModules::InventoryItems::IInventory> inventory;
    Engine::WeakRef<Client::ICompletionist> completionist;
    std::optional<LoggedEvents> events;
};

} // namespace MonkeyPlay
