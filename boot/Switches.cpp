#include "boot/Switches.h"

#include "engine/net/WebAddress.h"

#include <charconv>
#include <fmt/format.h>
#include <optional>
#include <stdexcept>

using Engine::ApplicationSettings;

const std::string_view Switches::Help = R"(./play [SWITCH]...

Steer with the arrow keys or W, A, S, D, or drag. Z shrinks the hole, X lets it grow. Keys count by their place on an
English keyboard.

What to play:
  --level NAME            plays from that level on, as a guest of whom nothing is kept; a file of data/LevelRecipes
  --scene NAME            the same for one recipe as it stands, not baked; also any path below data/

Who plays:
  --home DIR              keeps the game's state there instead of in your data folder
  --login NAME            signs in as NAME, whose progress follows them to every home on the same service
  --logout                logs out whoever is signed in
  --clock SECONDS         sets the clock so much ahead, or with a minus behind

The screen:
  --offscreen             without a window
  --size WIDTHxHEIGHT     of the screen in pixels, 540x1168 unless given
  --notch PIXELS          that a notch takes at the top of the screen
  --quality play|picture  60 frames a second without a graphics card, or full detail

Without a player:
  --script FILE           plays what the file says, always the same; engine/testing/ScriptPlayer.h tells how
  --seed N                starts the shared random numbers the same way every time
  --fast                  doesn't sleep between frames
  --draw-every N          a script draws only one frame in N, and those that it takes pictures of
  --patience SECONDS      that a frame of a script waits for the service, in place of half a second
  --check                 reads all content, names every fault in it and ends

Service and store:
  --service URL|none      talks to that service, or to nobody, instead of starting its own; "settings": to those that
                          the build's settings name
  --store ANSWER          answers the store's sheet with buy, cancel or later; canned: sells without service or sheet

What goes on:
  --verbose               prints plain messages too, not only warnings and errors
  --events                prints a line for each analytics event
  --event-viewer          lists them over the game
  --count-events          also sends how many there were of each kind
  --profile               runs the live profiler, and reports frames in which the game froze
  --overlay               shows graphs of frame time, memory and downloads
)";

namespace {

constexpr int LargestScreen = 8192; // pixels

template <class Number> std::optional<Number> Parse(std::string_view text)
{
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    return number;
}

[[noreturn]] void Misused(std::string_view name, std::string_view wanted, std::string_view value)
{
    throw std::invalid_argument(fmt::format("{} wants {}, not \"{}\"", name, wanted, value));
}

void ReadSize(std::string_view value, ApplicationSettings& settings)
{
    const size_t cross = std::min(value.find('x'), value.size());
    const auto width = Parse<int>(value.substr(0, cross));
    const auto height = Parse<int>(value.substr(std::min(cross + 1, value.size())));
    const auto fits = [](std::optional<int> length) { return length && *length > 0 && *length <= LargestScreen; };
    if (!fits(width) || !fits(height))
        Misused("--size", "WIDTHxHEIGHT in pixels, 540x1168 for one", value);
    settings.width = *width;
    settings.height = *height;
}

int ReadCount(std::string_view name, std::string_view value)
{
    const int count = Parse<int>(value).value_or(0);
    if (count < 1)
        Misused(name, "a whole number above 0", value);
    return count;
}

bool NamesService(const std::string& value)
{
    if (value == "own" || value == "none" || value == "settings")
        return true;
    const std::optional<Engine::WebAddress> address = Engine::WebAddress::Parse(value);
    return address && (address->scheme == "https" || (address->scheme == "http" && address->IsThisMachine()));
}

} // namespace

Switches Switches::Read(std::span<const char* const> arguments)
{
    Switches switches;
    ApplicationSettings& settings = switches.settings;
    for (auto next = arguments.begin(); next != arguments.end();) {
        const std::string_view name = *next++;
        const auto value = [&](std::string_view wanted) -> std::string_view {
            if (next == arguments.end() || !**next)
                throw std::invalid_argument(fmt::format("{} wants {} after it", name, wanted));
            return *next++;
        };

        if (name == "--help") {
            switches.wantsHelp = true;
        } else if (name == "--check") {
            switches.checksContent = true;
        } else if (name == "--verbose") {
            switches.isVerbose = true;
        } else if (name == "--offscreen") {
            settings.display = ApplicationSettings::Display::Offscreen;
        } else if (name == "--fast") {
            settings.fast = true;
        } else if (name == "--events") {
            switches.analytics.printsEvents = true;
        } else if (name == "--event-viewer") {
            switches.analytics.showsEventViewer = true;
        } else if (name == "--count-events") {
            switches.analytics.countsEvents = true;
        } else if (name == "--profile") {
            switches.analytics.profiles = true;
        } else if (name == "--overlay") {
            switches.analytics.showsOverlay = true;
        } else if (name == "--clock") {
            const std::string_view text = value("a number of seconds");
            const std::optional<int32_t> seconds = Parse<int32_t>(text);
            if (!seconds)
                Misused(name, "a whole number of seconds, of 32 bits", text);
            switches.clockShift = *seconds;
        } else if (name == "--size") {
            ReadSize(value("WIDTHxHEIGHT"), settings);
        } else if (name == "--notch") {
            const std::string_view text = value("a number of pixels");
            settings.notch = Parse<int>(text).value_or(-1);
            if (settings.notch < 0 || settings.notch > LargestScreen)
                Misused(name, "a number of pixels", text);
        } else if (name == "--home") {
            switches.home = value("a folder");
        } else if (name == "--scene") {
            switches.scene = value("the name of a recipe");
        } else if (name == "--level") {
            switches.level = value("the name of a level");
        } else if (name == "--script") {
            switches.script = value("a file");
        } else if (name == "--draw-every") {
            switches.drawnEvery = ReadCount(name, value("a number of frames"));
        } else if (name == "--patience") {
            switches.patience = ReadCount(name, value("a number of seconds"));
        } else if (name == "--service") {
            switches.service = value("an address or \"none\"");
            if (!NamesService(switches.service))
                Misused(name, "an address of https, one of http on this machine, or \"none\"", switches.service);
        } else if (name == "--login") {
            switches.login = value("a name");
        } else if (name == "--logout") {
            switches.login = "";
        } else if (name == "--store") {
            constexpr std::string_view Answers = "buy, cancel, later or canned";
            const std::string_view text = value(Answers);
            if (text != "buy" && text != "cancel" && text != "later" && text != "canned")
                Misused(name, Answers, text);
            switches.store = text;
        } else if (name == "--seed") {
            const std::string_view text = value("a number");
            settings.seed = Parse<int32_t>(text);
            if (!settings.seed)
                Misused(name, "a whole number of 32 bits", text);
        } else if (name == "--quality") {
            const std::string_view text = value("\"play\" or \"picture\"");
            if (text != "play" && text != "picture")
                Misused(name, "\"play\" or \"picture\"", text);
            settings.quality = text == "play" ? Engine::Quality::Play : Engine::Quality::Picture;
        } else {
            throw std::invalid_argument(fmt::format("There is no switch \"{}\"; --help lists them", name));
        }
    }
    // The guest's level would become that user's, on all their devices.
    if (!switches.login.value_or("").empty() && !(switches.level.empty() && switches.scene.empty()))
        throw std::invalid_argument(
            "--login doesn't go with --level or --scene: they play as a guest of whom nothing is kept");
    if (!switches.script.empty()) {
        settings.seed = settings.seed.value_or(1);
        settings.keepsSize = true;
    }
    return switches;
}
