#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::CrashReporting {

/// One part of the attachment of a crash. It leaves the device: nothing secret belongs in it.
class ICrashAttachmentDataProvider {
public:
    virtual ~ICrashAttachmentDataProvider() = default;

    virtual std::string GetName() const = 0;
    /// Asked twice for a crash, in whatever state the game is then. What it throws becomes the part's text.
    virtual std::string GetData() = 0;
};

class ICrashAttachmentDataProviderRegistry {
public:
    using Providers = std::vector<Ref<ICrashAttachmentDataProvider>>;

    virtual ~ICrashAttachmentDataProviderRegistry() = default;

    /// For good: the provider outlives the scene. Throws when its name is taken.
    virtual void Register(Ref<ICrashAttachmentDataProvider> provider) = 0;
    virtual const Providers& GetAll() const = 0;
};

} // namespace KorvaneModules::CrashReporting
