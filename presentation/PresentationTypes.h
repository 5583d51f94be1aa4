#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterPresentationTypes();

// `RegisterPresentationTypes` calls these. Each is defined in the folder whose types it adds.
void RegisterScreenTypes(Engine::TypeModule& module);
void RegisterHapticTypes(Engine::TypeModule& module);
void RegisterCanvasTypes(Engine::TypeModule& module);

namespace KorvaneModules::Audio {
void RegisterAudioTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::SharedViewControllers {
void RegisterDialogTypes(Engine::TypeModule& module);
}

namespace Client::UI {
void RegisterInterfaceElementTypes(Engine::TypeModule& module);
void RegisterPreviewTypes(Engine::TypeModule& module);
} // namespace Client::UI

namespace KorvaneModules::SceneObjectAnimations {
void RegisterSceneObjectAnimationTypes(Engine::TypeModule& module);
}

namespace Client {
void RegisterInGameTutorialTypes(Engine::TypeModule& module);
void RegisterTutorialContentTypes(Engine::TypeModule& module);
void RegisterComponentTutorialTypes(Engine::TypeModule& module);
} // namespace Client

namespace KorvaneModules::ViewTutorials {
void RegisterViewTutorialTypes(Engine::TypeModule& module);
}
