#pragma once

#include "composition/Names.h"

#include <string_view>

namespace KorvaneModules::DI {

class IDIInstanceLocator;

/// Calls registered static functions with what the container has built.
class MethodInvoker {
public:
    template <class T> static AnyRef ResolveStaticMethod(const IDIInstanceLocator& locator, std::string_view method)
    {
        return ResolveStaticMethod(locator, typeid(T), method);
    }
    /// Throws when there is no such function, or when nobody offers one of its parameters.
    static AnyRef ResolveStaticMethod(const IDIInstanceLocator& locator, TypeId type, std::string_view method);
};

} // namespace KorvaneModules::DI
