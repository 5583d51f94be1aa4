/*
 * Follows events from the log call through pool files on disk to a collector, and checks what
 * survives when the disk or the network fails. The first tests look mostly at the files, where an
 * event is its text and a comma, and where a torn end has to be cut off. The later ones add a
 * TestService that can be ordered to fail, and run the host until nothing is stored any more. They
 * compare what is still stored with what the service has logged, so that an event is neither lost
 * nor delivered twice.
 */
#include "analytics/transport/TextHashCode.h"
#include "analytics/transport/internal/EventCountStores.h"
#include "analytics/transport/internal/EventsStore.h"
#include "analytics/transport/internal/Sender.h"
#include "tests/analytics/AnalyticsFixture.h"
#include "tests/support/TestService.h"

#include <csignal>
#include <filesystem>
#include <fmt/format.h>
#include <linux/capability.h>
#include <sys/resource.h>
#include <sys/syscall.h>
#include <unistd.h>

using namespace KorvaneModules::Analytics;
using Engine::Files;
using EventStorage::EventsStore;
using testing::AllOf;
using testing::Each;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

/// This thread keeps to the permissions of files meanwhile, even when the tests run as root.
class WithoutPrivileges {
public:
    WithoutPrivileges() { SetPrivileged(false); }
    // A copy would give the rights back when it dies, while the first object still counts on their
    // absence.
    WithoutPrivileges(const WithoutPrivileges&) = delete;
    ~WithoutPrivileges() { SetPrivileged(true); }

private:
    // Changes the effective rights of the calling thread alone (the 0 in the header), so an object
    // must die on the thread that made it. The permitted set is written back as it was read, which
    // is what lets the rights be raised again. AnyFile is made of bits 1 and 2, so 6 is masked
    // out; with true, the effective set becomes everything permitted. A user without permitted
    // rights sees no change.
    static void SetPrivileged(bool isPrivileged)
    {
        constexpr uint32_t AnyFile = 1u << CAP_DAC_OVERRIDE | 1u << CAP_DAC_READ_SEARCH;
        __user_cap_header_struct thisThread = {_LINUX_CAPABILITY_VERSION_3, 0};
        __user_cap_data_struct rights[_LINUX_CAPABILITY_U32S_3] = {};
        syscall(SYS_capget, &thisThread, rights);
        rights[0].effective = rights[0].permitted & ~(isPrivileged ? 0u : AnyFile);
        syscall(SYS_capset, &thisThread, rights);
    }
};

/// Nothing in the folder can be written or deleted meanwhile.
class ReadOnlyFolder {
public:
    explicit ReadOnlyFolder(std::string path)
        : path(std::move(path))
    {
        SetWritable(false);
    }
    ~ReadOnlyFolder() { SetWritable(true); }

private:
    // Touches the owner's write bit and leaves the others alone. Files need it for being appended
    // to, the folder for creating and deleting entries, so both have to change.
    void SetWritable(bool isWritable) const
    {
        using namespace std::filesystem;
        const perm_options change = isWritable ? perm_options::add : perm_options::remove;
        for (const std::string& file : Files::List(path))
            permissions(file, perms::owner_write, change);
        permissions(path, perms::owner_write, change);
    }

    const std::string path;
    // As a member, this drops the rights before the constructor's body runs and returns them after
    // the destructor's body. Root would otherwise write despite the missing bits.
    const WithoutPrivileges privileges;
};

using EventStore = AnalyticsFixture;

TEST_F(EventStore, APoolCutAtAnyByteLosesItsTornEventAndNoOther)
{
    // The strings hold braces, commas, an escaped quote and an escaped backslash, so a search that
    // does not know where strings end would split these events wrongly.
    const std::string first = R"({"a":"},{\"","b":1})";
    const std::string pool = first + R"(,{"c":"x\\","d":"},"},)";
    for (size_t length = 0; length < pool.size(); ++length) {
        // An event counts once its comma is there: `first` has 19 characters, so a cut at 19 still
        // gives [] and one at 20 gives the event. The loop stops one short of the whole pool, so
        // the second event never gets its comma.
        const bool hasFirst = length > first.size();
        EXPECT_EQ(EventsStore::ConvertToJsonList(pool.substr(0, length)), hasFirst ? "[" + first + "]" : "[]")
            << length;

        Files::DeleteFolder(Folder("cut"));
        Files::CreateFolder(Folder("cut"));
        Files::AppendText(Folder("cut/1.rawevents"), pool.substr(0, length));
        // A new store has to drop the torn tail before it appends, or {} would be glued to half an
        // event.
        EventsStore("KorvaneAnalytics/cut", 5).AddEvent("{}");
        EXPECT_EQ(Stored("cut"), hasFirst ? first + ",{}," : "{},") << length;
    }
}

TEST_F(EventStore, AnAppendThatFailsHalfWayIsCutBack)
{
    EventsStore store("KorvaneAnalytics/short", 5);
    store.AddEvent(R"({"a":1})");

    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    // The first event and its comma take 8 bytes, and 7 more end behind {"b":2, inside the second.
    // A look at the last character alone would take that for a whole event. The hard limit stays,
    // so that the soft one can be raised again.
    const rlimit untilBehindTheComma = {15, usual.rlim_max};
    // By default this signal ends the process; when it is ignored, the write fails with an error
    // instead.
    const auto usualHandler = std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &untilBehindTheComma);
    EXPECT_THROW(store.AddEvent(R"({"b":2,"c":3})"), Engine::FileError);
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, usualHandler);

    store.AddEvent(R"({"d":4})");
    EXPECT_EQ(Stored("short"), R"({"a":1},{"d":4},)");
}

TEST_F(EventStore, PoolsOfOneTickHaveTheirOwnFilesAndTheOldestGivesWay)
{
    // The comma that the store adds is counted in: 16000 means 15997 letters, two braces and the
    // comma. Less than 3 bytes would wrap around.
    const auto eventOf = [](size_t bytes, char letter) { return "{" + std::string(bytes - 3, letter) + "}"; };
    EventsStore store("KorvaneAnalytics/few", 2);
    store.AddEvent(eventOf(16000, 'a'));
    store.AddEvent("{b}");
    EXPECT_THAT(Files::List(Folder("few")), SizeIs(1));
    store.AddEvent("{c}");
    const auto oldest = store.LockNextReadableEventsPool();
    EXPECT_FALSE(oldest->IsEmpty());
    store.LockNextReadableEventsPool();
    // The clock goes back before {d} is added, yet {d} must still be listed behind {c}.
    SkipSeconds(-100);
    store.AddEvent("{d}");
    store.RemovePool(oldest);
    EXPECT_EQ(Stored("few"), "{c},{d},");
}

TEST_F(EventStore, AnEventThatCannotBeStoredIsDroppedWithOneLine)
{
    Start();
    Files::SimulateFullDisk(true);
    Log("lost");
    Log("lost");
    Files::SimulateFullDisk(false);
    Log("kept");
    EXPECT_THAT(Stored(), AllOf(HasSubstr("kept"), testing::Not(HasSubstr("lost"))));
    // Both lost events share this warning. The count runs on, so the 2 at the end of the test
    // means one more.
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 1u);

    Files::DeleteFolder(Folder(""));
    Log("after another attempt");
    host.Run(0.5f);
    EXPECT_THAT(Stored(), HasSubstr("after another attempt"));

    Files::DeleteFolder(Folder(""));
    Files::CreateEmpty(host.Home() + "/KorvaneAnalytics"); // No folder can be made there, not even by root.
    Start();
    host.Run(0.5f);
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 2u);
}

TEST_F(EventStore, APoolThatCannotBeReadKeepsNoOtherFromBeingUsed)
{
    Start();
    Log("before");
    const std::string unreadable = Folder() + "/200000000000000000.rawevents"; // The last is looked into at the start.
    const std::string gone = Folder() + "/gone.rawevents";
    Files::AppendText(unreadable, "{},");
    std::filesystem::permissions(unreadable, std::filesystem::perms::none);
    // A link to nothing is listed like a file but cannot be opened.
    std::filesystem::create_symlink("nowhere", gone);
    {
        const WithoutPrivileges privileges;
        Start();
        Log("after");
        host.Run(0.5f);
    }
    Files::Delete(unreadable);
    Files::Delete(gone);
    EXPECT_THAT(Stored(), testing::ContainsRegex("before.*after"));
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 1u);
}

TEST_F(EventStore, DevicesAreSampledByTheHashOfTheirIdAndCountsKeptForThirtyDays)
{
    EXPECT_EQ(TextHashCode(""), 371857150);
    EXPECT_EQ(TextHashCode("ab"), 1093630535);
    // The hash ends at the first zero character, so the c behind it does not matter.
    EXPECT_EQ(TextHashCode(std::string_view("ab\0c", 4)), TextHashCode("ab"));
    // A device is chosen when its hash is a multiple of the modulo, even a negative one: -20 is
    // one of 10, while 21 leaves 1. Modulo 0 chooses nobody and must not reach a division.
    EXPECT_TRUE(ShouldSendToStaging(10, -20));
    EXPECT_FALSE(ShouldSendToStaging(10, 21));
    EXPECT_FALSE(ShouldSendToStaging(0, 0));
    // These are neighbouring days, so they pin the limit exactly and depend on the clock of the
    // fixture.
    EXPECT_FALSE(EventVerification::CacheControl::IsExpired("2025-12-02"));
    EXPECT_TRUE(EventVerification::CacheControl::IsExpired("2025-12-01"));
}

struct EventDelivery : AnalyticsFixture {
    void Deliver()
    {
        // A failed assertion leaves only this method; the test that called it goes on.
        ASSERT_TRUE(host.RunUntil([this] { return Stored().empty(); }, 20.0f));
        host.Run(0.2f);
    }
    void OrderAll(const std::string& order) const
    {
        // A failed pool goes to the other collector, so a fault lasts only when both are ordered
        // to have it.
        service.Order("/collect " + order);
        service.Order("/eu " + order);
    }

    TestService service;
};

TEST_F(EventDelivery, EventsWaitForTheInstallIdAndOutlastAKill)
{
    installId->Delete();
    Start();
    host.Run(0.5f);
    EXPECT_THAT(
        service.Log(), ElementsAre(AllOf(HasSubstr("gameStartedUnregisteredDevice"), EndsWith("under UNKNOWN -> 0"))));
    Log("last words");
    Kill();

    Start();
    host.Run(0.5f);
    installId->Set("mine");
    Deliver();
    std::vector<std::string> lines = service.Log("-> 0");
    // The second start also runs without an id for a while, so lines under UNKNOWN may come from
    // either run.
    std::erase_if(lines, [](const std::string& line) { return line.ends_with("under UNKNOWN -> 0"); });
    ASSERT_GT(lines.size(), 5u);
    // The first four belong to the killed run's start and the fifth is its last event, so the
    // stored events come before those of the second run.
    EXPECT_THAT(std::vector(lines.begin(), lines.begin() + 5),
        ElementsAre(HasSubstr(" DeviceGlobalState "), HasSubstr(" PlayerGlobalState "), HasSubstr(" newPlayer "),
            HasSubstr(" gameStarted "), HasSubstr(R"(errorName="last words")")));
    EXPECT_THAT(service.Log(Service::LastUserId()), IsEmpty()) << "The device's id is a secret";
}

TEST_F(EventDelivery, AFailedPoolStaysAndGoesToTheOtherCollector)
{
    Start();
    Deliver();
    // back() needs a line in the log, which the Deliver() above provides.
    const auto isEu = [this] { return service.Log().back().find("/eu/") != std::string::npos; };
    for (const std::string order : {"code -1000", "status 500", "rubbish", "mute"}) {
        SCOPED_TRACE(order);
        OrderAll(order);
        Log(order);
        host.Run(0.5f);
        // A mute collector never answers, so the time has to jump far enough for the request to be
        // given up.
        host.Step(order == "mute" ? 60.0f : 0.1f);
        host.Run(0.1f);
        EXPECT_THAT(Stored(), HasSubstr(order));
        const bool wasEu = isEu();

        OrderAll("normal");
        Log();
        Deliver();
        EXPECT_THAT(service.Log("errorName=\"" + order), SizeIs(1));
        EXPECT_NE(isEu(), wasEu);
    }
}

TEST_F(EventDelivery, ARefusedPoolWaitsForTheNextStartAndLaterOnesGo)
{
    Start();
    Deliver();
    OrderAll("code 5");
    Log("refused");
    host.Run(0.5f);
    OrderAll("normal");
    Log("later");
    host.Run(0.5f);
    // Unlike the code -1000 in the test above, code 5 keeps the pool from being sent again in this
    // run. It does not hold up the pools behind it.
    EXPECT_THAT(service.Log("errorName"), ElementsAre(HasSubstr("later")));
    Start();
    Deliver();
    EXPECT_THAT(service.Log("errorName"), ElementsAre(HasSubstr("later"), HasSubstr("refused")));
}

TEST_F(EventDelivery, ACollectorWithAnotherKeyRefusesThePool)
{
    service.Kill();
    const TestService other({{"ANALYTICS_UPLOAD_KEY", "other"}, {"ANALYTICS_SECRET_ID", "example"}});
    Start();
    host.Run(0.5f);
    EXPECT_THAT(other.Log(), ElementsAre(EndsWith("wrong signature -> 1")));
    EXPECT_THAT(Stored(), HasSubstr("gameStarted"));
}

TEST_F(EventDelivery, StagingGetsTheSameEventsAndTheCountsEqualThem)
{
    // Every hash is a multiple of 1, so this device is sampled whatever its id.
    configuration.SendToStagingModulo = 1;
    configuration.DisableEventCountLogging = false;
    // One failed request must not lose its counts, or the sum below would fall short.
    service.Order("/staging/count code -1000 --times 1");
    Start();
    host.Run(0.5f);
    for (int count = 0; count < 7; ++count)
        Log();
    Deliver();

    size_t counted = 0;
    for (const std::string& line : service.Log(" count="))
        counted += std::stoul(line.substr(line.find(" count=") + 7));
    // Four events of the start and seven logged ones make 11. The filter "/collect" matches
    // "/staging/collect" too, hence 22 for both.
    EXPECT_THAT(service.Log("/staging/collect"), SizeIs(11));
    EXPECT_THAT(service.Log("/collect"), AllOf(SizeIs(22), Each(EndsWith("-> 0"))));
    EXPECT_EQ(counted, 22u);
}

TEST_F(EventDelivery, ABacklogOfSeveralPoolsArrivesInOrderWhenTheCollectorIsBack)
{
    constexpr size_t Count = 40;
    OrderAll("status 500");
    Start();
    for (size_t number = 0; number < Count; ++number) {
        Log(fmt::format("No. {} {}", number, std::string(1000, 'x')));
        host.Run(0.1f);
    }
    ASSERT_GE(Files::List(Folder()).size(), 3u);

    OrderAll("normal");
    Log("back");
    Deliver();
    const std::vector<std::string> lines = service.Log("No. ");
    ASSERT_THAT(lines, SizeIs(Count));
    // The space behind the number keeps "No. 1" from matching "No. 10".
    for (size_t number = 0; number < Count; ++number)
        EXPECT_THAT(lines[number], HasSubstr(fmt::format("No. {} ", number)));
}

TEST_F(EventDelivery, APoolInAReadOnlyFolderIsDeliveredOnceInARun)
{
    Start();
    const ReadOnlyFolder readOnly(Folder());
    for (int count = 0; count < 3; ++count) {
        Log("dropped");
        host.Run(1.0f);
    }

    // The file of the delivered pool cannot be deleted here, so the run itself has to remember
    // that it was sent.
    EXPECT_THAT(service.Log(" gameStarted "), SizeIs(1));
    EXPECT_THAT(service.Log("dropped"), IsEmpty());
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 1u);
}

TEST_F(EventDelivery, ATextThatIsNoUtf8DoesNotSpoilItsPool)
{
    Start();
    // C3 opens a character of two bytes, but a space follows, so one replacement character stands
    // for it.
    Log("cut \xC3 off, gr\u00FC\u00DF");
    // These bytes encode D83D, half of a surrogate pair, which UTF-8 forbids. How many replacement
    // characters appear is left open.
    Log("half \xED\xA0\xBD a pair");
    Deliver();
    EXPECT_THAT(service.Log("errorName"),
        ElementsAre(HasSubstr("cut \uFFFD off, gr\u00FC\u00DF"), AllOf(HasSubstr("half "), HasSubstr(" a pair"))));
}

TEST_F(EventDelivery, CountsGoOnAfterAMinuteOfSilence)
{
    configuration.DisableEventCountLogging = false;
    service.Order("/count mute");
    service.Order("/eu/count mute");
    Start();
    host.Run(0.5f);
    service.Order("/count normal");
    service.Order("/eu/count normal");
    // Lets the unanswered count requests run out; the new orders alone do not answer them.
    host.Step(60.0f);
    host.Run(0.1f);
    EXPECT_THAT(service.Log(" count="), IsEmpty());

    Log();
    Deliver();
    EXPECT_THAT(service.Log("clientError count=1"), SizeIs(1));
}

} // namespace
