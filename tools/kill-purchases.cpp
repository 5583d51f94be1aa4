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
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "engine/Application.h"
#include "engine/render/ScreenDrawing.h"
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
#include <array>
#include <atomic>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <fcntl.h>
#include <fmt/ranges.h>
#include <map>
#include <random>
#include <sstream>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using namespace KorvaneModules;

namespace {

using Goods = std::map<std::string, int32_t>;
using Seconds = std::chrono::duration<double>;

// Both sides rely on this table: the buyer takes its rewards from here, and the killer works out
// from it what the ledger owes. A new kind of item must also be added to the list in ReadSaved, or
// it would be owed but never found among the goods held.
const std::vector<std::pair<std::string, Goods>> Packs = {
    {"CoinPack1", {{"Coin", 1200}}},
    {"CoinPack3", {{"Coin", 5000}}},
    {"SpecialPack2", {{"Coin", 4000}, {"Magnet", 2}, {"TimeFreeze", 2}}},
};
/// What the game prints as it hands a purchase to the store.
constexpr std::string_view Paying = "paying\n";
/// The service takes the money within a few milliseconds of that.
constexpr double SecondsAfterPayment = 0.052;
// For one start of the game, not for the whole run.
constexpr unsigned LongestRunSeconds = 120;

// The game's side.

template <class T> Ref<T> FindSystem()
{
    return Engine::Scene::FindAny<Boot_DI>()->Container()->InstanceLocator()->Get(typeid(T)).As<T>();
}

// Lets two frames pass before it looks for a system, since FindSystem needs a Boot_DI in the scene
// that already has its container. The flag is declared before the subscription and so outlives it.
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

// The visitor's part: it starts, buys nothing, and quits two seconds after the boot. This is the
// run that must end with exit code 0.
Fibers::Routine StayAMoment()
{
    co_yield WaitForBoot();
    co_yield FiberHelper::Wait(2.0f);
    Engine::Application::Quit();
}

// The buyer's part. It has no way out of its loop, so the game goes on until it is killed.
Fibers::Routine KeepBuying()
{
    co_yield WaitForBoot();
    const Subscription logged =
        FindSystem<Analytics::Interfaces::IAnalytics>()->EventLogged().Subscribe([](const auto& event) {
            if (event.Name == "purchaseStarted") {
                fmt::print("{}", Paying);
                // Into a pipe the output is buffered in blocks; without the flush the killer would
                // hear of the payment much too late to aim at it.
                std::fflush(stdout);
            }
        });
    // Starting from the process id varies the first pack from one start to the next. Process 1000
    // begins with index 1, CoinPack3, then goes on to SpecialPack2 and CoinPack1.
    for (size_t turn = getpid();; ++turn) {
        const auto& [product, goods] = Packs[turn % Packs.size()];
        const auto purchase = MakeRef<IAPPurchasing::IAPPurchase>(product, GameItems::GameItemsPackage());
        for (const auto& [item, amount] : goods)
            purchase->Rewards.Items.push_back(InventoryItems::InventoryGameItems::AmountOf(item, amount));
        // Waits for the purchase to finish, so one buyer never has two under way.
        co_yield FindSystem<Purchasing::IShop>()->Purchase(purchase, Purchasing::Context{.AnalyticsTag = "Shop"},
            MakeRef<Purchasing::ResultBox<Purchasing::CompletedPurchaseResult>>());
        co_yield Fibers::NextFrame;
    }
}

// With the player as a template argument, each instance is a plain function without parameters,
// which main can hand to Launch.
template <Fibers::Routine (*Player)()> void StartWith()
{
    StartFirstScene();
    Engine::ScreenDrawing::SetOn(false);
    FiberCtrl::Pool().Run(Player());
}

// The killer's side.

/// A process that ends with this one. Gives 0 in the child.
pid_t Fork()
{
    const pid_t process = fork();
    if (process < 0)
        throw std::runtime_error("No process can be started");
    // The kernel kills the child when its parent ends. Killers hang on the main process and games
    // on their killer, so a run that is broken off takes them along.
    if (process == 0)
        prctl(PR_SET_PDEATHSIG, SIGKILL);
    return process;
}

// Blocks until the process has ended, and starts over when a signal interrupts the wait. The
// result is the raw status of waitpid: 0 means an exit with code 0, anything else is for the W
// macros.
int StatusAtEndOf(pid_t process)
{
    int status = 0;
    TEMP_FAILURE_RETRY(waitpid(process, &status, 0));
    return status;
}

class GameProcess {
public:
    /// `player` is "--buyer" or "--visitor".
    GameProcess(const char* player, const std::string& home, const std::string& service)
    {
        int ends[2];
        // Both ends close by themselves when the game is executed. The copy that dup2 makes
        // doesn't inherit that flag, so the game keeps just its standard output.
        if (pipe2(ends, O_CLOEXEC) != 0)
            throw std::runtime_error("The game can't be listened to");
        process = Fork();
        if (process == 0) {
            // The alarm outlasts execl. A game that hangs is ended by SIGALRM after 120 seconds,
            // which Kill and WaitForEnd both tell from a proper end.
            alarm(LongestRunSeconds);
            dup2(ends[1], STDOUT_FILENO);
            const int log = open((home + ".log").c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
            if (log >= 0)
                dup2(log, STDERR_FILENO);
            setenv("LP_NUM_THREADS", "0", 1); // Without a graphics card each game would draw on all cores.
            // Starts this same program again, now as the game; `player` becomes its first
            // argument, by which main chooses the side.
            execl("/proc/self/exe", "kill-purchases", player, "--offscreen", "--size", "108x234", "--store", "buy",
                "--home", home.c_str(), "--service", service.c_str(), nullptr);
            // Reached only when execl fails. A plain exit would also flush the output that was
            // copied from the parent.
            _exit(1);
        }
        // As long as this process held the writing end too, fgets would never see the end of the
        // output, even with the game dead.
        close(ends[1]);
        output = fdopen(ends[0], "r");
    }
    GameProcess(const GameProcess&) = delete;
    // Closes the pipe and nothing more: Kill or WaitForEnd must have collected the process before.
    ~GameProcess() { std::fclose(output); }

    /// Or for the end of the game.
    void WaitForPayment()
    {
        // fgets leaves the line break in, which is why Paying has one as well. Other output of the
        // game is skipped.
        for (char line[256]; std::fgets(line, sizeof line, output) && line != Paying;) { }
    }

    void WaitForEnd()
    {
        // A visitor pays for nothing, so this reads on to the end of the output, and the game
        // can't get stuck on a full pipe.
        WaitForPayment();
        if (StatusAtEndOf(process) != 0)
            throw std::runtime_error("A quiet start has failed");
    }

    void Kill()
    {
        // Until its status is collected the process id can't be given to another process, so the
        // signal can't hit a stranger even if the game has already ended.
        kill(process, SIGKILL);
        if (const int status = StatusAtEndOf(process); !WIFSIGNALED(status) || WTERMSIG(status) != SIGKILL)
            throw std::runtime_error("The game has ended by itself, or hung");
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

// Asks the service's command line for the ledger, where each payment is three words parted by
// white space. Reading stops at the first entry that isn't complete.
std::vector<Payment> ReadLedger(const std::string& home)
{
    std::vector<Payment> ledger;
    std::istringstream lines(Engine::ServiceProcess::Command({"store", "--home", home}));
    for (Payment payment; lines >> payment.transaction >> payment.state >> payment.product;)
        ledger.push_back(payment);
    return ledger;
}

struct Saved {
    /// Also how often the shop has counted each pack.
    Goods goods;
    std::vector<std::string> transactions;
};

// Loads the saved state inside this process, from a throwaway copy. The folder is set first
// because the copy is taken from there.
Saved ReadSaved(const std::string& home)
{
    Engine::Folders::SetPersistent(home);
    const ThrowawayState state(ThrowawayState::Content::CopyOfPlayers);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    const auto settings =
        UserSettings::UserSettingsSystemBuilder::BuildStore(UserSettings::SettingsProviderUtilities());
    Saved saved{.transactions = InAppPurchase::GrantedTransactions::Stored()};
    // An item or pack that was never saved counts as 0, so the result always has the same six keys
    // and can be compared as a whole.
    for (const char* const item : {"Coin", "Magnet", "TimeFreeze"})
        saved.goods[item] = settings->GetSettings<InventoryItems::PersistableState>()->items[item];
    for (const auto& [pack, goods] : Packs)
        saved.goods[pack] = settings->GetSettings<Shop::ShopEntryPurchaseTrackingData>()->PurchaseCounts[pack];
    return saved;
}

// In the order in which a purchase passes through them; MomentCount only gives the array its size.
enum Moment { BeforePayment, BeforeWrite, BeforeConfirmation, Afterwards, MomentCount };
using KillsByMoment = std::array<std::atomic<int>, MomentCount>;

// Judges by the last payment alone, and must run before the next start, which may finish what the
// kill left open. With 5 payments earlier and 6 now, the sixth unconfirmed but among the saved
// transactions, the kill fell between write and confirmation.
Moment MomentOfKill(const std::string& home, const std::vector<Payment>& ledger, size_t earlierPayments)
{
    if (ledger.size() == earlierPayments)
        return BeforePayment;
    if (ledger.back().state == "confirmed")
        return Afterwards;
    return std::ranges::count(ReadSaved(home).transactions, ledger.back().transaction) > 0 ? BeforeConfirmation
                                                                                           : BeforeWrite;
}

/// Throws when in the end the goods aren't those of the ledger.
void KillOnePlayer(const std::string& home, int kills, uint32_t seed, KillsByMoment& moments)
{
    Engine::Files::CreateFolder(home);
    const Engine::ServiceProcess service(home);
    const auto visit = [&] { GameProcess("--visitor", home, service.Address()).WaitForEnd(); };
    const auto begin = std::chrono::steady_clock::now();
    // The first visit creates the player's state and shows how long a start takes. What the player
    // holds after it is the base to which the ledger's goods are added.
    visit();
    const Seconds lengthOfVisit = std::chrono::steady_clock::now() - begin;
    Goods owed = ReadSaved(home).goods;

    std::mt19937 random(seed);
    std::uniform_real_distribution<double> share;
    std::vector<Payment> ledger;
    for (int turn = 0; turn < kills; ++turn) {
        GameProcess game("--buyer", home, service.Address());
        // Every second kill waits for a payment; the others may fall anywhere in a start, boot
        // included. Seeds rise by one from player to player, so neighbours take turns the other
        // way round.
        const bool aimsAtPayment = (turn + seed) % 2 == 0;
        if (aimsAtPayment)
            game.WaitForPayment();
        // `share` lies between 0 and 1. At 0.5 the kill comes 26 milliseconds after the payment,
        // or half a visit after the start.
        std::this_thread::sleep_for(share(random) * (aimsAtPayment ? Seconds(SecondsAfterPayment) : lengthOfVisit));
        game.Kill();
        // exchange stores the new ledger and hands back the old one, whose size is the number of
        // payments before this turn.
        const size_t earlierPayments = std::exchange(ledger, ReadLedger(home)).size();
        ++moments[MomentOfKill(home, ledger, earlierPayments)];
    }
    // One start that nobody kills, in which the game can settle what the last kill interrupted.
    // The check below allows no unconfirmed payment.
    visit();

    ledger = ReadLedger(home);
    for (const Payment& payment : ledger) {
        // The ledger may put something in front of a pack's name, so only the end is compared.
        // Each product must match an entry of Packs.
        const auto isIt = [&](const auto& pack) { return payment.product.ends_with(pack.first); };
        const auto& [pack, goods] = *std::ranges::find_if(Packs, isIt);
        // A payment for SpecialPack2 adds 1 to the count of that pack, 4000 to Coin and 2 each to
        // Magnet and TimeFreeze.
        ++owed[pack];
        for (const auto& [item, amount] : goods)
            owed[item] += amount;
    }
    const Goods held = ReadSaved(home).goods;
    const auto unconfirmed = std::ssize(ledger) - std::ranges::count(ledger, "confirmed", &Payment::state);
    fmt::print("{} kills, {} payments, {} unconfirmed\n    owed: {}\n    held: {}\n", kills, ledger.size(), unconfirmed,
        owed, held);
    // Goods handed out twice fail here just as lost ones do.
    if (held != owed || unconfirmed > 0)
        throw std::runtime_error("The goods aren't those of the ledger");
}

/// In a process of its own, since the engine knows one player's folder at a time.
pid_t StartKiller(const std::string& home, int kills, uint32_t seed, KillsByMoment& moments)
{
    // Text still in the buffer would be copied by the fork and printed a second time by the child.
    std::fflush(stdout);
    if (const pid_t process = Fork())
        return process;
    int exitCode = 0;
    try {
        KillOnePlayer(home, kills, seed, moments);
    } catch (const std::exception& error) {
        fmt::print("{}: {}\n", home, error.what());
        exitCode = 1;
    }
    std::fflush(stdout);
    _exit(exitCode);
}

void KillPurchases(const std::string& folder, int kills, uint32_t seed)
{
    // Shared memory, since the killers are processes: in ordinary memory each would count in a
    // copy that this one never sees.
    void* const shared =
        mmap(nullptr, sizeof(KillsByMoment), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED)
        throw std::bad_alloc();
    KillsByMoment& moments = *new (shared) KillsByMoment();

    // No more of them than cores: with long frames no kill that aims at a payment comes after its write.
    const int players = std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, kills);
    std::vector<pid_t> killers;
    // The division spreads the remainder over the last players. 10 kills for 4 players become 2,
    // 2, 3 and 3.
    for (int player = 0; player < players; ++player)
        killers.push_back(
            StartKiller(fmt::format("{}/{}", folder, player), (kills + player) / players, seed + player, moments));
    // Goes through all the killers even after a failure, so none is still running when the folder
    // is deleted or the counts are read.
    const auto failures = std::ranges::count_if(killers, [](pid_t killer) { return StatusAtEndOf(killer) != 0; });

    fmt::print("Kills: {} before payment, {} between payment and write, {} between write and confirmation, {} after\n",
        moments[BeforePayment].load(), moments[BeforeWrite].load(), moments[BeforeConfirmation].load(),
        moments[Afterwards].load());
    std::fflush(stdout);
    if (failures > 0)
        throw std::runtime_error(
            fmt::format("{} of {} players have failed; their folders and logs are in {}", failures, players, folder));
    Engine::Files::DeleteFolder(folder);
    if (std::ranges::any_of(moments, [](const auto& count) { return count == 0; }))
        throw std::runtime_error("One of the moments was never hit: this run proves too little");
}

} // namespace

// Takes one of two parts. With a player's switch in front it becomes the game, and Launch gets the
// arguments from that switch on, which then stands in the place of the program's name. Otherwise
// it is the killer and expects a number of kills.
int main(int argumentCount, char** arguments)
try {
    const std::string_view first = argumentCount > 1 ? arguments[1] : "";
    if (first == "--buyer" || first == "--visitor")
        return Launch(
            argumentCount - 1, arguments + 1, first == "--buyer" ? StartWith<KeepBuying> : StartWith<StayAMoment>);

    const std::optional<int32_t> kills = Engine::NumberText::ParseInt32(first);
    const std::optional<int64_t> seed = argumentCount > 2 ? Engine::NumberText::ParseInt64(arguments[2])
                                                          : std::optional<int64_t>(std::random_device()());
    std::string folder = "/tmp/quarlow-kills-XXXXXX";
    // Checked before mkdtemp, so a wrong call leaves no folder behind. mkdtemp then writes the
    // real name over the X's in `folder`.
    if (!kills || *kills < 1 || !seed)
        throw std::invalid_argument("It goes like this: tools/kill-purchases KILLS [SEED]");
    if (!mkdtemp(folder.data()))
        throw std::runtime_error("No folder can be made in /tmp");

    // Printed first, so that even a failed run can be repeated with the same choices. Only the
    // lower 32 bits are used: 4294967297 acts as 1.
    fmt::print("Seed: {}\n", *seed);
    RegisterGameTypes();
    KillPurchases(folder, *kills, static_cast<uint32_t>(*seed));
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
