#pragma once

namespace Engine {
class TypeModule;
}

void RegisterServiceTypes(Engine::TypeModule& module);
