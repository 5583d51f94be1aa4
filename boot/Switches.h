#pragma once

#include "boot/AnalyticsTools.h"
#include "engine/Application.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>

/// What the command line asks of a development build. The game for players has no switches.
struct Switches {
    /// Throws with one line that names the switch when one is misused.
    static Switches Read(std::span<const char* const> arguments);

    static const std::string_view Help;

    Engine::ApplicationSettings settings;
    /// Where the game keeps its state; empty: in the user's data folder.
    std::string home;
    /// Empty: the whole game.
    std::string level;
    /// A recipe that is played without being baked; or empty.
    std::string scene;
    /// Empty: nobody plays but the player.
    std::string script;
    /// A script draws one frame in so many.
    int drawnEvery = 1;
    /// Seconds for which a frame of a script waits for an answer; none: as usual.
    std::optional<int> patience;
    /// Who stands in for the outside: an address, "own", "none", or "settings" for nobody in between.
    std::string service = QUARLOW_DEVELOPMENT ? "none" : "settings";
    /// Who is signed in once the boot has completed. Empty: nobody; none: whoever was.
    std::optional<std::string> login;
    /// "buy", "cancel" or "later" for every sheet of the store; "canned" for no store at all; or empty.
    std::string store;
    /// Seconds that UTC is ahead by.
    int32_t clockShift = 0;
    AnalyticsSwitches analytics;
    bool wantsHelp = false;
    /// The terminal shows plain messages too.
    bool isVerbose = false;
    /// Reads all content, names the faults and ends.
    bool checksContent = false;
};
