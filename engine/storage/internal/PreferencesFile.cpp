#include "engine/storage/internal/PreferencesFile.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"

#include <utility>

namespace Engine {

namespace {

constexpr int MostFilesSetAside = 5;

/// One of the two files, as a start finds it.
struct Copy {
    std::string path;
    std::optional<std::string> text; // none: the file is missing
    std::optional<PreferencesState> state; // none: missing or damaged

    bool IsDamaged() const { return text && !state; }
    bool IsNewerThan(const Copy& other) const
    {
        return state && (!other.state || state->revision > other.state->revision);
    }
    const char* Fault() const { return state ? "out of date" : text ? "damaged" : "missing"; }
};

/// Byte for byte; none when there is no such file.
std::optional<std::string> ReadIfThere(const std::string& path)
try {
    const std::vector<uint8_t> bytes = Files::ReadBytes(path);
    return std::string(bytes.begin(), bytes.end());
} catch (const FileNotFound&) {
    return std::nullopt;
} catch (const FolderNotFound&) {
    return std::nullopt;
}

Copy ReadCopy(const std::string& path)
try {
    const std::optional<std::string> text = ReadIfThere(path);
    return {path, text, text ? PreferencesText::Read(*text) : std::nullopt};
} catch (const FileError& error) {
    // It may well be whole, and the newest: to play on would write over it.
    throw FileError(fmt::format("The saved game can't be opened, and is left as it is: {}", error.what()));
}

PreferenceValues SalvageBoth(const Copy& newer, const Copy& older)
{
    PreferenceValues values = PreferencesText::Salvage(older.text.value_or(""));
    for (const auto& [key, value] : PreferencesText::Salvage(newer.text.value_or("")))
        values.Set(key, value);
    return values;
}

} // namespace

PreferencesFile::PreferencesFile(std::string folder)
    : folder(std::move(folder))
    , paths{Paths::Combine(this->folder, Preferences::FileName), Paths::Combine(this->folder, Preferences::CopyName)}
{
}

PreferencesState PreferencesFile::ReadAndMend()
{
    const Copy first = ReadCopy(paths[0]);
    const Copy second = ReadCopy(paths[1]);
    RemoveHalfWrittenFiles();
    if (!first.text && !second.text)
        return {};
    if (first.state && first.text == second.text) {
        safeRevision = first.state->revision;
        return *first.state;
    }

    const Copy& best = second.IsNewerThan(first) ? second : first;
    const Copy& other = &best == &first ? second : first;
    PreferencesState state = best.state ? *best.state : PreferencesState{SalvageBoth(first, second)};
    if (!best.state)
        Log::Error("The preferences in {} are damaged; {} entries could be read", folder, state.values.Count());
    else if (state.revision == 0 && !other.text)
        Log::Plain("The preferences of an earlier version are kept twice from now on");
    else
        Log::Warning("{} is {}, and is mended from {}", other.path, other.Fault(), Paths::Name(best.path));

    // As copies: until the mended file has taken its place, a damaged one may be all that is left.
    for (const Copy* copy : {&first, &second}) {
        if (copy->IsDamaged() && !copy->text->empty())
            SetAside(*copy->text, "damaged");
    }
    ++state.revision;
    Write(state);
    return state;
}

bool PreferencesFile::Write(const PreferencesState& state)
{
    const Lock lock(mutex);
    if (isClosed || state.revision <= safeRevision)
        return true;
    try {
        Files::CreateFolder(folder); // Where the start couldn't make it, this tells why.
        const std::string text = PreferencesText::Write(state);
        for (const std::string& path : paths)
            Files::WriteText(path, text, Files::Readers::OwnerOnly);
    } catch (const FileError& error) {
        if (!lastWriteFailed.exchange(true))
            Log::Error("Progress isn't saved: the preferences could not be written: {}", error.what());
        return false;
    }
    if (lastWriteFailed.exchange(false))
        Log::Plain("The preferences are written again");
    safeRevision = state.revision;
    return true;
}

std::string PreferencesFile::SetAside(const std::string& text, std::string_view kind) const
try {
    for (int number = 1; number <= MostFilesSetAside; ++number) {
        const std::string path = fmt::format("{}.{}-{}", paths[0], kind, number);
        const std::optional<std::string> earlier = ReadIfThere(path);
        if (!earlier)
            Files::WriteText(path, text, Files::Readers::OwnerOnly);
        if (!earlier || earlier == text)
            return path;
    }
    return "";
} catch (const FileError&) {
    return ""; // The next write reports a folder that can't be written.
}

void PreferencesFile::RemoveHalfWrittenFiles() const
try {
    Files::DeleteHalfWritten(folder, std::string(Preferences::FileName) + "*");
} catch (const FileError&) {
    return; // They do no harm, and a folder that can't be written is reported by the first write.
}

} // namespace Engine
