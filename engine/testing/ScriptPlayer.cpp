/*
 * Reads a script whole before the game runs, and turns each line into a frame number and a
 * function to call then. The constructor gives each line to Line, which cuts words off its front,
 * and to Read, which checks them, so mistakes show up before the first frame. Run then carries out
 * the orders that are due and steps the application, frame by frame. An order of the game sets
 * `task`, and while that is busy the script's frame count stands still. A picture that fails
 * leaves its reason in `fault`, which Run throws at the end.
 */
#include "engine/testing/ScriptPlayer.h"

#include "engine/Application.h"
#include "engine/core/Clock.h"
#include "engine/core/FramePacer.h"
#include "engine/core/Workers.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/net/WebRequest.h"
#include "engine/render/Renderer.h"
#include "engine/render/ScreenDrawing.h"
#include "engine/storage/Files.h"

#include <array>
#include <charconv>
#include <cmath>
#include <fmt/format.h>
#include <optional>
#include <stdexcept>
#include <utility>

namespace Engine {

namespace {

constexpr int FramesPerSecond = 60;
constexpr double LongestScript = 24.0 * 3600.0; // seconds

/// In the order of `Key`.
constexpr std::array<std::string_view, static_cast<size_t>(Key::Count)> KeyNames = {"Left", "Right", "Up", "Down", "A",
    "B", "C", "D", "E", "F", "G", "H", "I", "J", "K", "L", "M", "N", "O", "P", "Q", "R", "S", "T", "U", "V", "W", "X",
    "Y", "Z", "0", "1", "2", "3", "4", "5", "6", "7", "8", "9", "F1", "F2", "F3", "F4", "F5", "F6", "F7", "F8", "F9",
    "F10", "F11", "F12", "Space", "Enter", "Escape", "Backspace", "Tab", "Shift", "Control"};
// Too few names would leave empty ones at the end of the array, so a key that is added to `Key`
// without its name stops the build here.
static_assert(!KeyNames.back().empty());

// Called when an order is carried out, not when it is read, so the size of the screen at that
// moment counts: 0.5 of a width of 1280 is 640.
Vector2 OnScreen(Vector2 share)
{
    return {share.x * static_cast<float>(Screen::Width()), share.y * static_cast<float>(Screen::Height())};
}

} // namespace

/// Takes a line of the script apart, word by word.
class ScriptPlayer::Line {
public:
    // `text` isn't copied: what it views has to outlive the line and the words taken from it.
    Line(std::string_view text, std::string place)
        : rest(text)
        , place(std::move(place))
    {
        SkipSpace();
    }

    [[noreturn]] void Fail(std::string_view why) const { throw std::runtime_error(fmt::format("{}: {}", place, why)); }

    bool IsEmpty() const { return rest.empty(); }

    std::string_view Word(std::string_view what)
    {
        if (rest.empty())
            Fail(fmt::format("{} is missing", what));
        const std::string_view word = rest.substr(0, rest.find_first_of(Space));
        rest.remove_prefix(word.size());
        SkipSpace();
        return word;
    }

    double Number(std::string_view what, double highest)
    {
        const std::string_view word = Word(what);
        double number = 0.0;
        const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
        // The number has to fill the word, so "1.5s" is refused. The range is tested in the
        // positive and then negated, because "nan" fails both comparisons and is refused that way
        // too.
        if (error != std::errc() || end != word.data() + word.size() || !(number >= 0.0 && number <= highest))
            Fail(fmt::format("{} has to be a number from 0 to {}, not \"{}\"", what, highest, word));
        return number;
    }

    /// All that is left: names of files may hold spaces.
    std::string Rest(std::string_view what)
    {
        if (rest.empty())
            Fail(fmt::format("{} is missing", what));
        // Cuts off blanks at the end, and with them the carriage return of a file with Windows
        // line ends.
        const size_t length = rest.find_last_not_of(Space) + 1;
        return std::string(std::exchange(rest, {}).substr(0, length));
    }

    void ExpectEnd() const
    {
        if (!rest.empty())
            Fail(fmt::format("\"{}\" is too much", rest));
    }

private:
    static constexpr std::string_view Space = " \t\r";

    // When nothing but blanks is left, the search gives npos, and the smaller size removes them
    // all.
    void SkipSpace() { rest.remove_prefix(std::min(rest.find_first_not_of(Space), rest.size())); }

    std::string_view rest;
    std::string place;
};

ScriptPlayer::ScriptPlayer(const std::string& file, std::vector<GameOrder> gameOrders)
    : gameOrders(std::move(gameOrders))
{
    const std::string text = Files::ReadText(file);
    std::optional<Vector2> finger;
    int number = 0;
    for (size_t begin = 0; begin < text.size();) {
        // The last line may lack its line break; it then ends with the text.
        const size_t end = std::min(text.find('\n', begin), text.size());
        const auto lineText = std::string_view(text).substr(begin, end - begin);
        begin = end + 1;
        Line line(lineText, fmt::format("{}:{}", file, ++number));
        // IsEmpty is asked first: the search after it then surely finds a character, and the index
        // is valid.
        if (line.IsEmpty() || lineText[lineText.find_first_not_of(" \t")] == '#')
            continue;

        // Goes to the nearest frame: 0.5 s is frame 30, and 0.02 s, which would be 1.2, is frame
        // 1.
        const int64_t frame = std::llround(line.Number("the time in seconds", LongestScript) * FramesPerSecond);
        // Run looks no further than the next order, so they have to be sorted. Orders of the same
        // frame are fine and keep the sequence of their lines.
        if (!orders.empty() && frame < orders.back().frame)
            line.Fail("an order can't come before the one above it");
        orders.push_back({frame, Read(line, finger)});
        line.ExpectEnd();
    }
}

void ScriptPlayer::TakePicture(const std::string& file)
{
    try {
        if (!Renderer::HasGraphics())
            throw std::runtime_error("there are no graphics");
        Files::CreateFolder(Paths::Parent(file));
        Files::WriteBytes(file, Renderer::ReadScreen().EncodePng());
    } catch (const std::exception& error) {
        fault = fmt::format("The picture {} can't be saved: {}", file, error.what());
        Application::Quit();
    }
}

std::function<void()> ScriptPlayer::Read(Line& line, std::optional<Vector2>& finger)
{
    const std::string_view order = line.Word("the order");
    if (order == "touch" || order == "move") {
        const bool isNew = order == "touch";
        // A touch needs the finger up and a move needs it down, so either is wrong when the two
        // values are equal.
        if (finger.has_value() == isNew)
            line.Fail(isNew ? "the finger is down already" : "the finger isn't down");

        const auto x = static_cast<float>(line.Number("X", 1.0));
        const auto y = static_cast<float>(line.Number("Y", 1.0));
        finger = {x, y};
        if (isNew)
            return [x, y] { Input::Current().PostFingerDown(0, OnScreen({x, y})); };
        return [x, y] { Input::Current().PostFingerMove(0, OnScreen({x, y})); };
    }
    if (order == "release") {
        if (!finger)
            line.Fail("the finger isn't down");
        // Lifts the finger where the last touch or move left it, and clears `finger`, so that a
        // second release is refused.
        return [place = *std::exchange(finger, std::nullopt)] { Input::Current().PostFingerUp(0, OnScreen(place)); };
    }
    if (order == "key") {
        const std::string_view name = line.Word("the key's name");
        const auto found = std::find(KeyNames.begin(), KeyNames.end(), name);
        if (found == KeyNames.end())
            line.Fail(fmt::format("there is no key \"{}\"", name));
        const std::string_view change = line.Word("\"down\" or \"up\"");
        if (change != "down" && change != "up")
            line.Fail(fmt::format("a key goes \"down\" or \"up\", not \"{}\"", change));
        // The place in KeyNames is the value of the key: "Up" has index 2 and becomes the `Key` of
        // value 2.
        const auto key = static_cast<Key>(found - KeyNames.begin());
        return [key, isDown = change == "down"] { Input::Current().PostKey(key, isDown); };
    }
    if (order == "pause" || order == "resume")
        return [isPaused = order == "pause"] { Application::Current().SetPaused(isPaused); };
    if (order == "picture") {
        return [this, file = line.Rest("the picture's file")] {
            // Run asks for this after the orders and before the frame, so the frame is drawn even
            // when `drawnEvery` would skip it.
            isPictureDue = true;
            if (Application::Current().IsPaused())
                TakePicture(file); // No frame will come: the last one.
            else
                Application::AtEndOfFrame([this, file] { TakePicture(file); });
        };
    }
    if (order == "quit")
        return [] { Application::Quit(); };

    std::string names = "touch, move, release, key, pause, resume, picture";
    for (const GameOrder& gameOrder : gameOrders) {
        names += ", " + gameOrder.name;
        if (gameOrder.name != order)
            continue;
        try {
            // The arguments are read now, while the line is known for the message; carrying the
            // order out just copies the finished task. The text passed to `read` is gone after the
            // call, so a task has to keep a copy of what it needs.
            return [this, read = gameOrder.read(line.IsEmpty() ? "" : line.Rest("what follows"))] { task = read; };
        } catch (const std::invalid_argument& error) {
            line.Fail(error.what());
        }
    }
    line.Fail(fmt::format("there is no order \"{}\"; there are {} and quit", order, names));
}

void ScriptPlayer::Run(Application& application, bool fast)
{
    FramePacer pacer;
    size_t next = 0;
    // Asks the task once and drops it when it is done. The loop below calls this again after each
    // order, so a new task gets its first call in the frame that sets it, and one that is done at
    // once doesn't hold up the next order.
    const auto isBusy = [this] {
        if (task && task())
            task = nullptr;
        return task != nullptr;
    };
    for (int64_t frame = 0; !application.HasEnded();) {
        while (!isBusy() && next < orders.size() && orders[next].frame <= frame)
            orders[next++].carryOut();
        // If a task that began at frame 120 takes 200 rounds, an order for frame 150 still comes
        // 30 frames after the task's end.
        if (!task)
            ++frame;
        WebRequest::AwaitAnswers();
        Workers::Finish(); // What others work on arrives in the same frame every time.
        time.Advance(1.0 / FramesPerSecond);
        // The flag is taken first, so it is cleared even in a frame that would be drawn anyway.
        // `drawnEvery` must not be 0, as it divides here.
        ScreenDrawing::SetOn(std::exchange(isPictureDue, false) || Clock::FrameNumber() % drawnEvery == 0);
        application.RunOnce(1.0f / FramesPerSecond);
        ScreenDrawing::SetOn(true);
        // Leaves out the waiting alone: the game's time advances by the same step either way.
        if (!fast)
            pacer.Wait(FramesPerSecond);
    }
    if (!fault.empty())
        throw std::runtime_error(fault);
}

} // namespace Engine
