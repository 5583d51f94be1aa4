#pragma once

/// Builds the game's systems as its next start would, and prints what needed what and how long it took. The player's
/// own state stays as it is. Gives the exit code: 1 when the wiring has faults, which it names. Needs the registered
/// types, and that no application runs.
int ReportOnSystems();
