/*
 * Declares the system that gives out the request factory, and its builder, which holds the runner
 * from construction until Build passes it on.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "services/cloud/IRequestFactory.h"

namespace KorvaneModules::KorvaneCloud::GameWebServiceApi {

struct KorvaneGwsApiSystem final : Foundation::ISystem {
    Ref<Api::IRequestFactory> requestFactory;

    static void Describe(TypeDescription<KorvaneGwsApiSystem>& type);
};

class KorvaneGwsApiSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit KorvaneGwsApiSystemBuilder(Ref<RequestManagement::ICloudRequestRunner> cloudRequestRunner);

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(KorvaneGwsApiSystem); }

    static void Describe(TypeDescription<KorvaneGwsApiSystemBuilder>& type);

private:
    // Stays the same for the builder's whole life, so a second Build makes a new system and
    // factory over the same runner.
    const Ref<RequestManagement::ICloudRequestRunner> cloudRequestRunner;
};

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceApi
