#pragma once

#include "services/settings/BakedSettingsProviders.h"

namespace KorvaneModules::UserSettings {

/// Tells the settings store which providers there are.
class ISettingsProviderRepository {
public:
    virtual ~ISettingsProviderRepository() = default;

    virtual Korvane::SettingsProviders GetAll() const = 0;
};

/// Those of this game.
class SettingsProviderUtilities final : public ISettingsProviderRepository {
public:
    Korvane::SettingsProviders GetAll() const override { return BakedSettingsProviders::GetBakedMap(); }

    /// All that the type registry knows, in its order.
    static Korvane::SettingsProviders FindWithReflection();
};

} // namespace KorvaneModules::UserSettings
