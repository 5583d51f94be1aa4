#pragma once

#include "composition/Names.h"
#include "engine/types/AnyRef.h"

namespace KorvaneModules::DI {

class IProducer;

/// What a producer made, or what stands in for it.
class IProduct {
public:
    enum class Anatomy {
        Single = 0, // offers only the object that was made
        Composite = 1, // offers that object and what it gives to others
    };

    virtual ~IProduct() = default;

    /// Null when it failed, or when nobody built it.
    const IProducer* GetProducer() const { return producer; }
    void SetProducer(const IProducer* value) { producer = value; }

    /// The object of that type, none when it offers none.
    virtual AnyRef GetInstance(TypeId type) = 0;
    virtual AnyRef WrappedInstance() const = 0;
    /// Whether none is a fine answer, or one that was reported already.
    virtual bool CanBeNull() const = 0;

private:
    const IProducer* producer = nullptr;
};

} // namespace KorvaneModules::DI
