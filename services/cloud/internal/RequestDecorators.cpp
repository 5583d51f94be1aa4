/*
 * Gathers the fields that registered providers add to request bodies: pairs for the context, and
 * metadata decorators chosen by endpoint pattern.
 */
#include "services/cloud/internal/RequestDecorators.h"

#include "services/cloud/EndpointWildcardMatcher.h"
#include "services/cloud/internal/AddFields.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

JsonTable ContextDecorator::GetContextDecorationData() const
{
    JsonTable fields;
    for (const Ref<IContextDecorationProvider>& provider : providers) {
        const std::string key = provider->GetKey();
        const std::string value = provider->GetValue();
        // A pair with an empty key or value is left out altogether, so a provider can opt out of a
        // request by returning an empty text.
        if (!key.empty() && !value.empty())
            AddFields(fields, {{key, value}});
    }
    return fields;
}

void RequestMetaDataDecoratorRegistry::RegisterProvider(const Ref<IRequestMetaDataDecorator>& decorator)
{
    for (const std::string& pattern : decorator->GetEndPoints())
        decoratorsByPattern[pattern].push_back(decorator);
}

std::vector<Ref<IRequestMetaDataDecorator>> RequestMetaDataDecoratorRegistry::GetProviders(
    const std::string& endPoint) const
{
    for (const auto& [pattern, decorators] : decoratorsByPattern) {
        // The first match in the map's order wins: if two patterns fit the endpoint, the
        // decorators of the second are not returned.
        if (EndpointWildcardMatcher::IsMatch(endPoint, pattern))
            return decorators;
    }
    return {};
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
