/*
 * Holds the boosters of the game behind the provider interface, and declares the composer that
 * creates them. The composer receives the unlock rule and the configuration source, fills the
 * provider and offers it to other systems.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "level/boosters/IRunnableBooster.h"

namespace KorvaneModules::Configuration {
class IConfigurationRepositoryGetter;
}

namespace Client::Quarlow {

class IBoosterUnlockRule;

class BoosterProvider final : public KorvaneModules::Quarlow::IBoosterProvider {
public:
    explicit BoosterProvider(std::vector<Ref<KorvaneModules::Quarlow::IBooster>> boosters);

    // Returns a copy of the vector: a caller may sort or filter its own without disturbing the
    // order here. The boosters themselves are shared.
    std::vector<Ref<KorvaneModules::Quarlow::IBooster>> GetBoosters() override { return boosters; }
    /// None for an unknown id.
    Ref<KorvaneModules::Quarlow::IBooster> GetBoosterById(std::string_view id) override;

private:
    std::vector<Ref<KorvaneModules::Quarlow::IBooster>> boosters;
};

/// Lists the game's boosters, in the order in which views show them.
class BoosterProviderSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    BoosterProviderSystem(const Ref<IBoosterUnlockRule>& unlockRule,
        Ref<KorvaneModules::Configuration::IConfigurationRepositoryGetter> configurationRepositoryGetter);

    Ref<KorvaneModules::Quarlow::IBoosterProvider> provider;

    static void Describe(TypeDescription<BoosterProviderSystem>& type);
};

} // namespace Client::Quarlow
