#pragma once

/// Tools that the game itself has no use for: the shared dialog and spinner, the frame-rate counter and the store's
/// page. Needs the application.
void StartToolboxScene();
