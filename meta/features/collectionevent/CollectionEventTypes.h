/*
 * Declares the call that registers the collection event's types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace Client {

void RegisterCollectionEventTypes(Engine::TypeModule& module);

} // namespace Client
