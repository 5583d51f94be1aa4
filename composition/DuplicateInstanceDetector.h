#pragma once

#include "composition/ResolveStep.h"
#include "engine/types/AnyRef.h"

#include <unordered_map>

namespace KorvaneModules::DI {

class DIContainer;
class ResolveStack;

/// Reports when a second object of one type is made: mostly a class that a builder makes by hand and that the container
/// then makes again for someone who asked for the class instead of its interface.
class DuplicateInstanceDetector {
public:
    explicit DuplicateInstanceDetector(DIContainer& container);

private:
    struct Entry {
        AnyRef instance;
        Ref<ResolveStep> originalStep;
    };

    void Check(const Ref<ResolveStep>& step);
    void Check(const AnyRef& instance, const Ref<ResolveStep>& step);

    const ResolveStack& stack;
    std::unordered_map<TypeId, Entry> typesCreated;
    Subscription postResolveStep;
};

} // namespace KorvaneModules::DI
