#pragma once

/// Prints what the game's next start will see: the device, its performance tier and the configuration. The player's
/// own state stays as it is. Needs the registered types, and that no application runs.
void ReportOnDevice();
