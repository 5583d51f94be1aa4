/*
 * Creates the boot view on demand, hands it the trackers and passes its start click on through an
 * event of the controller's own. BootScreen can thus subscribe to the controller without knowing
 * the view.
 */
#include "boot/loading/BootViewController.h"

#include "assets/loading/TypeQuery.h"
#include "engine/scene/Scene.h"

namespace BootFlow {

using Engine::Ref;
using Engine::Scene;

IBootView& BootFlowAssets::CreateBootView()
{
    return KorvaneModules::AssetModels::TypeQuery::Instantiate<IBootView>("BootFlow/BootView");
}

BootViewController::BootViewController(
    Ref<IBootFlowAssets> assets, Ref<Code::LoadingProgress::LoadingProgressTrackers> progressTrackers)
    : assets(std::move(assets))
    , progressTrackers(std::move(progressTrackers))
{
}

void BootViewController::LoadView()
{
    bootView = assets->CreateBootView();
    bootView->Initialize(progressTrackers);
    // Needed before LoadingFinished is called, since BootView raises its click from there.
    startClickedInView = bootView->StartClicked().Subscribe([this] { startClicked.Raise(); });
}

void BootViewController::UnloadView()
{
    if (bootView)
        Scene::Destroy(bootView->ViewObject());
    // From here on View() gives an empty handle, and LoadingFinished and a second UnloadView do
    // nothing.
    bootView = nullptr;
}

void BootViewController::LoadingFinished()
{
    if (bootView)
        bootView->LoadingFinished();
}

} // namespace BootFlow
