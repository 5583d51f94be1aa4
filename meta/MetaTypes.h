#pragma once

namespace Engine {
class TypeModule;
}

namespace Client {

void RegisterMetaTypes(Engine::TypeModule& module);

} // namespace Client
