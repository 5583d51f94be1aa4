#pragma once

#include "composition/IProducer.h"

#include <memory>

namespace KorvaneModules::DI {

/// Recognises one kind of class that the container can build.
class IProducerCreator {
public:
    virtual ~IProducerCreator() = default;
    /// Null when the type is not of that kind.
    virtual std::unique_ptr<IProducer> MakeProducerFromScannedType(const TypeInfo& type) const = 0;
};

} // namespace KorvaneModules::DI
