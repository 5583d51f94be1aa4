#pragma once

namespace Engine {
class TypeModule;
}

void RegisterAnalyticsStateTypes(Engine::TypeModule& module);
