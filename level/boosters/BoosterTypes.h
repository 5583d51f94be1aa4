#pragma once

namespace Engine {
class TypeModule;
}

namespace Client::Quarlow {

/// The boosters, and what the hole shows and sounds like. They belong to the level's module.
void RegisterBoosterTypes(Engine::TypeModule& module);

} // namespace Client::Quarlow
