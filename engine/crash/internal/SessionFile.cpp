#include "engine/crash/internal/SessionFile.h"

#include "engine/core/Log.h"
#include "engine/core/Symbols.h"
#include "engine/crash/internal/CrashSession.h"
#include "engine/storage/Files.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <charconv>
#include <fcntl.h>
#include <nlohmann/json.hpp>
#include <sstream>
#include <unistd.h>

namespace Engine {

namespace {

constexpr std::string_view CleanExitLine = "clean exit\n";
constexpr std::string_view SessionMark = "session ";
constexpr std::string_view ModuleMark = "module ";
constexpr int64_t LargestRecord = int64_t(16) << 20; // bytes

constexpr off_t RoomForRecord = off_t(64) << 10; // bytes

std::string ReadRecord(const std::string& path)
try {
    return Files::Exists(path) && Files::Length(path) <= LargestRecord ? Files::ReadText(path) : "";
} catch (const FileError& error) {
    Log::Warning("Nobody knows how the last run has ended: {}", error.what());
    return "";
}

/// A full disk may be what ends the game, so the room is taken at once; a file system that can't do so goes without.
int OpenWithRoom(const std::string& path)
{
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_NONBLOCK | O_CLOEXEC, 0600);
    if (file >= 0)
        fallocate(file, FALLOC_FL_KEEP_SIZE, 0, RoomForRecord);
    return file;
}

/// The next run has its modules at other addresses.
std::string WriteModuleLines()
{
    std::string lines;
    for (const CodeModule& module : Symbols::LoadedModules()) {
        if (!module.buildId.empty())
            lines +=
                fmt::format("{}{:x} {:x} {} {}\n", ModuleMark, module.base, module.end, module.buildId, module.name);
    }
    return lines;
}

CodeModule ReadModuleLine(std::string_view line)
{
    CodeModule module;
    std::istringstream words{std::string(line)};
    words >> std::hex >> module.base >> module.end >> module.buildId >> module.name;
    return module;
}

/// By name if that very build is running again; else so that whoever has kept the build can look it up.
std::string DescribeOldAddress(
    uintptr_t address, const std::vector<CodeModule>& then, const std::vector<CodeModule>& now)
{
    const auto old = std::ranges::find_if(then, [address](const CodeModule& one) { return one.Contains(address); });
    if (old == then.end())
        return fmt::format("{:#x}", address);
    const uintptr_t offset = address - old->base;
    const auto same = std::ranges::find(now, old->buildId, &CodeModule::buildId);
    if (same == now.end() || old->buildId.empty())
        return fmt::format("{}+{:#x} (build {})", old->name, offset, old->buildId);
    return Symbols::Describe(same->base + offset);
}

} // namespace

SessionFile::SessionFile(const std::string& path)
    : lastRun(ReadRecord(path))
    , file(OpenWithRoom(path))
    , moduleLines(WriteModuleLines())
    , signals(std::in_place, file)
{
}

SessionFile::~SessionFile()
{
    signals.reset();
    if (file >= 0)
        close(file);
}

CrashSdk::EndState SessionFile::LastEndState() const
{
    // A record that couldn't be taken away would be that of the last run for ever.
    if (file >= 0 && !LinesAfter(FatalSignals::SignalMark).empty())
        return CrashSdk::EndState::Crash;
    return file >= 0 && lastRun == CleanExitLine ? CrashSdk::EndState::CleanExit : CrashSdk::EndState::Invalid;
}

nlohmann::json SessionFile::DescribeLastCrash() const
{
    nlohmann::json crash = nlohmann::json::object();
    for (const std::string_view line : LinesAfter(SessionMark)) {
        if (nlohmann::json session = nlohmann::json::parse(line, nullptr, false); session.is_object())
            crash = std::move(session);
    }
    const int signal = NumberText::ParseInt32(LinesAfter(FatalSignals::SignalMark).at(0)).value_or(0);
    crash["signal"] = {{"message", FatalSignals::NameOf(signal)}, {"stack", DescribeLastStack()}};
    return crash;
}

std::string SessionFile::DescribeLastStack() const
{
    std::vector<CodeModule> then;
    for (const std::string_view line : LinesAfter(ModuleMark))
        then.push_back(ReadModuleLine(line));
    const std::vector<CodeModule> now = Symbols::LoadedModules();

    std::vector<std::string> calls;
    for (const std::string_view line : LinesAfter(FatalSignals::AddressMark)) {
        uintptr_t address = 0;
        std::from_chars(line.data(), line.data() + line.size(), address, 16);
        // All but the first are where a call returns to, which is just behind it.
        calls.push_back(DescribeOldAddress(calls.empty() ? address : address - 1, then, now));
    }
    return Text::Join(calls, "\n");
}

std::vector<std::string_view> SessionFile::LinesAfter(std::string_view mark) const
{
    std::vector<std::string_view> lines;
    std::string_view rest = lastRun;
    for (size_t end = 0; (end = rest.find('\n')) != std::string_view::npos; rest.remove_prefix(end + 1)) {
        if (rest.starts_with(mark))
            lines.push_back(rest.substr(mark.size(), end - mark.size()));
    }
    return lines;
}

void SessionFile::Prepare(const CrashSession& session)
{
    signals->Prepare(fmt::format("{}{}\n{}", SessionMark, ToOneLine(session.ToJson()), moduleLines));
}

void SessionFile::MarkCleanExit()
{
    // Without the mark the run counts as killed, which is no crash either.
    [[maybe_unused]] const ssize_t written = write(file, CleanExitLine.data(), CleanExitLine.size());
}

} // namespace Engine
