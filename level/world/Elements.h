#pragma once

#include "level/world/IElements.h"

namespace KorvaneModules::Quarlow {

class Elements final : public IElements {
public:
    const OrderedMap<std::string, OrderedSet<Handle<Element>>>& ActiveElementsById() const override
    {
        return activeElementsById;
    }
    Event<Element&>& ElementAdded() override { return elementAdded; }
    Event<Element&>& ElementRemoved() override { return elementRemoved; }
    std::vector<Handle<Element>> IterateElements() const override;

    /// Raises `ElementAdded` also for one that is there already.
    void Add(Element& element);
    /// One that isn't there raises nothing.
    void Remove(Element& element);

private:
    OrderedMap<std::string, OrderedSet<Handle<Element>>> activeElementsById;
    Event<Element&> elementAdded;
    Event<Element&> elementRemoved;
};

} // namespace KorvaneModules::Quarlow
