// Everything that can fall into the hole, standing on a meadow.

#include "boot/Launch.h"
#include "samples/props/PropScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, [] { PropScene(300); });
}
