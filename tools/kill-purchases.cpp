// Buys in the real game, kills it with signal 9 again and again, and compares the player's goods with the store's
// ledger. The game is this program too: started with switches, it is the game with a player who never stops buying.

#include "analytics/events/IAnalytics.h"
#include "boot/Boot_DI.h"
#include "boot/FirstScene.h"
#include "boot/GameTypes.h"
#include "boot/Launch.h"
#include "boot/ThrowawayState.h"
#include "composition/DIContainer.h"
#include "economy/iap/GrantedTransactions.h"
#include "economy/iap/IAPPurchase.h"
#include "economy/inventory/InventoryGameItems.h"
#include "economy/inventory/PersistableState.h"
#include "economy/purchasing/IShop.h"
#include "engine/Application.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/ServiceProcess.h"
#include "engine/text/NumberText.h"
#include "fibers/FiberHelper.h"
#include "fibers/FiberPool.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/settings/SettingsProviderUtilities.h"
#include "services/settings/UserSettingsSystemBuilder.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <fmt/ranges.h>
#include <map>
#include <random>
#include <sstream>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using namespace KorvaneModules;

namespace {

using Goods = std::map<std::string, int32_t>;
using Seconds = std::chrono::duration<double>;

const std::vector<std::pair<std::string, Goods>> Packs = {
    {"CoinPack1", {{"Coin", 1000}}},
    {"CoinPack3", {{"Coin", 5000}}},
    {"SpecialPack2", {{"Coin", 4000}, {"Magnet", 2}, {"TimeFreeze", 2}}},
};
/// What the game prints as it hands a purchase to the store.
constexpr std::string_view Paying = "paying\n";
constexpr double SecondsAfterPayment = 0.055;

// The game's side.

template <class T> Ref<T> FindSystem()
{
    return Engine::Scene::FindAny<Boot_DI>()->Container()->InstanceLocator()->Get(typeid(T)).As<T>();
}

Fibers::Routine WaitForBoot()
{
    co_yield FiberHelper::WaitForFrames(2);
    bool isCompleted = false;
    const Subscription completed =
        FindSystem<ApplicationLifeCycle::IApplicationLifeCycleEvents>()->BootCompleted().Subscribe(
            [&isCompleted] { isCompleted = true; });
    while (!isCompleted)
        co_yield Fibers::NextFrame;
}

Fibers::Routine StayAMoment()
{
    co_yield WaitForBoot();
    co_yield FiberHelper::Wait(2.0f);
    Engine::Application::Quit();
}

Fibers::Routine KeepBuying()
{
    co_yield WaitForBoot();
    const Subscription logged =
        FindSystem<Analytics::Interfaces::IAnalytics>()->EventLogged().Subscribe([](const auto& event) {
            if (event.Name == "purchaseStarted") {
                fmt::print("{}", Paying);
                std::fflush(stdout);
            }
        });
    for (size_t turn = getpid();; ++turn) {
        const auto& [product, goods] = Packs[turn % Packs.size()];
        const auto purchase = MakeRef<IAPPurchasing::IAPPurchase>(product, GameItems::GameItemsPackage());
        for (const auto& [item, amount] : goods)
            purchase->Rewards.Items.push_back(InventoryItems::InventoryGameItems::AmountOf(item, amount));
        co_yield FindSystem<Purchasing::IShop>()->Purchase(purchase, Purchasing::Context{.AnalyticsTag = "Shop"},
            MakeRef<Purchasing::ResultBox<Purchasing::CompletedPurchaseResult>>());
        co_yield Fibers::NextFrame;
    }
}

template <Fibers::Routine (*Player)()> void StartWith()
{
    StartFirstScene();
    FiberCtrl::Pool().Run(Player());
}

// The killer's side.

class GameProcess {
public:
    /// `player` is "--buyer" or "--visitor".
    GameProcess(const char* player, const std::string& home, const std::string& service)
    {
        int ends[2];
        if (pipe(ends) != 0 || (process = fork()) < 0)
            throw std::runtime_error("The game can't be started");
        if (process == 0) {
            prctl(PR_SET_PDEATHSIG, SIGKILL); // It would buy for ever.
            dup2(ends[1], STDOUT_FILENO);
            execl("/proc/self/exe", "kill-purchases", player, "--offscreen", "--size", "108x234", "--store", "buy",
                "--home", home.c_str(), "--service", service.c_str(), nullptr);
            _exit(1);
        }
        close(ends[1]);
        output = fdopen(ends[0], "r");
    }
    GameProcess(const GameProcess&) = delete;
    ~GameProcess()
    {
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        std::fclose(output);
    }

    /// False when the game has ended instead.
    bool WaitForPayment()
    {
        for (char line[256]; std::fgets(line, sizeof line, output);) {
            if (line == Paying)
                return true;
        }
        return false;
    }

private:
    pid_t process = -1;
    std::FILE* output = nullptr;
};

struct Payment {
    std::string transaction;
    std::string state;
    std::string product;
};

std::vector<Payment> ReadLedger(const std::string& home)
{
    std::vector<Payment> ledger;
    std::istringstream lines(Engine::ServiceProcess::Command({"store", "--home", home}));
    for (Payment payment; lines >> payment.transaction >> payment.state >> payment.product;)
        ledger.push_back(payment);
    return ledger;
}

struct Saved {
    Goods goods;
    std::vector<std::string> transactions;
};

Saved ReadSaved(const std::string& home)
{
    Engine::Folders::SetPersistent(home);
    const ThrowawayState state(ThrowawayState::Content::CopyOfPlayers);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    const auto settings =
        UserSettings::UserSettingsSystemBuilder::BuildStore(UserSettings::SettingsProviderUtilities());
    Saved saved{.transactions = InAppPurchase::GrantedTransactions::Stored()};
    for (const char* const item : {"Coin", "Magnet", "TimeFreeze"})
        saved.goods[item] = settings->GetSettings<InventoryItems::PersistableState>()->items[item];
    return saved;
}

enum Moment { BeforePayment, BeforeWrite, BeforeConfirmation, Afterwards };

Moment MomentOfKill(const std::string& home, const std::vector<Payment>& ledger, size_t earlierPayments)
{
    if (ledger.size() == earlierPayments)
        return BeforePayment;
    if (ledger.back().state == "confirmed")
        return Afterwards;
    return std::ranges::count(ReadSaved(home).transactions, ledger.back().transaction) > 0 ? BeforeConfirmation
                                                                                           : BeforeWrite;
}

bool KillPurchases(const std::string& home, int kills, uint32_t seed)
{
    const Engine::ServiceProcess service(home);
    const auto visit = [&] { GameProcess("--visitor", home, service.Address()).WaitForPayment(); };
    const auto begin = std::chrono::steady_clock::now();
    visit();
    const Seconds lengthOfVisit = std::chrono::steady_clock::now() - begin;
    Goods expected = ReadSaved(home).goods;

    std::mt19937 random(seed);
    std::uniform_real_distribution<double> share;
    std::vector<Payment> ledger;
    int moments[4] = {};
    for (int turn = 0; turn < kills; ++turn) {
        {
            GameProcess game("--buyer", home, service.Address());
            const bool aimsAtPayment = turn % 2 == 0;
            if (aimsAtPayment && !game.WaitForPayment())
                throw std::runtime_error("The game has ended by itself");
            std::this_thread::sleep_for(share(random) * (aimsAtPayment ? Seconds(SecondsAfterPayment) : lengthOfVisit));
        }
        const size_t earlierPayments = std::exchange(ledger, ReadLedger(home)).size();
        ++moments[MomentOfKill(home, ledger, earlierPayments)];
    }
    visit();

    ledger = ReadLedger(home);
    for (const Payment& payment : ledger) {
        const auto isIt = [&](const auto& pack) { return payment.product.ends_with(pack.first); };
        for (const auto& [item, amount] : std::ranges::find_if(Packs, isIt)->second)
            expected[item] += amount;
    }
    const Goods goods = ReadSaved(home).goods;
    const auto unconfirmed = std::ssize(ledger) - std::ranges::count(ledger, "confirmed", &Payment::state);
    fmt::print("Kills: {} before payment, {} between payment and write, {} between write and confirmation, {} after\n",
        moments[BeforePayment], moments[BeforeWrite], moments[BeforeConfirmation], moments[Afterwards]);
    fmt::print("Payments: {}, unconfirmed: {}\nOwed: {}\nHeld: {}\n", ledger.size(), unconfirmed, expected, goods);
    return goods == expected && unconfirmed == 0;
}

} // namespace

int main(int argumentCount, char** arguments)
try {
    const std::string_view first = argumentCount > 1 ? arguments[1] : "";
    if (first == "--buyer" || first == "--visitor")
        return Launch(
            argumentCount - 1, arguments + 1, first == "--buyer" ? StartWith<KeepBuying> : StartWith<StayAMoment>);

    const std::optional<int32_t> kills = Engine::NumberText::ParseInt32(first);
    const std::optional<int64_t> seed = argumentCount > 2 ? Engine::NumberText::ParseInt64(arguments[2])
                                                          : std::optional<int64_t>(std::random_device()());
    std::string home = "/tmp/quarlow-kills-XXXXXX";
    if (!kills || !seed)
        throw std::invalid_argument("It goes like this: tools/kill-purchases KILLS [SEED]");
    if (!mkdtemp(home.data()))
        throw std::runtime_error("No folder can be made in /tmp");

    fmt::print("Seed: {}\n", *seed);
    std::fflush(stdout);
    RegisterGameTypes();
    if (!KillPurchases(home, *kills, static_cast<uint32_t>(*seed)))
        throw std::runtime_error("The goods aren't those of the ledger; the player's folder is " + home);
    Engine::Files::DeleteFolder(home);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
