/*
 * Starts the application with the skeleton scene as its content.
 */
#include "boot/Launch.h"
#include "samples/skeleton/SkeletonScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartSkeletonScene);
}
