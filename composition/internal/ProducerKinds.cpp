#include "composition/internal/ProducerKinds.h"

#include "composition/Exceptions.h"
#include "composition/ISystemBuilder.h"
#include "composition/internal/Product.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>
#include <string_view>

namespace KorvaneModules::DI {

namespace {

using Foundation::ISystem;
using Foundation::ISystemBuilder;

std::vector<WantedInjection> InjectionsOf(const std::vector<TypeInfo::Parameter>& parameters)
{
    std::vector<WantedInjection> wanted;
    for (const TypeInfo::Parameter& parameter : parameters)
        wanted.push_back({parameter.type->target, parameter.name});
    return wanted;
}

std::vector<WantedInjection> InjectionsOfConstructor(const TypeInfo& type)
{
    if (!HasConstructor(type))
        throw std::logic_error("Cannot find constructor for " + type.name);
    return type.constructor ? InjectionsOf(type.constructor->parameters) : std::vector<WantedInjection>();
}

AnyRef Invoke(const TypeInfo& type, std::span<const AnyRef> arguments)
{
    return type.constructor ? type.constructor->make(arguments) : type.createShared();
}

Ref<ISystemBuilder> MakeBuilder(const TypeInfo& builder, std::span<const AnyRef> arguments)
{
    return Invoke(builder, arguments).As<ISystemBuilder>();
}

/// Builders are named after their system. Only one that isn't has to be made, without any service, to tell its system.
const TypeInfo& SystemTypeOf(const TypeInfo& builder)
{
    constexpr std::string_view Ending = "Builder";
    if (builder.fullName.ends_with(Ending)) {
        const std::string_view name(builder.fullName.data(), builder.fullName.size() - Ending.size());
        const TypeInfo* const system = Types::Find(name);
        if (system && system->module == builder.module)
            return *system;
    }
    try {
        const std::vector<AnyRef> none(builder.constructor ? builder.constructor->parameters.size() : 0);
        const TypeId type = MakeBuilder(builder, none)->GetSystemType();
        if (const TypeInfo* const system = Types::Find(type))
            return *system;
        throw std::logic_error("Type is not registered: " + TypeName(type));
    } catch (const std::exception&) {
        std::throw_with_nested(std::logic_error("Cannot find out which system is built by " + builder.fullName));
    }
}

const TypeInfo::Function& BuildMethodOf(const TypeInfo& builder)
{
    const auto named = std::find_if(builder.functions.begin(), builder.functions.end(),
        [](const TypeInfo::Function& function) { return function.name == "Build"; });
    return named == builder.functions.end() ? builder.functions.front() : *named;
}

} // namespace

bool HasConstructor(const TypeInfo& type)
{
    return type.constructor || type.createShared;
}

Producer::Producer(TypeId constructingType, std::vector<WantedInjection> injectionsNeeded)
    : injectionsNeeded(std::move(injectionsNeeded))
    , constructingType(constructingType)
{
}

void Producer::AddFieldsAndPropertiesAsOutput(const TypeInfo& type)
{
    for (const auto& [output, object] : type.AllOutputs())
        producingTypes.push_back({output->type, output->name});
}

void Producer::AddOutput(TypeId type)
{
    producingTypes.push_back({type, SimpleTypeName(type)});
}

const ProducedType* Producer::FindMatchingOutput(TypeId wanted) const
{
    for (const ProducedType& produced : producingTypes) {
        const TypeInfo* const type = Types::Find(produced.Type);
        if (produced.Type == wanted || (type && type->IsA(wanted)))
            return &produced;
    }
    return nullptr;
}

std::string Producer::ToString() const
{
    return Name() + " wrapped by (" + SimpleTypeName(typeid(*this)) + ")";
}

AutoSystemBuilderProducer::AutoSystemBuilderProducer(const TypeInfo& builder)
    : Producer(builder.id, InjectionsOfConstructor(builder))
    , builder(builder)
{
    AddFieldsAndPropertiesAsOutput(SystemTypeOf(builder));
}

Ref<IProduct> AutoSystemBuilderProducer::Construct(std::span<const AnyRef> arguments) const
{
    const Ref<ISystem> system = MakeBuilder(builder, arguments)->Build();
    if (!system)
        throw std::logic_error("Build returned no system");
    return MakeRef<Product>(system, Anatomy());
}

SystemComposerProducer::SystemComposerProducer(const TypeInfo& composer)
    : Producer(composer.id, InjectionsOfConstructor(composer))
    , composer(composer)
{
    AddFieldsAndPropertiesAsOutput(composer);
}

Ref<IProduct> SystemComposerProducer::Construct(std::span<const AnyRef> arguments) const
{
    return MakeRef<Product>(Invoke(composer, arguments), Anatomy());
}

StaticSystemBuilderAsProducer::StaticSystemBuilderAsProducer(const TypeInfo& builder)
    : Producer(builder.id, InjectionsOf(BuildMethodOf(builder).parameters))
    , buildMethod(BuildMethodOf(builder))
{
    const TypeInfo* const system = Types::Find(buildMethod.result->target);
    if (!system)
        throw ReflectionGatheringException("Error building info on " + builder.fullName);
    AddFieldsAndPropertiesAsOutput(*system);
}

Ref<IProduct> StaticSystemBuilderAsProducer::Construct(std::span<const AnyRef> arguments) const
{
    const AnyRef system = buildMethod.call(nullptr, arguments);
    if (!system)
        throw std::logic_error(buildMethod.name + " returned no system");
    return MakeRef<Product>(system, Anatomy());
}

ClassProducer::ClassProducer(const TypeInfo& type)
    : Producer(type.id, InjectionsOfConstructor(type))
    , type(type)
{
    AddOutput(type.id);
}

Ref<IProduct> ClassProducer::Construct(std::span<const AnyRef> arguments) const
{
    return MakeRef<Product>(Invoke(type, arguments), Anatomy());
}

ListOfInstancesProducer::ListOfInstancesProducer(const Engine::ValueType& typeOfList, const std::vector<TypeId>& types)
    : Producer(typeOfList.id,
          [&types] {
              std::vector<WantedInjection> wanted;
              for (const TypeId type : types)
                  wanted.push_back({type, SimpleTypeName(type)});
              return wanted;
          }())
    , typeOfList(typeOfList)
{
    AddOutput(typeOfList.id);
}

Ref<IProduct> ListOfInstancesProducer::Construct(std::span<const AnyRef> arguments) const
{
    const std::shared_ptr<void> list = typeOfList.create();
    const Engine::ValueType& elementType = typeOfList.inner();
    for (const AnyRef& argument : arguments) {
        void* const element = typeOfList.append(list.get());
        if (!argument)
            continue;
        const void* const value = argument.As(elementType.id);
        if (value && elementType.assign)
            elementType.assign(element, value);
        else if (!elementType.setReference || !elementType.setReference(element, argument))
            throw std::invalid_argument(
                SimpleTypeName(argument.Type()) + " is no element for a list of " + SimpleTypeName(elementType.target));
    }
    return MakeRef<Product>(AnyRef(list, typeOfList.id), Anatomy());
}

} // namespace KorvaneModules::DI
