/*
 * Hands StartInterfaceScene to Launch together with the command line's arguments.
 */
#include "boot/Launch.h"
#include "samples/interface/InterfaceScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartInterfaceScene);
}
