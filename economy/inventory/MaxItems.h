#pragma once

#include "foundation/EngineNames.h"

#include <string_view>

namespace KorvaneModules::Configuration {
class IConfigurationRepositoryGetter;
}

namespace KorvaneModules::InventoryItems {

class IMaxItems {
public:
    virtual ~IMaxItems() = default;

    /// The largest number for an item without a limit.
    virtual int32_t MaxAllowed(std::string_view item) const = 0;
};

/// The limits as the configuration has them at the moment.
class MaxItems final : public IMaxItems {
public:
    explicit MaxItems(Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter);

    int32_t MaxAllowed(std::string_view item) const override;

private:
    const Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter;
};

} // namespace KorvaneModules::InventoryItems
