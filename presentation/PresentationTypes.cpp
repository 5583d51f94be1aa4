/*
 * Adds a module to the type registry for each presentation package and hands it to the function
 * that fills it. Those functions are defined with their types, so a new package needs a
 * declaration in the header, a definition in its own folder and a call here.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/Types.h"

using Engine::Types;

// Nothing is passed from one call to the next: each function gets just the module that `AddModule`
// returned for its package's name.
void RegisterPresentationTypes()
{
    KorvaneModules::Audio::RegisterAudioTypes(Types::AddModule("com.vudaradidave.audio"));
    RegisterScreenTypes(Types::AddModule("com.vudaradidave.screens"));
    KorvaneModules::SharedViewControllers::RegisterDialogTypes(
        Types::AddModule("com.vudaradidave.shared-view-controllers"));
    Client::UI::RegisterInterfaceElementTypes(Types::AddModule("com.vudaradidave.interface-elements"));
    KorvaneModules::SceneObjectAnimations::RegisterSceneObjectAnimationTypes(
        Types::AddModule("com.vudaradidave.scene-object-animations"));
    RegisterHapticTypes(Types::AddModule("com.vudaradidave.haptics"));
    RegisterCanvasTypes(Types::AddModule("com.vudaradidave.canvas"));
    Client::RegisterInGameTutorialTypes(Types::AddModule("com.vudaradidave.level-tutorials"));
    KorvaneModules::ViewTutorials::RegisterViewTutorialTypes(Types::AddModule("com.vudaradidave.view-tutorials"));
    Client::RegisterTutorialContentTypes(Types::AddModule("com.vudaradidave.tutorial-content"));
    Client::RegisterComponentTutorialTypes(Types::AddModule("com.vudaradidave.component-tutorials"));
    Client::UI::RegisterPreviewTypes(Types::AddModule("com.vudaradidave.preview"));
}
