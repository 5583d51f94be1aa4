#pragma once

namespace Engine {
class TypeModule;
}

void RegisterMiscTypes(Engine::TypeModule& module);
