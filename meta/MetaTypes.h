#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterMetaTypes();

// `RegisterMetaTypes` calls these. Each is defined in the folder whose types it adds.

namespace Client::Quarlow {
void RegisterHudTypes(Engine::TypeModule& module);
}

namespace Client::ViewControllers {
void RegisterLevelFlowTypes(Engine::TypeModule& module);
}

namespace Client::WinStreak {
void RegisterWinStreakTypes(Engine::TypeModule& module);
}

namespace Client {
void RegisterCollectionEventTypes(Engine::TypeModule& module);
void RegisterCompletionistTypes(Engine::TypeModule& module);
} // namespace Client

namespace Client::MainFlow {
void RegisterMainFlowTypes(Engine::TypeModule& module);
}
