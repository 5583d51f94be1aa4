// The hole and nothing round it: steer with the arrow keys, or drag. The place to try how it feels.

#include "boot/Launch.h"
#include "samples/hole/HoleScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, [] { StartHoleScene(); });
}
