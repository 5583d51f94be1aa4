#include "composition/internal/ProducerCreators.h"

#include "composition/ISystemBuilder.h"
#include "composition/ISystemComposer.h"
#include "composition/Instantiation.h"
#include "composition/internal/ProducerKinds.h"

#include <algorithm>

namespace KorvaneModules::DI {

using Engine::TypeKind;

std::unique_ptr<IProducer> CreatorOfAutoSystemBuilders::MakeProducerFromScannedType(const TypeInfo& type) const
{
    if (type.kind == TypeKind::Interface || !type.IsA(typeid(Foundation::ISystemBuilder)))
        return nullptr;
    return std::make_unique<AutoSystemBuilderProducer>(type);
}

std::unique_ptr<IProducer> CreatorOfStaticSystemBuilders::MakeProducerFromScannedType(const TypeInfo& type) const
{
    const bool takesNothing = !type.constructor || type.constructor->parameters.empty();
    if (type.kind == TypeKind::Interface || !type.name.ends_with("SystemBuilder") || !takesNothing
        || std::ranges::none_of(type.functions, &TypeInfo::Function::isStatic))
        return nullptr;
    return std::make_unique<StaticSystemBuilderAsProducer>(type);
}

std::unique_ptr<IProducer> CreatorOfSystemComposers::MakeProducerFromScannedType(const TypeInfo& type) const
{
    if (type.kind == TypeKind::Interface || !type.IsA(typeid(SystemComposition::ISystemComposer)))
        return nullptr;
    return std::make_unique<SystemComposerProducer>(type);
}

std::unique_ptr<IProducer> CreatorOfNormalClasses::MakeProducerFromScannedType(const TypeInfo& type) const
{
    if (type.kind != TypeKind::Class || type.isAbstract || !HasConstructor(type))
        return nullptr;
    return std::make_unique<ClassProducer>(type);
}

} // namespace KorvaneModules::DI
