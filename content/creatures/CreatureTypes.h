#pragma once

namespace Engine {
class TypeModule;
}

void RegisterCreatureTypes(Engine::TypeModule& module);
