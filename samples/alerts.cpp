/*
 * Launches the program with StartAlertScene and returns what Launch gives.
 */
#include "boot/Launch.h"
#include "samples/alerts/AlertScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartAlertScene);
}
