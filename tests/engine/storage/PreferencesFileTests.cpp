/*
 * Checks that saved preferences survive damage and sudden death. `PreferencesText` turns a state
 * into text and refuses a damaged one, from which it can still salvage whole entries.
 * `PreferencesFile` keeps that text in two copies; a start reads both, takes what is best and
 * leaves them equal. The tests lay out a folder, run a start and compare values, files and log
 * lines; the last one kills a traced child process at one system call after the other.
 */
#include "engine/storage/internal/PreferencesFile.h"

#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/testing/LogWatch.h"

#include <csignal>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <map>
#include <sys/ptrace.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Engine;
using testing::HasSubstr;

namespace {

using Values = std::map<std::string, PreferenceValue>;
using Home = std::map<std::string, std::string>; // contents by the file's name

const std::string First(Preferences::FileName);
const std::string Second(Preferences::CopyName);
// A whole number, a text and a fraction. The tab in the name has to be escaped, since tabs
// separate the fields, as `EarlierForm` shows.
const Values Saved = {{"coins", 1250}, {"name", "Ada\tL."}, {"volume", 0.5f}};
const std::string EarlierForm = "preferences 1\nint\tcoins\t1250\ntext\tname\tAda\\tL.\nfloat\tvolume\t0.5\nend\t3\n";

// An ordered map compares by content whatever the order in the file, and `std::ranges::includes`
// needs sorted ranges.
Values Sorted(const PreferenceValues& values)
{
    Values sorted;
    for (const auto& [key, value] : values)
        sorted[key] = value;
    return sorted;
}

// The revision tells which copy is newer: one with 6 is out of date beside the default 7.
std::string TextOf(const Values& values, int64_t revision = 7)
{
    PreferencesState state{{}, revision};
    for (const auto& [key, value] : values)
        state.values.Set(key, value);
    return PreferencesText::Write(state);
}

/// With one bit flipped where the word begins.
std::string DamagedAt(std::string_view word, std::string text = TextOf(Saved))
{
    // `word` has to occur in the text. Flipping the lowest bit turns "1250" into "0250", which
    // still looks like a number, so the form of the line alone doesn't give the damage away.
    text[text.find(word)] ^= 1;
    return text;
}

/// Of a process that is stopped at a call to the system.
bool IsAtAMoment(pid_t process)
{
    __ptrace_syscall_info call{};
    ptrace(PTRACE_GET_SYSCALL_INFO, process, sizeof(call), &call);
    const auto is = [&call](uint64_t number) { return call.entry.nr == number; };
    // A traced process stops both at the entry and at the return of a call. Only the entry counts,
    // and `entry.nr` has a meaning only there, so `op` is tested first.
    return call.op == PTRACE_SYSCALL_INFO_ENTRY && (is(SYS_write) || is(SYS_fsync) || is(SYS_exit_group));
}

/// Runs `work` in a process of its own, and kills that before a write, a flush or its end: the one with that number.
/// Every renaming lies between two flushes. False when there is no such moment.
bool KillAtMoment(int number, const std::function<void()>& work)
{
    const pid_t child = fork();
    if (child == 0) {
        // Asks to be traced, then stops itself so that the parent can take over before `work`
        // begins. If tracing is refused, the child ends without working.
        if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) == 0 && raise(SIGSTOP) == 0)
            work();
        // Leaves without running the exit handlers inherited from the parent. This call is itself
        // the last moment.
        _exit(0);
    }
    int status = 0;
    while (waitpid(child, &status, 0) == child && WIFSTOPPED(status)) {
        // Marks stops at system calls apart from ordinary traps, which the query in `IsAtAMoment`
        // depends on.
        ptrace(PTRACE_SETOPTIONS, child, nullptr, PTRACE_O_TRACESYSGOOD);
        // Because of the order of the conditions, `number` goes down only at a moment. The child
        // is stopped before the call is carried out, so a write or flush it was about to make
        // doesn't happen.
        if (IsAtAMoment(child) && number-- == 0)
            kill(child, SIGKILL);
        else
            ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
    }
    return WIFSIGNALED(status);
}

class PreferencesOnDisk : public testing::Test {
protected:
    void Lay(const Home& home) const
    {
        // Nothing of an earlier round may be left, such as damaged files that were kept.
        Files::DeleteFolder(folder);
        Files::CreateFolder(folder);
        for (const auto& [name, text] : home)
            Files::AppendText(Paths::Combine(folder, name), text);
    }
    Home Found() const
    {
        Home home;
        for (const std::string& path : Files::List(folder))
            home[Paths::Name(path)] = Files::ReadText(path);
        return home;
    }
    // Uses a new `PreferencesFile`, so nothing is remembered but what is on the disk. The start
    // also mends the files and so changes what `Found` returns.
    Values Start() const { return Sorted(PreferencesFile(folder).ReadAndMend().values); }

    const std::string folder = testing::TempDir() + "home";
    LogWatch log;
};

} // namespace

TEST(PreferencesText, NoFlippedBitAndNoCutGoesUnnoticedOrYieldsAWrongValue)
{
    const std::string whole = TextOf(Saved);
    ASSERT_EQ(Sorted(PreferencesText::Read(whole).value().values), Saved);
    for (size_t place = 0; place < whole.size(); ++place) {
        // 0 to 7 flip that bit of the byte at `place`; 8 stands for a cut right before it.
        for (int bit = 0; bit <= 8; ++bit) {
            const bool isCut = bit == 8;
            std::string damaged = isCut ? whole.substr(0, place) : whole;
            if (!isCut)
                damaged[place] = static_cast<char>(damaged[place] ^ (1 << bit));
            EXPECT_FALSE(PreferencesText::Read(damaged)) << damaged;
            const Values kept = Sorted(PreferencesText::Salvage(damaged));
            // Salvaging may lose entries but must not invent or alter one.
            EXPECT_TRUE(std::ranges::includes(Saved, kept)) << damaged;
            EXPECT_TRUE(isCut || !kept.empty()) << damaged; // A lost break joins two lines, never more.
        }
    }
}

TEST_F(PreferencesOnDisk, AStartTakesWhatIsBestMendsBothCopiesAndSaysSoInOneLine)
{
    const std::string whole = TextOf(Saved);
    const std::string older = TextOf({{"coins", 3}}, 6);
    // `values` is given only where entries are lost. Two copies damaged in different entries still
    // yield all three together. Where the newer one has lost the name and the older one is damaged
    // too, coins stay 1250 and the older 3 is not taken. In the last row the earlier form is cut
    // inside 1250; the 12 that is left must not pass for the number.
    const struct {
        Home home;
        std::string line;
        Values values = Saved;
    } cases[] = {
        {{{First, DamagedAt("1250")}, {Second, whole}}, "preferences is damaged"},
        {{{First, whole}, {Second, ""}}, "preferences.copy is damaged"},
        {{{Second, whole}}, "preferences is missing"},
        {{{First, whole}, {Second, older}}, "preferences.copy is out of date"},
        {{{First, older}, {Second, whole}}, "preferences is out of date"},
        {{{First, DamagedAt("1250")}, {Second, DamagedAt("Ada")}}, "3 entries could be read"},
        {{{First, DamagedAt("Ada")}, {Second, DamagedAt("end", older)}}, "2 entries",
            {{"coins", 1250}, {"volume", 0.5f}}},
        {{{First, std::string(1000, '\0')}}, "0 entries", {}},
        {{{First, EarlierForm}}, "an earlier version"},
        {{{First, EarlierForm.substr(0, EarlierForm.size() - 1)}}, "3 entries"},
        {{{First, EarlierForm.substr(0, EarlierForm.find("50"))}}, "0 entries", {}},
    };
    log.AllowErrors("entries could be read");
    for (const auto& [home, line, values] : cases) {
        SCOPED_TRACE(line);
        Lay(home);
        const size_t lines = log.Lines().size();
        EXPECT_EQ(Start(), values);
        EXPECT_EQ(Found().at(First), Found().at(Second));
        EXPECT_EQ(Start(), values);
        // One line for both starts: the first mends and says so, the second finds nothing to do.
        ASSERT_EQ(log.Lines().size(), lines + 1);
        EXPECT_THAT(log.Lines().back().text, HasSubstr(line));
    }
}

TEST_F(PreferencesOnDisk, TheFirstFewDamagedFilesAreKeptAndHalfWrittenOnesRemoved)
{
    Lay({{Second, TextOf(Saved)}, {First + ".new-17-1", "pref"}, {Second + ".new-17-2", ""}});
    // Each round damages the mended first copy again, and its start keeps the damaged text under
    // the next number. From the sixth on nothing more is kept, which leaves two copies and five
    // damaged files.
    for (int i = 1; i <= 8; ++i) {
        Files::WriteText(Paths::Combine(folder, First), "damage " + std::to_string(i));
        EXPECT_EQ(Start(), Saved);
    }
    const Home home = Found();
    EXPECT_EQ(home.size(), 2u + 5u);
    EXPECT_EQ(home.at("preferences.damaged-1"), "damage 1");
    EXPECT_EQ(home.at("preferences.damaged-5"), "damage 5");
}

TEST_F(PreferencesOnDisk, ACopyThatCannotBeOpenedEndsTheStartWithNothingTouched)
{
    const Home home = {{First, DamagedAt("1250")}, {First + ".new-17-1", "pref"}};
    Lay(home);
    Files::CreateFolder(Paths::Combine(folder, Second)); // Not even root can read that.
    // The start can't judge without the second copy, which might hold the better state, so it
    // throws before it mends the first or removes the half-written file. `Found` doesn't list the
    // folder itself.
    EXPECT_THAT([this] { Start(); }, testing::ThrowsMessage<FileError>(HasSubstr(Second)));
    EXPECT_EQ(Found(), home);
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(PreferencesOnDisk, KilledAtAnyMomentOfAStartOrAWriteTheStateIsTheOldOrTheNew)
{
    // With no work the only moment is the child's end, so this tells whether tracing works at all.
    if (!KillAtMoment(0, [] { }))
        GTEST_SKIP() << "This machine doesn't let a process follow its child";
    Values richer = Saved;
    richer["coins"] = 2000;
    const auto startAndSave = [this] {
        PreferencesFile file(folder);
        PreferencesState state = file.ReadAndMend();
        state.values.Set("coins", 2000);
        ++state.revision;
        // Made only after `Write` has reported success, this file tells the parent that the new
        // state was promised.
        if (file.Write(state))
            Files::CreateEmpty(folder + "/returned");
    };
    log.AllowErrors("entries could be read");
    for (const Home& home : {Home{{First, TextOf(Saved)}, {Second, DamagedAt("Ada")}},
             Home{{First, DamagedAt("1250")}, {Second, DamagedAt("Ada")}}, Home{{First, EarlierForm}}}) {
        bool wasKilled = true;
        // Goes on until a run has no moment of that number and ends by itself, so the count of
        // system calls needn't be known.
        for (int moment = 0; wasKilled; ++moment) {
            Lay(home);
            wasKilled = KillAtMoment(moment, startAndSave);
            const bool hasReturned = Found().contains("returned");
            if (hasReturned)
                Files::Delete(Paths::Combine(folder, First)); // Then the second alone has to do.
            const Values values = Start();
            // Once promised, only the new state will do. Before that it may be the old or the new,
            // but no mixture and no loss.
            EXPECT_TRUE(values == richer || (values == Saved && !hasReturned)) << "moment " << moment;
            EXPECT_TRUE(wasKilled || hasReturned);
            EXPECT_TRUE(Files::List(folder, "preferences*.new-*").empty()) << "moment " << moment;
        }
    }
}
