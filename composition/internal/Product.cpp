/*
 * Gives out a made object, or something that it provides, by type. The constructor of a composite
 * reads its outputs into instances once; GetInstance then tries the wrapped object first and those
 * after it, and keeps each answer by type.
 */
#include "composition/internal/Product.h"

#include "engine/types/Types.h"

#include <stdexcept>

namespace KorvaneModules::DI {

Product::Product(AnyRef made, IProduct::Anatomy anatomy)
    : wrappedInstance(std::move(made))
{
    if (anatomy == IProduct::Anatomy::Composite)
        AddFieldsAndPropertiesAsInstances();
}

AnyRef Product::GetInstance(TypeId type)
{
    // An empty answer is kept as well, so a type that nothing fits is searched for just once.
    const auto [answer, isNew] = lookupCache.try_emplace(type);
    if (isNew)
        answer->second = Find(type);
    return answer->second;
}

AnyRef Product::Find(TypeId type) const
{
    if (wrappedInstance.As(type))
        return wrappedInstance;
    // When several outputs fit, the one that AllOutputs listed first wins.
    for (const AnyRef& instance : instances) {
        if (instance.As(type))
            return instance;
    }
    return nullptr;
}

std::string Product::ToString() const
{
    return (wrappedInstance ? SimpleTypeName(wrappedInstance.Type()) : "Null") + " (Wrapped)";
}

void Product::AddFieldsAndPropertiesAsInstances()
{
    const TypeInfo* const type = Types::Find(wrappedInstance.Type());
    if (!type)
        throw std::logic_error(
            "Nobody knows what the system gives, its type is not registered: " + TypeName(wrappedInstance.Type()));
    for (const auto& [output, object] : type->AllOutputs(wrappedInstance.Get()))
        instances.push_back(output->read(object));
}

} // namespace KorvaneModules::DI
