#pragma once

/// Each piece of the kit in each of its states, a long list, and a dialog with the game's own toggles. Needs the
/// application.
void StartInterfaceScene();
