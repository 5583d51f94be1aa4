#pragma once

#include "composition/IProducerCreator.h"

namespace KorvaneModules::DI {

/// Classes that implement `ISystemBuilder`.
class CreatorOfAutoSystemBuilders final : public IProducerCreator {
public:
    std::unique_ptr<IProducer> MakeProducerFromScannedType(const TypeInfo& type) const override;
};

/// Classes named "...SystemBuilder" that have nothing but static functions to offer.
class CreatorOfStaticSystemBuilders final : public IProducerCreator {
public:
    std::unique_ptr<IProducer> MakeProducerFromScannedType(const TypeInfo& type) const override;
};

/// Classes that implement `ISystemComposer`.
class CreatorOfSystemComposers final : public IProducerCreator {
public:
    std::unique_ptr<IProducer> MakeProducerFromScannedType(const TypeInfo& type) const override;
};

/// Every other class of which there can be objects.
class CreatorOfNormalClasses final : public IProducerCreator {
public:
    std::unique_ptr<IProducer> MakeProducerFromScannedType(const TypeInfo& type) const override;
};

} // namespace KorvaneModules::DI
