#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::ExternalAccountsSynchronization {

struct AccountTypeConfiguration {
    std::string AccountType;
    bool Enabled = false;

    static void Describe(TypeDescription<AccountTypeConfiguration>& type);
};

/// The module "AccountTypes": which types may be logged in to.
struct ExternalAccountsSynchronizationConfiguration {
    /// The first entry of a type decides; a type without one is disabled.
    std::vector<AccountTypeConfiguration> AccountTypeConfigurations;

    static void Describe(TypeDescription<ExternalAccountsSynchronizationConfiguration>& type);
};

} // namespace KorvaneModules::ExternalAccountsSynchronization
