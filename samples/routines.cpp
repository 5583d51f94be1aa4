// A duck that routines move, scale and shake, with their steps beside it. A touch begins it anew.

#include "boot/Launch.h"
#include "samples/routines/RoutineScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartRoutineScene);
}
