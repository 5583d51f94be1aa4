#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::Quarlow {

/// They belong to the level's module.
void RegisterBoosterTypes(Engine::TypeModule& module);

} // namespace Client::Quarlow
