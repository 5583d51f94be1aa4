/*
 * Declares the registration of crash types; a forward declaration of `TypeModule` suffices for the
 * reference.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::CrashSdk {

void RegisterCrashTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::CrashSdk
