/*
 * Declares the function that registers the win streak's described types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::WinStreak {

void RegisterWinStreakTypes(Engine::TypeModule& module);

} // namespace Client::WinStreak
