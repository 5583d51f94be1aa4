/*
 * Runs dialogs and spinners in a booted game and checks how waits end and what is left on screen.
 * The controllers come from one builder and put their views into the scene, where the tests look
 * them up, click them or destroy them. Waits are fibers that go on with the game's frames, and a
 * dialog's wait writes its outcome into the shared answer.
 */
#include "engine/device/DeviceFacts.h"
#include "engine/ui/Button.h"
#include "presentation/dialogs/IAssetModel.h"
#include "presentation/dialogs/SharedViewControllersSystemBuilder.h"
#include "presentation/elements/ObjectQueries.h"
#include "presentation/screens/ViewPresenterAdapter.h"
#include "tests/support/BootedGame.h"
#include "tests/support/RunCommand.h"

#include <gtest/gtest.h>

namespace SharedViewControllersTests {
namespace {

using namespace KorvaneModules;
using namespace KorvaneModules::SharedViewControllers;
using Engine::Scene;
using Fibers::Fiber;
using Views::IBasicDialogView;
using Views::ISpinnerView;

struct SharedViews : testing::Test {
    SharedViews()
    {
        game.StartAtLevel(4);
        presenter = game.Get<ViewPresentation::IViewPresenter>();
        presentation = MakeRef<ViewFramework::ViewPresenterAdapter>(presenter);
        const SharedViewControllersSystemBuilder shared(
            presentation, MakeRef<RuntimeTools::InternetConnectionStatus>());
        internet = shared.internetHelper;
        dialog = shared.sharedViewControllersFactory->CreateBasicDialogViewController();
        spinner = shared.sharedViewControllersFactory->CreateSpinnerViewController();
    }

    static Handle<SceneObject> Part(std::string_view name)
    {
        // Searches below whichever dialog is in the scene, so one must be there.
        return ::Client::SceneObjectQueryExtensions::Q(Scene::FindAny<IBasicDialogView>()->ViewObject(), name);
    }

    BootedGame game;
    Ref<ViewPresentation::IViewPresenter> presenter;
    Ref<ViewFramework::IViewPresentation> presentation;
    Ref<IInternetHelper> internet;
    Ref<IBasicDialogViewController> dialog;
    Ref<ISpinnerViewController> spinner;
    const Ref<Fibers::EnumeratorResult<BasicDialogResult>> answer =
        MakeRef<Fibers::EnumeratorResult<BasicDialogResult>>();
};

TEST_F(SharedViews, ADestroyedDialogCountsAsNoneAndTheWaitEndsWithUndefined)
{
    // With no dialog there is nothing to wait for, so the fiber has ended as soon as it is built,
    // before a frame has passed.
    Fiber waiting(dialog->WaitForResultAndClose(answer));
    EXPECT_TRUE(waiting.IsTerminated());
    EXPECT_EQ(answer->value, BasicDialogResult::Undefined);

    for (const float shownFor : {0.0f, 1.0f}) { // While it pops up, and after.
        // A stale value, so that Undefined can only have been written by the wait.
        answer->value = BasicDialogResult::FirstButtonClicked;
        dialog->ShowView("Toys", "Tidy up?");
        const Handle<ViewFramework::IView> view = Scene::FindAny<IBasicDialogView>();
        ASSERT_TRUE(view);
        waiting.Start(dialog->WaitForResultAndClose(answer));
        game.host.Run(shownFor);
        Scene::Destroy(view->ViewObject());
        game.host.Run(0.6f);
        EXPECT_TRUE(waiting.IsTerminated());
        EXPECT_EQ(answer->value, BasicDialogResult::Undefined);
        EXPECT_THROW(presenter->FindLayer(view), std::invalid_argument) << "It keeps its layer";
    }
}

TEST_F(SharedViews, OnlyTheShortFormsTranslateTheirOneButton)
{
    RunCommand("SetLanguage", {"DE"});
    // The title Okay stays as given, while the button that the short form adds appears in German
    // as OK. The long form shows the caller's texts unchanged, so OK is nowhere, and it has a
    // second button.
    dialog->ShowView("Okay", "Tidy up?");
    EXPECT_TRUE(game.Shows("Okay") && game.Shows("OK"));
    EXPECT_FALSE(Part("Second")->IsActive());
    Scene::Destroy(Scene::FindAny<IBasicDialogView>()->ViewObject());

    dialog->ShowView("Toys", "Tidy up?", "Okay", "Okay");
    EXPECT_FALSE(game.Shows("OK"));
    EXPECT_TRUE(Part("Second")->IsActive());
}

TEST_F(SharedViews, OneAnswerEndsAllWaitsButOneThatWasGivenUp)
{
    Fiber givenUp(internet->ShowNoInternetDialog("Offline", "Try later", "Okay"));
    const Fiber second(internet->ShowNoInternetDialog("Offline", "Try again", "Okay"));
    const Fiber third(dialog->WaitForResultAndClose(answer));
    // The abandoned wait must neither hold up the others nor swallow the answer.
    givenUp.Terminate();
    Part("First")->Find<Engine::Button>()->Click();
    game.host.Step();
    EXPECT_TRUE(second.IsTerminated() && third.IsTerminated());

    // The waits end with the answer, but the dialog is still animating out and leaves the scene
    // only after that.
    const Fiber leaving(presentation->WaitForAnimatingViews());
    EXPECT_FALSE(leaving.IsTerminated());
    EXPECT_TRUE(game.host.RunUntil([&] { return leaving.IsTerminated(); }, 2.0f));
    EXPECT_FALSE(Scene::FindAny<IBasicDialogView>());
}

TEST_F(SharedViews, ASpinnerIsThereOnceAndForgottenWhenItIsDestroyed)
{
    spinner->UpdateMessage("For nobody");
    spinner->ShowView("First");
    // A spinner is already there, so this adds none and the first message stays.
    spinner->ShowView("Second");
    EXPECT_TRUE(game.Shows("First") && !game.Shows("Second"));

    Scene::Destroy(Scene::FindAny<ISpinnerView>()->ViewObject());
    // Closing a spinner that is already destroyed must do nothing, and the next ShowView must
    // build a new one instead of relying on the old.
    spinner->CloseView();
    spinner->ShowView("Third");
    EXPECT_TRUE(game.Shows("Third"));

    presentation->CloseAndDestroyView(Scene::FindAny<ISpinnerView>(), false);
    EXPECT_FALSE(Scene::FindAny<ISpinnerView>());
}

} // namespace
} // namespace SharedViewControllersTests
