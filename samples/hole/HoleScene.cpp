/*
 * Starts free play with the meadow recipe and returns its services.
 */
#include "samples/hole/HoleScene.h"

#include "samples/hole/FreePlay.h"

KorvaneModules::Quarlow::ILevelPlayServices& StartHoleScene()
{
    return StartFreePlay("Samples/Hole/Meadow");
}
