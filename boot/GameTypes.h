#pragma once

/// Registers the types of all modules, in a fixed order. Called once, before anything else of the game.
void RegisterGameTypes();
