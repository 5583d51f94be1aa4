#pragma once

#include "composition/IProducer.h"
#include "engine/types/TypeInfo.h"

#include <string>
#include <vector>

namespace KorvaneModules::DI {

/// What all kinds of producers share.
class Producer : public IProducer {
public:
    std::string Name() const override { return SimpleTypeName(constructingType); }
    const std::vector<WantedInjection>& InjectionsNeeded() const override { return injectionsNeeded; }
    TypeId ConstructingType() const override { return constructingType; }
    const ProducedType* FindMatchingOutput(TypeId wanted) const override;

    /// Everything that it offers.
    const std::vector<ProducedType>& ProducingTypes() const { return producingTypes; }
    /// "ClockSystem wrapped by (SystemComposerProducer)"
    std::string ToString() const;

protected:
    Producer(TypeId constructingType, std::vector<WantedInjection> injectionsNeeded);
    void AddFieldsAndPropertiesAsOutput(const TypeInfo& type);
    void AddOutput(TypeId type);

private:
    std::vector<ProducedType> producingTypes;
    std::vector<WantedInjection> injectionsNeeded;
    TypeId constructingType;
};

/// Builds a system through its `ISystemBuilder`, and offers what the system gives.
class AutoSystemBuilderProducer final : public Producer {
public:
    explicit AutoSystemBuilderProducer(const TypeInfo& builder);
    IProduct::Anatomy Anatomy() const override { return IProduct::Anatomy::Composite; }
    Ref<IProduct> Construct(std::span<const AnyRef> arguments) const override;

private:
    const TypeInfo& builder;
};

/// Builds an `ISystemComposer`, and offers what it gives.
class SystemComposerProducer final : public Producer {
public:
    explicit SystemComposerProducer(const TypeInfo& composer);
    IProduct::Anatomy Anatomy() const override { return IProduct::Anatomy::Composite; }
    Ref<IProduct> Construct(std::span<const AnyRef> arguments) const override;

private:
    const TypeInfo& composer;
};

/// Builds a system through a static function of a class that is named as a builder.
class StaticSystemBuilderAsProducer final : public Producer {
public:
    explicit StaticSystemBuilderAsProducer(const TypeInfo& builder);
    IProduct::Anatomy Anatomy() const override { return IProduct::Anatomy::Composite; }
    Ref<IProduct> Construct(std::span<const AnyRef> arguments) const override;

private:
    const TypeInfo::Function& buildMethod;
};

/// Builds an object of a plain class, and offers just that.
class ClassProducer final : public Producer {
public:
    explicit ClassProducer(const TypeInfo& type);
    IProduct::Anatomy Anatomy() const override { return IProduct::Anatomy::Single; }
    Ref<IProduct> Construct(std::span<const AnyRef> arguments) const override;

    const TypeInfo& Type() const { return type; }

private:
    const TypeInfo& type;
};

/// Makes a list with one object for each of some types.
class ListOfInstancesProducer final : public Producer {
public:
    ListOfInstancesProducer(const Engine::ValueType& typeOfList, const std::vector<TypeId>& types);
    IProduct::Anatomy Anatomy() const override { return IProduct::Anatomy::Single; }
    Ref<IProduct> Construct(std::span<const AnyRef> arguments) const override;

private:
    const Engine::ValueType& typeOfList;
};

} // namespace KorvaneModules::DI
