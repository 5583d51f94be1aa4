#include "boot/FirstScene.h"

#include "samples/hole/HoleScene.h"

void StartFirstScene()
{
    StartHoleScene();
}
