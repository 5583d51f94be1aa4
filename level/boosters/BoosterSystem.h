#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

namespace Client {
class ISelectedPreGameBoosters;
}

namespace KorvaneModules::Quarlow {

class IBoosterProvider;
class IBoosters;

/// The set that runs the provider's boosters in every level.
class BoosterSystem final : public SystemComposition::ISystemComposer {
public:
    explicit BoosterSystem(const Ref<IBoosterProvider>& boosterProvider);

    Ref<IBoosters> boosters;
    Ref<::Client::ISelectedPreGameBoosters> selectedPreGameBoosters;

    static void Describe(TypeDescription<BoosterSystem>& type);
};

} // namespace KorvaneModules::Quarlow
