/*
 * Builds the exception for access through an empty reference, naming the type from its id or,
 * where the type is only declared, from the signature text of a template function.
 */
#include "engine/core/NoneError.h"

namespace Engine {

NoneError::NoneError(TypeId type)
    : NoneError(TypeName(type))
{
}

NoneError::NoneError(const std::string& typeName)
    : std::runtime_error("There is no object of type " + typeName)
{
}

void ThrowNone(TypeId type)
{
    throw NoneError(type);
}

void ThrowNoneOf(std::string_view signature)
{
    // "void Engine::ThrowNone() [T = Client::Quarlow::HoleController]"
    const size_t start = signature.rfind("T = ") + 4;
    // For the signature above this cuts out "Client::Quarlow::HoleController", which the loop
    // turns into "Client.Quarlow.HoleController".
    std::string name(signature.substr(start, signature.rfind(']') - start));
    for (size_t at = name.find("::"); at != std::string::npos; at = name.find("::", at))
        name.replace(at, 2, ".");
    throw NoneError(name);
}

} // namespace Engine
