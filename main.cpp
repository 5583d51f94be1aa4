/*
 * Hands Launch the arguments and the first scene's starter; its result is the exit code.
 */
#include "boot/FirstScene.h"
#include "boot/Launch.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, StartFirstScene);
}
