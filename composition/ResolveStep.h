#pragma once

#include "composition/Binding.h"
#include "composition/IProduct.h"
#include "composition/WantedInjection.h"

#include <optional>
#include <vector>

namespace KorvaneModules::DI {

class Error;

/// Which producer answers a wanted injection: either one is chosen, or there is an error.
struct MatchResult {
    const IProducer* ChosenProducer = nullptr;
    std::optional<Binding<TypeSpecification>> Configuration = {}; // when another type was looked for instead
    bool WasAutoSelected = false; // chosen among several
    Ref<const DI::Error> Error = {};
};

struct ConstructionResult {
    Ref<IProduct> node;
    std::vector<Ref<const Error>> errors = {};
    double timeInMs = 0.0; // in the constructor, without what it needed
};

/// One wanted injection on its way to an answer. Diagnostics may keep it.
struct ResolveStep {
    ConsumingInjection InjectionPoint;
    std::optional<MatchResult> Match = {}; // absent when something was bound
    Ref<IProduct> Result = {};
    std::optional<ConstructionResult> Construction = {}; // only when this very step built something
    std::vector<Ref<const Error>> ExternalErrors = {}; // from listeners of `PostResolveStep`

    /// In the order in which they are reported.
    std::vector<Ref<const Error>> EnumerateErrors() const;
};

} // namespace KorvaneModules::DI
