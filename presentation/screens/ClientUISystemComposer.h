#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/screens/Screens.h"
#include "presentation/screens/ViewControllerPresenter.h"

namespace Client::ScreenManagement {

/// Builds all that views and screens are shown with, and makes the interface react to touches.
class ClientUISystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ClientUISystemComposer();
    ClientUISystemComposer(const ClientUISystemComposer&) = delete;
    ~ClientUISystemComposer() override { screens->LetGoOfCurrent(); }

    Ref<::ScreenManagement::Screens> screens;
    Ref<::ViewControllers::ViewControllerPresenter> viewControllerPresenter;
    Ref<KorvaneModules::CameraStacking::ICameraStack> cameraStack;
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;

    static void Describe(TypeDescription<ClientUISystemComposer>& type);
};

} // namespace Client::ScreenManagement
