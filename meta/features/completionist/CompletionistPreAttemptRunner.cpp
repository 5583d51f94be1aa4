/*
 * Puts the completionist's own screen in front of a level attempt. At composition the system
 * registers a factory; the factory accepts contexts whose flow is the completionist one, and makes
 * a runner from the collaborators it keeps. The runner loads the view, fills it in, and leaves the
 * wait for play or back to its base class, which gets the view's two click events and the result
 * to fill.
 */
#include "meta/features/completionist/CompletionistPreAttemptRunner.h"

#include "economy/inventory/IInventory.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "meta/features/completionist/internal/CompletionistPreGameView.h"
#include "presentation/screens/IViewControllerFactory.h"
#include "presentation/screens/OwnedView.h"

namespace Client::Completionist::PreAttempt {

using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::ViewControllers::IViewControllerFactory;
using KorvaneModules::ViewPresentation::IViewPresenter;
using Quarlow::ILevelPreGameBoosters;

Fibers::Routine CompletionistPreAttemptRunner::ShowPreGameView(Ref<ILevelProxy> levelProxy, Ref<Result> result)
{
    // The view belongs to this local, which lives in the coroutine's frame. It has to last until
    // AskForDecision is done, since the events handed over are members of the view.
    ViewControllers::OwnedView<CompletionistPreGameView> view(
        game.viewPresenter, Engine::Scene::Copy(Engine::Resources::Load<CompletionistPreGameView>(VIEW_PATH)));
    view->Initialize(*levelProxy);
    co_yield AskForDecision(
        {view, *view, view->OnPlayButtonClicked(), view->OnBackButtonClicked()}, levelProxy, result);
}

CompletionistPreAttemptRunnerFactory::CompletionistPreAttemptRunnerFactory(
    Quarlow::PreAttemptCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

bool CompletionistPreAttemptRunnerFactory::IsContextValid(const Ref<ILevelProxy>&, const LevelPlayingContext& context)
{
    // Only the flow context decides; the level itself isn't looked at.
    return context.IsFlowContextAFullMatch(LevelFlowContext::COMPLETIONIST);
}

Ref<IPreAttemptRunner> CompletionistPreAttemptRunnerFactory::Create(const Ref<ILevelProxy>&, const LevelPlayingContext&)
{
    // The collaborators are copied and not moved, as the factory needs them again for the next
    // runner.
    return MakeRef<CompletionistPreAttemptRunner>(collaborators);
}

CompletionistPreAttemptRunnerSystem::CompletionistPreAttemptRunnerSystem(
    const Ref<IContextBasedPreAttemptFactoryRegistry>& preAttemptRegistry,
    Ref<IViewControllerFactory> viewControllerFactory, Ref<IViewPresenter> viewPresenter,
    Ref<ILevelPreGameBoosters> preGameBoosters, Ref<IInventory> inventory, Ref<Icons::IInventoryIcons> inventoryIcons)
{
    // The system has no fields: what it was given moves into the factory, and the registry
    // receives that.
    preAttemptRegistry->Register(
        MakeRef<CompletionistPreAttemptRunnerFactory>(Quarlow::PreAttemptCollaborators{std::move(viewControllerFactory),
            std::move(viewPresenter), std::move(preGameBoosters), std::move(inventory), std::move(inventoryIcons)}));
}

void CompletionistPreAttemptRunnerSystem::Describe(TypeDescription<CompletionistPreAttemptRunnerSystem>& type)
{
    // Types and names follow the constructor's parameters in the same order, so a new parameter
    // needs an entry in both lists.
    type.Is<ISystemComposer>()
        .Built<IContextBasedPreAttemptFactoryRegistry, IViewControllerFactory, IViewPresenter, ILevelPreGameBoosters,
            IInventory, Icons::IInventoryIcons>("preAttemptRegistry", "viewControllerFactory", "viewPresenter",
            "preGameBoosters", "inventory", "inventoryIcons");
}

} // namespace Client::Completionist::PreAttempt
