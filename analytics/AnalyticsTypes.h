#pragma once

namespace Engine {
class TypeModule;
}

void RegisterAnalyticsTypes(Engine::TypeModule& module);
