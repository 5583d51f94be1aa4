// The one program for looking into things: ./inspect WORD ...

#include "boot/ContentReport.h"
#include "boot/GameTypes.h"
#include "boot/ThrowawayState.h"
#include "engine/Application.h"
#include "engine/audio/AudioClip.h"
#include "engine/resources/AssetBundle.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonText.h"
#include "tools/inspect/DeviceReport.h"
#include "tools/inspect/EventsReport.h"
#include "tools/inspect/InventoryReport.h"
#include "tools/inspect/LayoutPicture.h"
#include "tools/inspect/LevelReport.h"
#include "tools/inspect/PeopleReport.h"
#include "tools/inspect/PilotReport.h"
#include "tools/inspect/SystemsReport.h"
#include "tools/inspect/ViewPicture.h"

#include <algorithm>
#include <cmath>
#include <exception>
#include <fmt/format.h>
#include <span>
#include <string_view>
#include <vector>

namespace {

using Arguments = std::span<const char* const>;

/// Every module with its classes, in the order in which they registered.
int ListTypes(Arguments)
{
    for (const auto& module : Engine::Types::Modules()) {
        fmt::print("{}\n", module->Name());
        for (const auto& type : module->Classes())
            fmt::print("    {}\n", type->fullName);
    }
    return 0;
}

// Gives 1 when the bundle can't be opened or at least one entry is damaged, but lists all entries
// in either state first.
int ListBundle(Arguments arguments)
{
    const Engine::Ref<Engine::AssetBundle> bundle = Engine::AssetBundle::LoadFromFile(arguments[0]);
    if (!bundle)
        return 1;
    int exitCode = 0;
    for (const auto& [name, size] : bundle->Entries()) {
        const bool isIntact = bundle->IsIntact(name);
        fmt::print("{:10} {}{}\n", size, name, isIntact ? "" : " (can't be loaded)");
        // Once set to 1 the code stays there, whatever intact entries follow.
        exitCode |= isIntact ? 0 : 1;
    }
    return exitCode;
}

int CheckContent(Arguments)
{
    // The report's number is the exit code as it stands, as for the configuration, the systems and
    // the view.
    return ReportOnContent();
}

int CheckConfiguration(Arguments arguments)
{
    return ReportOnConfiguration(arguments[0]);
}

/// A file as the game understands and writes it.
int PrintJson(Arguments arguments)
{
    const std::string text = Engine::Files::ReadText(arguments[0]);
    const JsonValue value = JsonText::Read(text);
    // A broken text and a plain null both read as null, so the text itself has to decide: "null"
    // with blanks around it is printed, while "" is refused.
    if (value.IsNull() && Engine::Text::Trim(text) != "null") {
        fmt::print(stderr, "{}: the text is empty or its structure is broken\n", arguments[0]);
        return 1;
    }
    fmt::print("{}\n", JsonText::Write(value, true, 4));
    return 0;
}

int PrintDevice(Arguments)
{
    ReportOnDevice();
    return 0;
}

int PrintElements(Arguments)
{
    ReportOnElements();
    return 0;
}

int WriteLayout(Arguments arguments)
{
    // DrawLayout says whether it succeeded, so its answer is turned round into an exit code.
    return DrawLayout(arguments[0], arguments[1]) ? 0 : 1;
}

int PrintEvents(Arguments)
{
    ReportOnEvents();
    return 0;
}

int PrintInventory(Arguments arguments)
{
    ReportOnInventory(arguments[0]);
    return 0;
}

int PrintLevel(Arguments arguments)
{
    ReportOnLevel(arguments[0]);
    return 0;
}

int PrintPeople(Arguments arguments)
{
    const std::optional<int32_t> games = Engine::NumberText::ParseInt32(arguments[1]);
    // "ten", "0" and "1001" all end here. Main catches the exception, so a wrong number gives 1,
    // whereas a wrong count of arguments gives 2.
    if (!games || *games < 1 || *games > 1000)
        throw std::invalid_argument(fmt::format("GAMES goes from 1 to 1000, not \"{}\"", arguments[1]));
    ReportOnPeople(arguments[0], *games);
    return 0;
}

int PrintPilot(Arguments arguments)
{
    ReportOnPilot(arguments[0]);
    return 0;
}

// A word of its own because each word takes a fixed number of arguments; "pilot" leaves the seed
// to the report.
int PrintPilotWithSeed(Arguments arguments)
{
    const std::optional<int32_t> seed = Engine::NumberText::ParseInt32(arguments[1]);
    if (!seed)
        throw std::invalid_argument(fmt::format("The seed has to be a whole number, not \"{}\"", arguments[1]));
    ReportOnPilot(arguments[0], *seed);
    return 0;
}

// Writes the lowest byte first, as WAV files want it: 0x1234 in two bytes becomes 0x34, 0x12. A
// negative sample comes as its unsigned form, and its low two bytes are the right 16-bit value: -1
// gives 0xFF, 0xFF. The size may be 4 at most, since the number has no more bits to shift.
void AppendNumber(std::string& bytes, uint32_t number, int size)
{
    for (int i = 0; i < size; ++i)
        bytes += static_cast<char>(number >> (8 * i));
}

/// A sound as a WAV file, for ears and for programs that draw it; and how loud it is.
int WriteSound(Arguments arguments)
{
    // The state has to exist before the application and outlive it, which the order of these two
    // lines ensures.
    const ThrowawayState home(ThrowawayState::Content::Empty);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    const Engine::Ref<Engine::AudioClip> clip = Engine::Resources::Load<Engine::AudioClip>(arguments[0]);
    if (!clip) {
        fmt::print(stderr, "There is no sound called \"{}\" below data/\n", arguments[0]);
        return 1;
    }
    std::string samples;
    float peak = 0.0f;
    double energy = 0.0;
    // One pass measures and converts. Peak and energy take the sample as it is, but the file gets
    // it clamped, so a sound that is too loud shows a peak above 0 dB. Without the clamp 1.5 would
    // become 49151, which reads as a negative number in 16 bits.
    for (const float sample : clip->Samples()) {
        peak = std::max(peak, std::abs(sample));
        energy += static_cast<double>(sample) * static_cast<double>(sample);
        AppendNumber(samples, static_cast<uint32_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767.0f)), 2);
    }
    const auto channels = static_cast<uint32_t>(clip->Channels());
    const auto size = static_cast<uint32_t>(samples.size());
    std::string file = "RIFF";
    // The size of all that follows this field: 4 bytes for "WAVE", 8 + 16 for the format block, 8
    // for the head of the data, which makes 36, and then the samples.
    AppendNumber(file, 36 + size, 4);
    file += "WAVEfmt ";
    // The length of the format block, the six fields up to "data": 2 + 2 + 4 + 4 + 2 + 2 bytes. A
    // field added there changes this number and the 36 above.
    AppendNumber(file, 16, 4);
    AppendNumber(file, 1, 2); // plain samples
    AppendNumber(file, channels, 2);
    AppendNumber(file, Engine::AudioClip::Rate, 4);
    // Bytes per second, and in the next field bytes for one moment in all channels: with two
    // channels of two bytes each that is 4.
    AppendNumber(file, Engine::AudioClip::Rate * channels * 2, 4);
    AppendNumber(file, channels * 2, 2);
    AppendNumber(file, 16, 2);
    file += "data";
    AppendNumber(file, size, 4);
    Engine::Files::WriteText(arguments[1], file + samples);
    // The energy is a sum of squares already, hence 10 and not 20 before its logarithm. A sound
    // that stays at 0.5 has a peak and a loudness of -6.0 dB alike; silence prints as -inf.
    fmt::print("{}: {:.2f} s, {} channel{}, peak {:.1f} dB, loudness {:.1f} dB\n", arguments[0], clip->Length(),
        channels, channels == 1 ? "" : "s", 20.0f * std::log10(peak),
        10.0 * std::log10(energy / static_cast<double>(clip->Samples().size())));
    return 0;
}

int WriteView(Arguments arguments)
{
    return DrawView(arguments[0], arguments[1]);
}

int ShowSystems(Arguments)
{
    return ReportOnSystems();
}

// A word of the command line. The functions read their arguments by index without looking at the
// count, so they rely on main having compared it with parameterCount.
struct Word {
    std::string_view name;
    std::string_view parameters;
    std::string_view help;
    // Has to agree with the parameters text and with the highest index that run uses: 2 for a
    // function that reads arguments[1].
    size_t parameterCount;
    // Its result becomes the exit code; it may also throw, which main turns into a message and 1.
    int (*run)(Arguments arguments);
};

// Each room adds what it has to show.
constexpr Word Words[] = {
    {"bundle", "FILE", "the assets of a bundle, their sizes, and which are damaged", 1, ListBundle},
    {"configuration", "FILE", "what the game wouldn't take of that tuning as it is written", 1, CheckConfiguration},
    {"content", "", "every fault in the files below data/", 0, CheckContent},
    {"device", "", "the device, its performance tier and the configuration, as the next start sees them", 0,
        PrintDevice},
    {"elements", "", "what can be swallowed: sizes, points, and the hole that it takes", 0, PrintElements},
    {"events", "", "the definitions of the analytics events, as the game loads them", 0, PrintEvents},
    {"inventory", "HOME", "the amounts and timers of the player whose state lies there", 1, PrintInventory},
    {"json", "FILE", "a JSON file in the game's form", 1, PrintJson},
    {"layout", "NAME FILE.png", "a level's recipe from above, with its groups and what is wrong with it", 2,
        WriteLayout},
    {"level", "NAME", "what a level holds, how the hole grows from it, and the events of a session", 1, PrintLevel},
    {"people", "NAME|all GAMES", "how a quick and a slow person fare in a level, and what its clock decides", 2,
        PrintPeople},
    {"pilot", "NAME|all", "how the pilot fares in a level: its growth, its win, and what it can't get", 1, PrintPilot},
    {"pilot-seed", "NAME|all SEED", "the same with other random numbers, on which creatures act", 2,
        PrintPilotWithSeed},
    {"sound", "NAME FILE.wav", "a sound below data/ as a file to listen to", 2, WriteSound},
    {"systems", "", "what the container builds, what needed what, and how long it took", 0, ShowSystems},
    {"types", "", "the registered modules and their classes", 0, ListTypes},
    {"view", "NAME FILE.png", "a view below data/ in each of its looks, and the faults of its layout", 2, WriteView},
};

// Leaves out the blank when there are no parameters: "types", but "bundle FILE".
std::string Usage(const Word& word)
{
    return fmt::format("{}{}{}", word.name, word.parameters.empty() ? "" : " ", word.parameters);
}

} // namespace

// Looks the first argument up in the table and hands the rest to its function. Gives that
// function's code, 1 when it throws, 2 for an unknown word or a wrong number of arguments, and 0
// for help.
int main(int argumentCount, char** arguments)
{
    // Without arguments the program behaves as if asked for help.
    const std::string_view asked = argumentCount > 1 ? arguments[1] : "--help";
    for (const Word& word : Words) {
        if (word.name != asked)
            continue;
        // The subtraction can't go below zero: a word matched, and none is called "--help", so
        // arguments[1] is there.
        const Arguments rest(arguments + 2, static_cast<size_t>(argumentCount - 2));
        if (rest.size() != word.parameterCount) {
            fmt::print(stderr, "Use: ./inspect {}\n", Usage(word));
            return 2;
        }
        try {
            // Only done once word and count are right, and inside the try so that a failure here
            // is reported like one of the word itself.
            RegisterGameTypes();
            return word.run(rest);
        } catch (const std::exception& error) {
            fmt::print(stderr, "{}\n", error.what());
            return 1;
        }
    }

    // Help that was asked for is a result and goes to stdout; after an unknown word the same list
    // is part of the complaint.
    const bool wantsHelp = asked == "--help";
    if (!wantsHelp)
        fmt::print(stderr, "There is nothing to inspect called \"{}\". The words are:\n", asked);
    // The longest entry, "pilot-seed NAME|all SEED", fills the 24 columns exactly. A longer one
    // would push its help out of line.
    for (const Word& word : Words)
        fmt::print(wantsHelp ? stdout : stderr, "./inspect {:<24} {}\n", Usage(word), word.help);
    return wantsHelp ? 0 : 2;
}
