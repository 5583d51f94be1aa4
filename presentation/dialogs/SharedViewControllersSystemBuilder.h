/*
 * Declares the composer that takes a view presentation and a connection status and offers two
 * services built from them. Both services are made in the constructor, and the views only when a
 * dialog or spinner is shown.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/dialogs/IInternetHelper.h"
#include "presentation/dialogs/ISharedViewControllersFactory.h"
#include "presentation/screens/IViewPresentation.h"
#include "runtime/tools/EngineApplication.h"

namespace KorvaneModules::SharedViewControllers {

/// The boot doesn't build it. Whoever does, brings a `ViewPresenterAdapter`.
class SharedViewControllersSystemBuilder final : public SystemComposition::ISystemComposer {
public:
    SharedViewControllersSystemBuilder(Ref<ViewFramework::IViewPresentation> viewPresentation,
        Ref<RuntimeTools::IInternetConnectionStatus> internetConnectionStatus);

    // Must stay declared above `internetHelper`, whose initializer reads it.
    Ref<ISharedViewControllersFactory> sharedViewControllersFactory;
    Ref<IInternetHelper> internetHelper;

    static void Describe(TypeDescription<SharedViewControllersSystemBuilder>& type);
};

} // namespace KorvaneModules::SharedViewControllers
