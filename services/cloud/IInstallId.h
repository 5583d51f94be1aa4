#pragma once

#include "foundation/EngineNames.h"

#include <optional>
#include <string>

namespace KorvaneModules::InstallIdentification {

/// What the web service calls this installation. Until it is set, the device counts as unregistered.
class IInstallId {
public:
    virtual ~IInstallId() = default;

    /// Raised inside each `Set`.
    virtual Event<>& ValueSet() = 0;
    virtual std::optional<std::string> Get() const = 0;
    virtual void Set(std::string installId) = 0;
    /// An empty one doesn't count.
    virtual bool IsSet() const = 0;
    virtual void Delete() = 0;
};

} // namespace KorvaneModules::InstallIdentification
