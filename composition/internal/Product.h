#pragma once

#include "composition/IProduct.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace KorvaneModules::DI {

/// A made object and, when composite, what it gives to others. That is read once, here: what a system sets later stays
/// unseen.
class Product : public IProduct {
public:
    Product(AnyRef made, IProduct::Anatomy anatomy);

    AnyRef GetInstance(TypeId type) override;
    AnyRef WrappedInstance() const override { return wrappedInstance; }
    bool CanBeNull() const override { return false; }
    const std::vector<AnyRef>& Instances() const { return instances; }
    std::string ToString() const;

private:
    void AddFieldsAndPropertiesAsInstances();
    AnyRef Find(TypeId type) const;

    std::unordered_map<TypeId, AnyRef> lookupCache;
    std::vector<AnyRef> instances;
    AnyRef wrappedInstance;
};

/// An object that was bound, or none on purpose.
class CustomInstance final : public Product {
public:
    explicit CustomInstance(AnyRef bound)
        : Product(std::move(bound), IProduct::Anatomy::Single)
    {
    }
    bool CanBeNull() const override { return true; }
    std::string GetTypeName() const { return WrappedInstance() ? SimpleTypeName(WrappedInstance().Type()) : "null"; }
};

/// A list that was bound. It has no producer, since nobody but one consumer gets it.
class ListOfInstancesResult final : public Product {
public:
    explicit ListOfInstancesResult(AnyRef list)
        : Product(std::move(list), IProduct::Anatomy::Single)
    {
    }
};

/// Stands in for what couldn't be built; the reason is reported where it failed.
class BadProduct final : public IProduct {
public:
    AnyRef GetInstance(TypeId) override { return nullptr; }
    AnyRef WrappedInstance() const override { return nullptr; }
    bool CanBeNull() const override { return true; }
};

} // namespace KorvaneModules::DI
