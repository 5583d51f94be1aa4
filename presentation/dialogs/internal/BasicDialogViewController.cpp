/*
 * Opens the shared dialog and waits for its answer. `ShowView` creates, fills and shows a view,
 * and `WaitForResultAndClose` listens to it, then writes the result and closes it. Between the two
 * calls `view` marks the dialog as open.
 */
#include "presentation/dialogs/internal/BasicDialogViewController.h"

#include "assets/localization/L.h"

namespace KorvaneModules::SharedViewControllers {

BasicDialogViewController::BasicDialogViewController(
    Ref<IAssetModel> assets, Ref<ViewFramework::IViewPresentation> viewPresentation)
    : assets(std::move(assets))
    , viewPresentation(std::move(viewPresentation))
{
}

void BasicDialogViewController::ShowView(const std::string& header, const std::string& message,
    const std::string& firstButtonOption, const std::optional<std::string>& secondButtonOption)
{
    // The texts of a second call are dropped, not queued.
    if (view)
        return;
    view = assets->CreateBasicDialogView();
    view->Setup(header, message, firstButtonOption, secondButtonOption);
    viewPresentation->ShowView(view);
}

void BasicDialogViewController::ShowView(
    const std::string& header, const std::string& message, const std::string& button0)
{
    // Only the button's text is translated here; header and message pass through unchanged.
    ShowView(header, message, L::Get(button0), std::nullopt);
}

void BasicDialogViewController::ShowView(const std::string& header, const std::string& message)
{
    ShowView(header, message, L::Source("Okay"));
}

Fibers::Routine BasicDialogViewController::WaitForResultAndClose(
    Ref<Fibers::EnumeratorResult<BasicDialogResult>> result)
{
    // A copy, because `view` may point to a later dialog by the time this routine goes on.
    const Handle<Views::IBasicDialogView> awaited = view;
    BasicDialogResult answer = BasicDialogResult::Undefined;
    Subscription answered;
    // The callback writes into a local of this coroutine. `answered` is declared after `answer`,
    // so it is destroyed first.
    if (awaited)
        answered = awaited->OnResultChanged().Subscribe([&answer](BasicDialogResult given) { answer = given; });
    // Ends on a press or when the view is destroyed; with no view it doesn't wait at all. Of two
    // presses before the next check the later counts: first, then second gives
    // `SecondButtonClicked`.
    while (awaited && answer == BasicDialogResult::Undefined)
        co_yield Fibers::NextFrame;

    result->value = answer;
    // Of several who wait, the first closes it, and may have shown the next one by now.
    if (awaited && awaited == view) {
        // Emptied before the closing call, so the controller is free for the next dialog from here
        // on.
        view = nullptr;
        viewPresentation->CloseAndDestroyView(awaited, true);
    }
}

} // namespace KorvaneModules::SharedViewControllers
