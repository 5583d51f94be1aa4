#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::Quarlow {

class Element;

/// The living elements of a level.
class IElements {
public:
    virtual ~IElements() = default;

    /// Ids whose elements are all gone stay in the map, with an empty set.
    virtual const OrderedMap<std::string, OrderedSet<Handle<Element>>>& ActiveElementsById() const = 0;
    virtual Event<Element&>& ElementAdded() = 0;
    virtual Event<Element&>& ElementRemoved() = 0;
    /// All of them, id by id. A copy: elements may come and go while it is walked.
    virtual std::vector<Handle<Element>> IterateElements() const = 0;
};

} // namespace KorvaneModules::Quarlow
