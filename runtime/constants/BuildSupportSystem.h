#pragma once

#include "composition/ISystemBuilder.h"
#include "runtime/constants/BuildProperties.h"

namespace KorvaneModules::BuildSupport {

/// Gives the number of the build to others.
class BuildSupportSystem final : public Foundation::ISystem {
public:
    Ref<IBuildProperties> buildProperties;

    static void Describe(TypeDescription<BuildSupportSystem>& type);
};

class BuildSupportSystemBuilder final : public Foundation::ISystemBuilder {
public:
    /// None without the file "BuildProperties".
    static Ref<IBuildProperties> GetBuildProperties() { return BuildProperties::Instance(); }

    /// Without the file, which is logged, the build id is -1.
    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(BuildSupportSystem); }

    static void Describe(TypeDescription<BuildSupportSystemBuilder>& type);
};

} // namespace KorvaneModules::BuildSupport
