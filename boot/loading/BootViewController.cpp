#include "boot/loading/BootViewController.h"

#include "assets/loading/TypeQuery.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"

#include <stdexcept>

namespace BootFlow {

using Engine::Ref;
using Engine::Scene;
using Engine::SceneObject;
using KorvaneModules::AssetModels::TypeQuery;

IBootView& BootFlowAssets::CreateBootView()
{
    const std::string path = "BootFlow/BootView";
    const Ref<SceneObject> original = Engine::Resources::Load<SceneObject>(path);
    if (!original)
        throw std::runtime_error("There is no template " + path);
    const Ref<IBootView> view = TypeQuery::FindImplementationOfTypeOnAsset<IBootView>(original);
    return Scene::Copy(view);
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
    startClickedInView = bootView->StartClicked().Subscribe([this] { startClicked.Raise(); });
}

void BootViewController::UnloadView()
{
    if (bootView)
        Scene::Destroy(bootView->ViewObject());
    bootView = nullptr;
}

void BootViewController::LoadingFinished()
{
    if (bootView)
        bootView->LoadingFinished();
}

} // namespace BootFlow
