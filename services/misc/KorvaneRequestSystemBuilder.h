#pragma once

#include "composition/ISystemBuilder.h"
#include "services/misc/IKorvaneRequest.h"

namespace KorvaneModules::KorvaneRequest {

/// Both are the same object.
struct KorvaneRequestSystem final : Foundation::ISystem {
    Ref<IKorvaneRequest> korvaneRequest;
    Ref<KorvaneCloud::RequestManagement::IRequestEvents> requestEvents;

    static void Describe(TypeDescription<KorvaneRequestSystem>& type);
};

class KorvaneRequestSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit KorvaneRequestSystemBuilder(Ref<KorvaneRequestConfiguration> configuration);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(KorvaneRequestSystem); }

    static void Describe(TypeDescription<KorvaneRequestSystemBuilder>& type);

private:
    const Ref<KorvaneRequestConfiguration> configuration;
};

} // namespace KorvaneModules::KorvaneRequest
