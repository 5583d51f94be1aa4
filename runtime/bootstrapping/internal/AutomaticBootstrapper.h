#pragma once

#include "runtime/bootstrapping/ComposerRepository.h"
#include "runtime/bootstrapping/IAutomaticBootstrapper.h"
#include "runtime/bootstrapping/internal/DependencyToInstanceMapper.h"

namespace KorvaneModules::Bootstrapping {

/// Tries the first composer of its list, and sends it to the back when something that it takes isn't there yet.
class AutomaticBootstrapper final : public Foundation::IAutomaticBootstrapper {
public:
    /// It gives up after so many attempts in a row have built nothing.
    static constexpr int32_t MAX_ITERATIONS = 10000;

    AutomaticBootstrapper(Ref<const IComposerRepository> composerRepository,
        Ref<const Configuration::IConfigurationRepository> configurationRepository);
    AutomaticBootstrapper(const AutomaticBootstrapper&) = delete;

    const BuildResults& Boot(const std::function<void(float)>& progress) override;
    void AddBuildResult(const Engine::AnyRef& object) override;
    void AddBuildResults(const std::vector<Engine::AnyRef>& objects) override;
    const BuildResults& GetBuildResults() const override { return entities.GetBuildResults(); }
    std::vector<Engine::TypeId> GetOrderAfterBuild() const override { return entities.BuildOrder(); }

private:
    /// False when it has to wait.
    bool TryBuild(Engine::TypeId composer);
    /// None when an argument is missing.
    Engine::AnyRef CreateInstance(Engine::TypeId composer);

    const Ref<const IComposerRepository> composerRepository;
    ComposerEntitiesRepository entities;
    const DependencyToInstanceMapper mapper;
};

} // namespace KorvaneModules::Bootstrapping
