#include "boot/FirstScene.h"
#include "boot/GameTypes.h"
#include "engine/Application.h"

int main()
{
    RegisterGameTypes();
    Engine::Application application(Engine::ApplicationSettings{});
    StartFirstScene();
    application.Run();
}
