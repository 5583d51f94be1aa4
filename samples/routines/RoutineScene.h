#pragma once

/// A duck on a meadow, and what its fiber is doing as text. Needs the application.
void StartRoutineScene();
