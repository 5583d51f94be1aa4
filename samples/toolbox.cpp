/*
 * Starts the application with the toolbox scene as its content.
 */
#include "boot/Launch.h"
#include "samples/toolbox/ToolboxScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartToolboxScene);
}
