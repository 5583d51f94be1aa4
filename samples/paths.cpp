// The cell grid on the game's first level: a duck finds its way to the hole, round all that stands on the blue cells.
// Steer with the arrow keys, swallow what is in its way, and see the path straighten.

#include "boot/Launch.h"
#include "samples/paths/PathScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, [] { StartPathScene(); });
}
