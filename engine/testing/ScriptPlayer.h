#pragma once

#include "engine/core/SteppedTime.h"
#include "engine/math/Vector2.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Application;

/// Plays the game from a script: one order a line, seconds since the start and what to do then. Empty lines and those
/// that begin with # don't count.
///
///     0.5 touch 0.5 0.3        0..1 of the screen, from the bottom left; also `move`
///     2.0 release
///     2.0 key Space down       or `up`; the names of `Key`, digits as they are
///     3.0 pause                to the background; `resume` brings it back
///     4.0 picture hole.png
///     4.0 quit
///
/// The game may add orders of its own; `boot/ScriptOrders.h` lists them.
///
/// All time, UTC too, runs by frames of 1/60 s, so the same script always plays the same.
class ScriptPlayer {
public:
    /// Called before each frame until it answers true. The script's seconds stand still meanwhile, so those of the
    /// orders below count on from its end.
    using Task = std::function<bool()>;
    struct GameOrder {
        std::string name;
        /// Takes the rest of the line, which may be empty. Throws `std::invalid_argument` when that makes no sense.
        std::function<Task(std::string_view arguments)> read;
    };

    /// Reads the whole script. Throws with file and line when one makes no sense.
    explicit ScriptPlayer(const std::string& file, std::vector<GameOrder> gameOrders = {});
    ScriptPlayer(const ScriptPlayer&) = delete;

    /// What the application has to run by.
    TimeSource& Time() { return time; }
    /// Draws only one frame in so many, and each of which a picture is taken. The game plays the same.
    void DrawEvery(int frames) { drawnEvery = frames; }
    /// Until the end of the application: without `quit` the game goes on after the last order. A picture that can't be
    /// saved ends it in order, and is thrown then.
    void Run(Application& application, bool fast);

private:
    struct Order {
        int64_t frame;
        std::function<void()> carryOut;
    };
    class Line;

    /// `finger`: where the lines above have left it, none when it is up.
    std::function<void()> Read(Line& line, std::optional<Vector2>& finger);
    void TakePicture(const std::string& file);

    std::vector<GameOrder> gameOrders;
    std::vector<Order> orders;
    Task task;
    SteppedTime time;
    int drawnEvery = 1;
    bool isPictureDue = false;
    std::string fault;
};

} // namespace Engine
