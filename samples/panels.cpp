/*
 * Hands StartPanelsScene to Launch together with the command line's arguments.
 */
#include "boot/Launch.h"
#include "samples/panels/PanelsScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartPanelsScene);
}
