#pragma once

/// Makes the scene that the game starts with: one object, which boots it. Needs the application.
void StartFirstScene();
