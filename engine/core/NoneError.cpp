#include "engine/core/NoneError.h"

namespace Engine {

NoneError::NoneError(TypeId type)
    : std::runtime_error("There is no object of type " + TypeName(type))
{
}

void ThrowNone(TypeId type)
{
    throw NoneError(type);
}

} // namespace Engine
