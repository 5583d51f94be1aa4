#pragma once

namespace Engine {
class TypeModule;
}

/// What the container and the content know of logging, constants and assets.
void RegisterFoundationTypes(Engine::TypeModule& module);
