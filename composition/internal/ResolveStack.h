#pragma once

#include "composition/ResolveStep.h"

#include <vector>

namespace KorvaneModules::DI {

class RecursiveResolver;

/// The steps in progress, outermost first. Stops what would never end.
class ResolveStack {
public:
    /// The first listener of the resolver's steps, so that all others find the stack up to date.
    explicit ResolveStack(RecursiveResolver& resolver);

    const std::vector<Ref<ResolveStep>>& Steps() const { return steps; }
    size_t Count() const { return steps.size(); }
    const ResolveStep& operator[](size_t position) const { return *steps.at(position); }

private:
    /// Throws when the consumer already waits for something, or when the steps lie too deep.
    void WillAcquireNode(const Ref<ResolveStep>& step);
    void DidAcquireNode();

    std::vector<Ref<ResolveStep>> steps;
    Subscription preResolveStep;
    Subscription postResolveStep;
};

} // namespace KorvaneModules::DI
