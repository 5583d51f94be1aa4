/*
 * Takes one tutorial step from waiting for its view to unloading its content. `Run` finds the
 * view, loads the content, lets data providers fill the elements and waits until setup may begin.
 * `RunElements` then sets the elements up and steps the content's completion routine until it is
 * done. The view may go in the meantime, so the waits are tied to its being shown, and a loss is
 * handed back through `wasViewLost`.
 */
#include "presentation/tutorials/views/internal/TutorialStepContentController.h"

#include "fibers/FiberHelper.h"
#include "presentation/tutorials/views/ITutorialDataProvider.h"
#include "presentation/tutorials/views/ITutorialStepContent.h"
#include "presentation/tutorials/views/ITutorialViewQuery.h"
#include "presentation/tutorials/views/TutorialDefinition.h"
#include "presentation/tutorials/views/TutorialElements.h"

#include <algorithm>
#include <utility>

namespace KorvaneModules::ViewTutorials {

using Fibers::EnumeratorResult;
using Fibers::Fiber;
using Fibers::Routine;
using ViewFramework::IView;

namespace {

/// The press that completes a step may close its view at once, and the step takes this long to hear of the press.
constexpr int FramesToNoticeCompletion = 2;

} // namespace

TutorialStepContentController::TutorialStepContentController(Ref<ITutorialViewQuery> tutorialViewQuery,
    Ref<ITutorialStepContentLoaderFactory> tutorialStepContentLoaderFactory,
    Ref<ITutorialDataProviderRegistry> tutorialDataProviderRegistry)
    : tutorialViewQuery(std::move(tutorialViewQuery))
    , tutorialStepContentLoaderFactory(std::move(tutorialStepContentLoaderFactory))
    , tutorialDataProviderRegistry(std::move(tutorialDataProviderRegistry))
{
}

Routine TutorialStepContentController::Run(Ref<ITutorialStep> step, Ref<EnumeratorResult<bool>> wasViewLost)
{
    const auto found = MakeRef<ITutorialViewQuery::ViewResult>();
    // The wait lasts only while a view of that name is shown. If it ends without a result, the
    // step counts as having lost its view.
    co_yield FiberHelper::RunWhile(tutorialViewQuery->WaitForStepViewToShowOnTop(step->ViewName(), found),
        [this, step] { return IsViewNameShown(step->ViewName()); });
    const Handle<IView> view = found->value;
    if (!view) {
        wasViewLost->value = true;
        co_return;
    }

    const Ref<ITutorialStepContentLoader> loader =
        tutorialStepContentLoaderFactory->CreateTutorialStepContentLoader(view);
    const Handle<ITutorialStepContent> content =
        loader->LoadTutorialStepContent(step->TutorialStepContentName(), step->HasDarkOverlay());
    // Without content the step ends here, and this is not reported as a lost view.
    if (!content)
        co_return;
    ProvideData(*content);

    co_yield FiberHelper::RunWhile(content->WaitBeforeSetup(), [this, view] { return IsShown(view); });
    // Asked again, because the wait above ends both when the content is ready and when the view
    // has gone.
    if (IsShown(view))
        co_yield RunElements(content, view, wasViewLost);
    else
        wasViewLost->value = true;
    co_yield loader->UnloadTutorialStepContent(content);
}

void TutorialStepContentController::ProvideData(const ITutorialStepContent& content) const
{
    for (const auto& element : content.GetTutorialElements<ITutorialDataProviderElement>()) {
        if (const auto provider = tutorialDataProviderRegistry->GetDataProviderById(element->GetID()))
            provider->InitializeElement(*element);
    }
}

Routine TutorialStepContentController::RunElements(
    Handle<ITutorialStepContent> content, Handle<IView> view, Ref<EnumeratorResult<bool>> wasViewLost)
{
    // Registered before the setup below, so it is in place however the routine ends from there on.
    // An element may be gone by then, hence the check.
    co_yield Fiber::OnExit([elements = content->GetTutorialElements<ITutorialTeardownElement>()] {
        for (const Handle<ITutorialTeardownElement>& element : elements) {
            if (element)
                element->Teardown();
        }
    });
    for (const Handle<ITutorialSetupElement>& element : content->GetTutorialElements<ITutorialSetupElement>())
        element->SetupElement(view);

    Fiber completion(content->WaitForStepCompletion(tutorialViewQuery), Fibers::FiberBucket::Manual);
    // Completion is stepped first, so a step that completes in this pass is not taken for a lost
    // one. If the view is gone for three passes in a row, the count goes 1, 2, 3, and 3 > 2
    // reports the loss; if it comes back after two, the count returns to 0.
    for (int framesWithoutView = 0; completion.Step();) {
        framesWithoutView = IsShown(view) ? 0 : framesWithoutView + 1;
        if (framesWithoutView > FramesToNoticeCompletion) {
            wasViewLost->value = true;
            co_return;
        }
        co_yield Fibers::NextFrame;
    }
}

bool TutorialStepContentController::IsShown(const Handle<IView>& view) const
{
    // Compares the view itself, so another view with the same name does not count.
    return std::ranges::count(tutorialViewQuery->ShownViews(), view) > 0;
}

bool TutorialStepContentController::IsViewNameShown(const std::string& viewName) const
{
    // A prefix is enough: `Shop` matches a view object named `ShopScreen`.
    return std::ranges::any_of(tutorialViewQuery->ShownViews(),
        [&](const Handle<IView>& view) { return view->ViewObject().Name().starts_with(viewName); });
}

} // namespace KorvaneModules::ViewTutorials
