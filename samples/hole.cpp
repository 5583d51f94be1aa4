#include "boot/Launch.h"
#include "samples/hole/HoleScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartHoleScene);
}
