#pragma once

#include "tests/boot/monkey/Rules.h"
#include "tests/support/LoggedEvents.h"

#include <deque>
#include <optional>
#include <set>
#include <vector>

class BootedGame;
class TestService;

namespace MonkeyPlay {

/// Keeps the books of one player over all runs of the game. The coins have to be what the logged events and the store's
/// payments add up to, less what kills have taken; and the events have to follow the rules of the levels.
class Ledger {
public:
    Ledger(BootedGame& game, const TestService& service, Tally& reached);

    /// After the first frame of each run.
    void Listen();
    /// After each frame, with the seconds that it took.
    void CheckFrame(float seconds);
    /// While a level is played.
    void CheckLevels() const;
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
    };
    /// What happened in the levels of this run.
    struct Run {
        int attempts = 0;
        int results = 0;
        int attemptsForALife = 0;
        /// A pass may begin or end while a level is built, before its life is taken.
        int changesOfPass = 0;
        bool hasPass = false;
        int winsThatPay = 0;
        int continues = 0;
        /// The sum for each source and item, as "continue Coin".
        std::map<std::string, int> booked;
    };

    void ListenToLevels();
    void BookEvents();
    void BookItem(const std::string& item, int amount);
    void BookPayment(const std::string& id);
    std::map<std::string, int> CoinsAtTheCollector() const;

    BootedGame& game;
    const TestService& service;
    Tally& reached;

    int coins = 0;
    std::map<std::string, int> coinsByTransaction;
    std::set<std::string> payments;
    Transaction transaction;
    /// The source of a refill that is paid for and not yet delivered.
    std::optional<std::string> owedRefill;
    Run run;

    double now = 0.0;
    /// What a kill may go back to, the oldest first.
    std::deque<Moment> lastSecond;

    std::optional<LoggedEvents> events;
    std::vector<Engine::Subscription> subscriptions;
};

} // namespace MonkeyPlay
