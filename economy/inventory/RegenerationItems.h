#pragma once

#include "economy/inventory/InventoryItemsConfig.h"

#include <optional>
#include <string_view>

namespace KorvaneModules::Configuration {
class IConfigurationRepositoryGetter;
}

namespace KorvaneModules::InventoryItems {

class IRegenerationItems {
public:
    virtual ~IRegenerationItems() = default;

    /// None for an item that doesn't come back.
    virtual std::optional<ItemToRegenerate> TryGetRegenerationItem(std::string_view item) const = 0;
    virtual std::vector<ItemToRegenerate> GetRegenerationItems() const = 0;
};

/// The rules as the configuration has them at the moment.
class RegenerationItems final : public IRegenerationItems {
public:
    explicit RegenerationItems(Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter);

    std::optional<ItemToRegenerate> TryGetRegenerationItem(std::string_view item) const override;
    std::vector<ItemToRegenerate> GetRegenerationItems() const override;

private:
    const Ref<Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter;
};

} // namespace KorvaneModules::InventoryItems
