#include "composition/internal/ProducerKinds.h"

#include "composition/Exceptions.h"
#include "composition/ISystemBuilder.h"
#include "composition/Instantiation.h"
#include "composition/internal/Product.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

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

const TypeInfo::Function& BuildMethodOf(const TypeInfo& builder)
{
    auto found = std::ranges::find(builder.functions, "Build", &TypeInfo::Function::name);
    if (found == builder.functions.end())
        found = std::ranges::find_if(builder.functions, &TypeInfo::Function::isStatic);
    if (found == builder.functions.end() || !found->isStatic || !found->result || !Types::Find(found->result->target))
        throw ReflectionGatheringException("Error building info on " + builder.fullName);
    return *found;
}

} // namespace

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
    const Ref<ISystem> system = Instantiate(builder, arguments).As<ISystemBuilder>()->Build();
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
    return MakeRef<Product>(Instantiate(composer, arguments), Anatomy());
}

StaticSystemBuilderAsProducer::StaticSystemBuilderAsProducer(const TypeInfo& builder)
    : Producer(builder.id, InjectionsOf(BuildMethodOf(builder).parameters))
    , buildMethod(BuildMethodOf(builder))
{
    AddFieldsAndPropertiesAsOutput(*Types::Find(buildMethod.result->target));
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
    return MakeRef<Product>(Instantiate(type, arguments), Anatomy());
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
