#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "presentation/dialogs/ISpinnerViewController.h"

#include <optional>
#include <string>

namespace KorvaneModules::SharedViewControllers {

enum class BasicDialogResult { Undefined = -1, FirstButtonClicked = 0, SecondButtonClicked = 1 };

/// Asks the player something, for packages without a view of their own. One dialog at a time: until it has been waited
/// for, `ShowView` does nothing.
class IBasicDialogViewController {
public:
    virtual ~IBasicDialogViewController() = default;

    /// All texts are shown as they are.
    virtual void ShowView(const std::string& header, const std::string& message, const std::string& firstButtonOption,
        const std::optional<std::string>& secondButtonOption) = 0;
    /// With one button, whose text is translated.
    virtual void ShowView(const std::string& header, const std::string& message, const std::string& button0) = 0;
    /// With the one button "Okay".
    virtual void ShowView(const std::string& header, const std::string& message) = 0;
    /// `Undefined` when none is shown, or when it is destroyed unanswered.
    virtual Fibers::Routine WaitForResultAndClose(Ref<Fibers::EnumeratorResult<BasicDialogResult>> result) = 0;
};

/// All its users share one dialog and one spinner.
class ISharedViewControllersFactory {
public:
    virtual ~ISharedViewControllersFactory() = default;

    virtual Ref<IBasicDialogViewController> CreateBasicDialogViewController() = 0;
    virtual Ref<ISpinnerViewController> CreateSpinnerViewController() = 0;
};

} // namespace KorvaneModules::SharedViewControllers
