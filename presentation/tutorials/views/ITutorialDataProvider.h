#pragma once

#include "foundation/EngineNames.h"
#include "presentation/tutorials/views/TutorialIds.h"

#include <string>

namespace KorvaneModules::ViewTutorials {

/// A part of a step's content that shows something which only the running game knows.
class ITutorialDataProviderElement {
public:
    virtual ~ITutorialDataProviderElement() = default;

    /// Of the provider that fills it.
    virtual std::string GetID() const = 0;
};

/// Its class carries a `TutorialDataProviderIdAttribute`.
class ITutorialDataProvider {
public:
    virtual ~ITutorialDataProvider() = default;

    /// Right after the content is loaded.
    virtual void InitializeElement(ITutorialDataProviderElement& element) = 0;
};

class ITutorialDataProviderRegistry {
public:
    virtual ~ITutorialDataProviderRegistry() = default;

    /// Throws when its class has no id, or the id is taken.
    virtual void AddDataProvider(Ref<ITutorialDataProvider> dataProvider) = 0;
    /// None for an unknown id.
    virtual Ref<ITutorialDataProvider> GetDataProviderById(const std::string& dataProviderId) const = 0;
};

} // namespace KorvaneModules::ViewTutorials
