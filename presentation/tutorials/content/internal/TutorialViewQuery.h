/*
 * Declares the query that turns the camera stack into views and an event for tutorials. Its
 * subscription to the stack drives viewChanged, whose listeners get the new top view, or null if
 * the top layer has none.
 */
#pragma once

#include "presentation/screens/ICameraStack.h"
#include "presentation/tutorials/content/internal/ViewTutorialNames.h"
#include "presentation/tutorials/views/ITutorialViewQuery.h"

namespace Client {

/// Reads the views off the camera stack.
class TutorialViewQuery final : public ViewTutorials::ITutorialViewQuery {
public:
    explicit TutorialViewQuery(Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack);

    Event<Handle<ViewFramework::IView>>& ViewChanged() override { return viewChanged; }
    Handle<ViewFramework::IView> TopView() const override;
    std::vector<Handle<ViewFramework::IView>> ShownViews() const override;
    Fibers::Routine WaitForStepViewToShowOnTop(std::string viewName, Ref<ViewResult> result) override;
    bool IsViewNameOnTop(const std::string& viewName) const override;
    Fibers::Routine WaitForAnyInput(bool ignoreInput) override;

private:
    void OnStackChanged();

    const Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack;
    Event<Handle<ViewFramework::IView>> viewChanged;
    // Stays last: its callback uses the two members above, which must exist before it and outlive
    // it.
    Subscription stackChanged;
};

} // namespace Client
