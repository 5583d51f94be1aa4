#pragma once

namespace Engine {
class TypeModule;
}

void RegisterAccountTypes(Engine::TypeModule& module);
