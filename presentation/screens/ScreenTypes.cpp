/*
 * Hands the types of the screens to the engine's type module in a single call: the canvas view and
 * its settings, the full screen system with its builder and console commands, the two composers
 * and the player consent system. It only names the types and creates no object of them.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/CanvasViewSettings.h"
#include "presentation/screens/ClientUISystemComposer.h"
#include "presentation/screens/FullScreenConsoleCommands.h"
#include "presentation/screens/FullScreenSystemBuilder.h"
#include "presentation/screens/PlayerConsentSystemBuilder.h"
#include "presentation/screens/ViewControllersSystem.h"

void RegisterScreenTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;

    module.Add<CanvasViewPresentation::CanvasView, CanvasViewPresentation::CanvasViewSettings>();
    module.Add<FullScreen::FullScreenSystem, FullScreen::FullScreenSystemBuilder,
        FullScreen::ConsoleCommands::FullScreenConsoleCommands>();
    module.Add<Client::ScreenManagement::ClientUISystemComposer>();
    module.Add<KorvaneModules::ViewControllers::ViewControllersSystem>();
    module.Add<PlayerConsent::PlayerConsentSystem, PlayerConsent::PlayerConsentSystemBuilder>();
}
