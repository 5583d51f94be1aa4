#include "services/accounts/internal/SessionHandlers.h"

#include "engine/Application.h"
#include "runtime/device/ActivityManager.h"

namespace KorvaneModules::AccountModule::Commands {

void AndroidSessionHandler::PushIgnoreAppResume()
{
    ActivityManager::PushIgnoreNextOnResumeEventIfNoNewIntent();
}

void AndroidSessionHandler::PopIgnoreAppResume()
{
    // A login may end with the application, and then there is no next frame to do it in.
    const Engine::Application* const application = Engine::Application::CurrentOrNull();
    if (application && !application->HasEnded())
        ActivityManager::PopIgnoreNextOnResumeEventIfNoNewIntent();
}

} // namespace KorvaneModules::AccountModule::Commands
