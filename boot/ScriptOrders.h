#pragma once

#include "engine/testing/ScriptPlayer.h"

#include <vector>

/// What a script can order beside touches, keys and pictures. The script's seconds stand still while one goes on.
///
///     0 wait NAME     until an object of that name is switched on: a view, a button; also "MainView/Play"
///     0 tap NAME      waits until a finger has been able to reach it for a second, and taps it
///     0 see NAME TEXT waits until a label on or below it shows that text
///     0 pilot         waits until a level can be played, and steers until it takes the stick away: won, lost, paused
///     0 pilot 7.5     the same, for so many seconds at most; with 0 it only waits for the level
///     0 idle          lets the hole stand until the level takes the stick away; the clock has to be running
///     0 command SetLanguage DE    runs a console command with its arguments
std::vector<Engine::ScriptPlayer::GameOrder> ScriptOrders();
