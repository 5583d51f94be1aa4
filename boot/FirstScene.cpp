#include "boot/FirstScene.h"

void StartFirstScene()
{
}
