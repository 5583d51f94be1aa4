/*
 * Declares the one call that registers the completionist's types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client {

void RegisterCompletionistTypes(Engine::TypeModule& module);

} // namespace Client
