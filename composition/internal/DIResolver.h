#pragma once

#include "composition/IDIResolver.h"
#include "composition/internal/RecursiveResolver.h"

#include <optional>
#include <vector>

namespace KorvaneModules::DI {

/// Takes requests from outside and collects the errors of a batch.
class DIResolver final : public IDIResolver {
public:
    DIResolver(const ConfigurationQuery& configurationQuery, Producers& producers, ProductCache& productCache);

    Event<>& ResolveBatchStarted() override { return resolveBatchStarted; }
    Event<>& ResolveBatchEnded() override { return resolveBatchEnded; }
    using IDIResolver::Resolve;
    AnyRef Resolve(TypeId type) override { return Resolve({{type}, nullptr}); }
    AnyRef ResolveIntoDependantType(TypeId type, TypeId consumer) override;
    void BeginResolveBatch() override;
    void EndResolveBatch() override;

    void Add(Ref<const Error> error) { errorBatch->push_back(std::move(error)); }
    RecursiveResolver& GetRecursiveResolver() { return recursiveResolver; }

private:
    AnyRef Resolve(const ConsumingInjection& injection);

    Event<> resolveBatchStarted;
    Event<> resolveBatchEnded;
    RecursiveResolver recursiveResolver;
    std::optional<std::vector<Ref<const Error>>> errorBatch; // absent: no batch is open
    Producers& producers;
};

} // namespace KorvaneModules::DI
