/*
 * Makes readable type names out of the compiler's mangled ones, with dots in place of "::".
 */
#include "engine/core/TypeId.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

namespace Engine {

std::string TypeName(TypeId type)
{
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> demangled(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    // A name that can't be demangled is used as it is.
    std::string name = status == 0 ? demangled.get() : type.name();
    for (size_t at = name.find("::"); at != std::string::npos; at = name.find("::", at))
        name.replace(at, 2, ".");
    return name;
}

std::string SimpleTypeName(TypeId type)
{
    // "A.B<C.D>" gives "B<C.D>", as the search for the dot runs backwards from the '<'. Without a
    // dot, npos + 1 wraps to 0 and the whole name is returned.
    const std::string name = TypeName(type);
    // Template arguments may hold dots of their own.
    return name.substr(name.rfind('.', name.find('<')) + 1);
}

} // namespace Engine
