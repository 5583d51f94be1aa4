#pragma once

#include "engine/core/TypeId.h"
#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <memory>
#include <vector>

namespace KorvaneModules::DI {
class DIContainer;
class IDIConfiguration;
class IDIInstanceLocator;
class IDIResolver;
} // namespace KorvaneModules::DI

namespace Code::BootStrapping {

/// The one object of the first scene, from which everything else starts. Holds the order of the start-up; a game fills
/// in the steps. Owns the container, and through it every system, until the scene ends.
class BootBaseForDI : public Component {
public:
    using DIContainer = KorvaneModules::DI::DIContainer;
    using IDIConfiguration = KorvaneModules::DI::IDIConfiguration;
    using IDIInstanceLocator = KorvaneModules::DI::IDIInstanceLocator;
    using IDIResolver = KorvaneModules::DI::IDIResolver;

    /// For the platform's own splash screen; the game doesn't read it.
    Engine::Color splashScreenBackgroundColor = Engine::Color::White;

    ~BootBaseForDI() override;

    /// Null before the first frame.
    const DIContainer* Container() const { return container.get(); }

    void Created() override;

    static void Describe(TypeDescription<BootBaseForDI>& type);

protected:
    BootBaseForDI();

    // The steps, in the order in which they are taken: two as the object is made, the others from the first frame on.
    virtual void InitializeCrashReporter() = 0;
    virtual void SetApplicationProperties();
    virtual std::vector<Engine::TypeId> GetTypesForDI() = 0;
    virtual void ConfigureDI(IDIConfiguration& configuration, DIContainer& diContainer) = 0;
    /// In one batch: whatever is wrong with the wiring comes as one exception at its end.
    virtual void ResolveObjects(IDIResolver& resolver) = 0;
    virtual Fibers::Routine LoadAssets(DIContainer* diContainer) = 0;
    /// Just before the systems hear of it.
    virtual void BootCompleted(IDIInstanceLocator& locator) { }
    virtual Fibers::Routine StartGame(Ref<IDIInstanceLocator> locator) = 0;

    /// Makes the container and takes the three steps that fill it.
    void BuildSystems();

private:
    static void SetInvariantCulture();
    void PreSetup();
    Fibers::Routine Boot();

    std::unique_ptr<DIContainer> container;
};

} // namespace Code::BootStrapping
