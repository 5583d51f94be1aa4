#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/external/IExternalAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "services/accounts/IExternalAccountRepository.h"

namespace KorvaneModules::ExternalAccountsSynchronization {

struct ExternalAccountsSynchronizationSystem final : Foundation::ISystem {
    Ref<IExternalAccountRegistry> externalAccountRegistry;
    Ref<IExternalAccountRepository> externalAccountRepository;

    static void Describe(TypeDescription<ExternalAccountsSynchronizationSystem>& type);
};

/// The place for login providers, empty at first.
class ExternalAccountsSynchronizationSystemBuilder final : public Foundation::ISystemBuilder {
public:
    ExternalAccountsSynchronizationSystemBuilder(Ref<Analytics::Interfaces::IAnalytics> analytics,
        Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics,
        Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(ExternalAccountsSynchronizationSystem); }

    static void Describe(TypeDescription<ExternalAccountsSynchronizationSystemBuilder>& type);

private:
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;
    const Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory;
};

} // namespace KorvaneModules::ExternalAccountsSynchronization
