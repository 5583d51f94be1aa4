/*
 * Shows the announcement of a bonus level and waits until the player starts it or goes back. The
 * system's constructor registers a factory, the factory accepts contexts of the bonus type, and
 * each runner it creates shows one view. The view presenter is handed down this chain to the
 * runner, which needs it to show the view.
 */
#include "level/runner/BonusLevelPreAttemptRunner.h"

#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "meta/hud/BonusLevelsPreGameView.h"
#include "presentation/screens/OwnedView.h"

namespace Client::Quarlow::BonusLevels {

BonusLevelPreAttemptRunner::BonusLevelPreAttemptRunner(Ref<IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

Fibers::Routine BonusLevelPreAttemptRunner::Run(Ref<ILevelProxy>,
    Ref<KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess>,
    Ref<Fibers::EnumeratorResult<PreAttemptResult>> result)
{
    // Works on a copy, so the loaded resource itself isn't shown or changed.
    ViewControllers::OwnedView<BonusLevelsPreGameView> view(
        viewPresenter, Engine::Scene::Copy(Engine::Resources::Load<BonusLevelsPreGameView>(VIEW_PATH)));
    co_yield view.Show();

    bool isPressed = false;
    // The handlers write to locals by reference, so the subscription is held in a local declared
    // after isPressed and is destroyed before it. The result gets no value until a button is
    // pressed.
    const Subscription play = view->OnPlayButtonClicked().Subscribe([&] {
        result->value = PreAttemptResult::ContinueToLevel;
        isPressed = true;
        Engine::Log::Plain("PLAY BUTTON CLICKED: ContinueToLevel");
    });
    const Subscription back = view->OnBackButtonClicked().Subscribe([&] {
        result->value = PreAttemptResult::Abandoned;
        isPressed = true;
        Engine::Log::Plain("Back BUTTON CLICKED: Abandoned");
    });
    // Looks once a frame. If both buttons report before the next look, the later one decides.
    while (!isPressed)
        co_yield Fibers::NextFrame;
}

BonusLevelPreAttemptRunnerFactory::BonusLevelPreAttemptRunnerFactory(Ref<IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

bool BonusLevelPreAttemptRunnerFactory::IsContextValid(const Ref<ILevelProxy>&, const LevelPlayingContext& context)
{
    // Compares the level type alone; the level proxy isn't consulted.
    return context.IsLevelTypeAFullMatch("Bonus");
}

Ref<IPreAttemptRunner> BonusLevelPreAttemptRunnerFactory::Create(const Ref<ILevelProxy>&, const LevelPlayingContext&)
{
    return MakeRef<BonusLevelPreAttemptRunner>(viewPresenter);
}

BonusLevelAttemptRunnerSystem::BonusLevelAttemptRunnerSystem(
    const Ref<IContextBasedPreAttemptFactoryRegistry>& preAttemptRegistry, Ref<IViewPresenter> viewPresenter)
{
    // Registering is the whole work of the constructor.
    preAttemptRegistry->Register(MakeRef<BonusLevelPreAttemptRunnerFactory>(std::move(viewPresenter)));
}

void BonusLevelAttemptRunnerSystem::Describe(TypeDescription<BonusLevelAttemptRunnerSystem>& type)
{
    type.Is<ISystemComposer>().Built<IContextBasedPreAttemptFactoryRegistry, IViewPresenter>(
        "preAttemptRegistry", "viewPresenter");
}

} // namespace Client::Quarlow::BonusLevels
