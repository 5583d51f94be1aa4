#pragma once

#include "foundation/EngineNames.h"
#include "foundation/assets/SingletonAsset.h"

namespace KorvaneModules::BuildSupport {

class IBuildProperties {
public:
    virtual ~IBuildProperties() = default;
    /// The number that the build gave itself; -1 when it gave none.
    virtual int32_t GetBuildId() const = 0;

    static void Describe(Engine::TypeDescription<IBuildProperties>&) { }
};

/// Written by the build. Every request to the web service carries it.
class BuildProperties final : public SingletonAsset<BuildProperties>, public IBuildProperties {
public:
    int32_t buildId = -1;

    int32_t GetBuildId() const override { return buildId; }

    static void Describe(TypeDescription<BuildProperties>& type);
};

} // namespace KorvaneModules::BuildSupport
