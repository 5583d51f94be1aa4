#pragma once

/// Makes the scene that the game starts with. Needs the application.
void StartFirstScene();
