#pragma once

/// Registers the types of all modules, in a fixed order. Called before anything else of the game; only once counts.
void RegisterGameTypes();
