/*
 * Makes objects from registered type information and finds out which system a builder stands for.
 * SystemTypeOf tries the builder's name first and falls back on Instantiate to ask a real builder.
 */
#include "composition/Instantiation.h"

#include "composition/ISystemBuilder.h"
#include "engine/types/Types.h"

#include <exception>
#include <stdexcept>
#include <string_view>

namespace KorvaneModules::DI {

bool HasConstructor(const TypeInfo& type)
{
    return type.constructor || type.createShared;
}

AnyRef Instantiate(const TypeInfo& type, std::span<const AnyRef> arguments)
{
    // A registered constructor takes precedence. Without one the arguments are ignored, and
    // createShared must be set, which HasConstructor tells beforehand.
    return type.constructor ? type.constructor->make(arguments) : type.createShared();
}

const TypeInfo& SystemTypeOf(const TypeInfo& builder)
{
    constexpr std::string_view Ending = "Builder";
    // For example, Audio.MixerBuilder is looked up as Audio.Mixer.
    if (builder.fullName.ends_with(Ending)) {
        const std::string_view name(builder.fullName.data(), builder.fullName.size() - Ending.size());
        const TypeInfo* const system = Types::Find(name);
        // A type of that name in another module doesn't count; the builder is then asked instead.
        if (system && system->module == builder.module)
            return *system;
    }
    try {
        // One empty reference for each parameter, so a builder whose constructor uses its services
        // can fail here.
        const std::vector<AnyRef> none(builder.constructor ? builder.constructor->parameters.size() : 0);
        const TypeId type = Instantiate(builder, none).As<Foundation::ISystemBuilder>()->GetSystemType();
        if (const TypeInfo* const system = Types::Find(type))
            return *system;
        // Caught just below like any other failure, so callers get it nested in the error that
        // names the builder.
        throw std::logic_error("Type is not registered: " + TypeName(type));
    } catch (const std::exception&) {
        std::throw_with_nested(std::logic_error("Cannot find out which system is built by " + builder.fullName));
    }
}

} // namespace KorvaneModules::DI
