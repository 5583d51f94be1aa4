#include "boot/FirstScene.h"

#include "boot/LevelGame.h"
#include "level/databases/LevelFiles.h"

void StartFirstScene()
{
    StartLevelGame(KorvaneModules::Quarlow::LevelFiles::Names().front());
}
