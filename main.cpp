#include "boot/Launch.h"
#include "boot/LevelGame.h"

int main(int argumentCount, char** arguments)
{
    return Launch(argumentCount, arguments, [] { StartLevelGame("01-Picnic"); });
}
