#pragma once

/// The whole of `main` for the game and for the samples: registers the types, heeds the switches, opens the
/// application, makes the first scene and runs until the end. Gives the exit code.
int Launch(int argumentCount, char** arguments, void (*startFirstScene)());
