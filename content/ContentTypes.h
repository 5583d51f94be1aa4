#pragma once

namespace Engine {
class TypeModule;
}

/// The classes of the content rooms, in order.
void RegisterContentTypes(Engine::TypeModule& module);
