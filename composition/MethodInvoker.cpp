/*
 * Looks up a registered static function by name, fills its parameters from what the container has
 * built and calls it. Nothing is built for the call: when the locator throws for a parameter, the
 * function isn't run.
 */
#include "composition/MethodInvoker.h"

#include "composition/IDIInstanceLocator.h"
#include "engine/types/Types.h"

#include <fmt/format.h>
#include <stdexcept>
#include <vector>

namespace KorvaneModules::DI {

AnyRef MethodInvoker::ResolveStaticMethod(const IDIInstanceLocator& locator, TypeId type, std::string_view method)
{
    if (const TypeInfo* const info = Types::Find(type)) {
        for (const TypeInfo::Function& function : info->functions) {
            // The first static function of that name is taken; overloads registered after it are
            // not tried.
            if (function.name != method || !function.isStatic)
                continue;
            std::vector<AnyRef> arguments;
            for (const TypeInfo::Parameter& parameter : function.parameters)
                arguments.push_back(locator.Get(parameter.type->target));
            return function.call(nullptr, arguments);
        }
    }
    throw std::invalid_argument(fmt::format("No static method \"{}\" is registered for {}", method, TypeName(type)));
}

} // namespace KorvaneModules::DI
