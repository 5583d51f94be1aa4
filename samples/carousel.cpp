/*
 * Launches the program with StartCarouselScene and returns what Launch gives.
 */
#include "boot/Launch.h"
#include "samples/carousel/CarouselScene.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, &StartCarouselScene);
}
