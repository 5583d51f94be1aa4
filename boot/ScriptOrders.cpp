#include "boot/ScriptOrders.h"

#include "content/authoring/TouchPilot.h"
#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/testing/ObjectOrders.h"
#include "engine/text/Text.h"
#include "runtime/console/TextConsole.h"

#include <charconv>
#include <fmt/format.h>
#include <functional>
#include <limits>
#include <optional>
#include <stdexcept>

using Client::Quarlow::TouchPilot;
using Engine::ScriptPlayer;

namespace {

constexpr double LongestWaitForALevel = 30.0; // seconds

double ReadSeconds(std::string_view text)
{
    double seconds = 0.0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seconds);
    if (error != std::errc() || end != text.data() + text.size() || !(seconds >= 0.0))
        throw std::invalid_argument(fmt::format("\"{}\" is no number of seconds", text));
    return seconds;
}

ScriptPlayer::Task ReadPilot(std::string_view arguments)
{
    const double seconds = arguments.empty() ? std::numeric_limits<double>::infinity() : ReadSeconds(arguments);
    return [seconds, pilot = TouchPilot(), waitingSince = std::optional<double>(),
               steeringSince = std::optional<double>()]() mutable {
        const double now = Engine::Clock::RealTime();
        if (!steeringSince && !TouchPilot::CanSteer()) {
            waitingSince = waitingSince.value_or(now);
            if (now - *waitingSince > LongestWaitForALevel)
                throw std::runtime_error("The pilot has waited in vain for a level to play");
            return false;
        }
        steeringSince = steeringSince.value_or(now);
        if (now - *steeringSince < seconds && pilot.Steer())
            return false;
        pilot.LetGo();
        return true;
    };
}

ScriptPlayer::Task ReadIdle(std::string_view arguments)
{
    if (!arguments.empty())
        throw std::invalid_argument(fmt::format("\"{}\" is too much", arguments));
    return [] { return !TouchPilot::CanSteer(); };
}

/// A command that refuses, as one does that lacks what it works on, is the script's fault and ends it. Any other error
/// is the game's, and a crash.
void RunOrEndScript(const std::string& name, const std::function<void()>& command)
{
    std::optional<std::string> refusal;
    Engine::Guard::Run([&] {
        try {
            command();
        } catch (const std::logic_error& error) {
            refusal = error.what();
        }
    });
    if (refusal)
        throw std::runtime_error(fmt::format("The script ends at \"command {}\". {}", name, *refusal));
}

ScriptPlayer::Task ReadCommand(std::string_view arguments)
{
    std::vector<std::string> words = Engine::Text::Split(arguments, ' ');
    const std::string name = words.front();
    words.erase(words.begin());
    std::erase(words, "");
    return [name, command = KorvaneModules::RuntimeConsole::TextConsole::WithAllCommands().Prepare(name, words)] {
        RunOrEndScript(name, command);
        return true;
    };
}

} // namespace

std::vector<ScriptPlayer::GameOrder> ScriptOrders()
{
    return {{"wait", Engine::ObjectOrders::ReadWait}, {"tap", Engine::ObjectOrders::ReadTap},
        {"see", Engine::ObjectOrders::ReadSee}, {"pilot", ReadPilot}, {"idle", ReadIdle}, {"command", ReadCommand}};
}
