#pragma once

namespace Engine {
class TypeModule;
}

void RegisterDeviceTypes(Engine::TypeModule& module);
