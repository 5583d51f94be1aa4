/*
 * Holds the two registries that extend request bodies, one for the context and one for metadata by
 * endpoint pattern.
 */
#pragma once

#include "services/cloud/RequestDecoration.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

class ContextDecorator final : public IContextDecorator {
public:
    JsonTable GetContextDecorationData() const override;
    void Register(Ref<IContextDecorationProvider> provider) override { providers.push_back(std::move(provider)); }

private:
    // Asked again at each call, so a provider may change its answer between requests.
    std::vector<Ref<IContextDecorationProvider>> providers;
};

class RequestMetaDataDecoratorRegistry final : public IRequestMetaDataDecoratorRegistry {
public:
    void RegisterProvider(const Ref<IRequestMetaDataDecorator>& decorator) override;
    std::vector<Ref<IRequestMetaDataDecorator>> GetProviders(const std::string& endPoint) const override;

private:
    // The keys may hold wildcards, so GetProviders goes through them instead of looking the
    // endpoint up.
    OrderedMap<std::string, std::vector<Ref<IRequestMetaDataDecorator>>> decoratorsByPattern;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
