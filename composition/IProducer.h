#pragma once

#include "composition/IProduct.h"
#include "composition/WantedInjection.h"

#include <span>
#include <string>
#include <vector>

namespace KorvaneModules::DI {

/// Something that a producer offers.
struct ProducedType {
    TypeId Type;
    std::string Label;
};

/// Knows how to make one thing: what that needs, what it offers, how it is constructed. Lives as long as the container.
class IProducer {
public:
    virtual ~IProducer() = default;

    virtual std::string Name() const = 0;
    virtual const std::vector<WantedInjection>& InjectionsNeeded() const = 0;
    virtual TypeId ConstructingType() const = 0;
    virtual IProduct::Anatomy Anatomy() const = 0;
    /// One argument for each needed injection, none where there is none.
    virtual Ref<IProduct> Construct(std::span<const AnyRef> arguments) const = 0;
    /// The first output that can be used as `wanted`, or null.
    virtual const ProducedType* FindMatchingOutput(TypeId wanted) const = 0;
};

} // namespace KorvaneModules::DI
