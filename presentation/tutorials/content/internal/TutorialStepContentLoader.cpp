/*
 * Shows the content of a tutorial step on an overlay of its own and takes it away again. Loading
 * copies the overlay and the content, switches the view's controls off, pushes the overlay onto
 * the view stack and then ties the cut-outs to a surface drawn for the overlay's camera. Unloading
 * waits for the push, hides the overlay and calls RemoveOverlay, which the destructor also uses
 * for content that was never unloaded.
 */
#include "presentation/tutorials/content/internal/TutorialStepContentLoader.h"

#include "engine/core/Log.h"
#include "engine/render/RenderTexture.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/TextureImage.h"
#include "presentation/tutorials/content/internal/TutorialElementHighlight.h"
#include "presentation/tutorials/views/TutorialStepContent.h"

#include <utility>

namespace Client {

using ViewTutorials::ITutorialStepContent;
using ViewTutorials::TutorialStepContent;

namespace {

void StretchOverParent(SceneObject& object)
{
    // The rest works on a UiRect, so content whose root has none is given one.
    if (!object.Find<Engine::UiRect>())
        object.AddComponent<Engine::UiRect>();
    Engine::UiRect& rect = *object.Find<Engine::UiRect>();
    rect.SetLocalPosition(Vector3::Zero);
    rect.SetLocalScale(Vector3::One);
    rect.SetLocalRotation(Engine::Quaternion::Identity);
    rect.FillParent();
    // The content takes the overlay's layer, whatever layer it was saved with.
    object.SetLayerOfSubtree(object.Parent()->Layer());
}

} // namespace

TutorialOverlayView& AssetModel::CreateTutorialOverlayView() const
{
    return Engine::Scene::Copy(Engine::Resources::Load<TutorialOverlayView>("ViewTutorials/TutorialOverlayView"));
}

TutorialStepContentLoader::TutorialStepContentLoader(
    Handle<ViewFramework::IView> stepContentView, TutorialStepContentLoaderCollaborators collaborators)
    : stepContentView(stepContentView)
    , collaborators(std::move(collaborators))
{
}

TutorialStepContentLoader::~TutorialStepContentLoader()
{
    RemoveOverlay();
}

Handle<ITutorialStepContent> TutorialStepContentLoader::LoadTutorialStepContent(
    const std::string& contentName, bool hasDarkOverlay)
{
    const auto original = Engine::Resources::Load<TutorialStepContent>(contentName);
    // Checked before anything is made or switched off, so a missing content leaves nothing to
    // undo.
    if (!original) {
        Engine::Log::Error("A tutorial step is skipped: there is no step content \"{}\"", contentName);
        return nullptr;
    }

    TutorialOverlayView& overlay = collaborators.assetModel->CreateTutorialOverlayView();
    overlayView.emplace(collaborators.viewPresenter, overlay);
    viewInteractablesDisabler.DisableView(*stepContentView);
    overlay.cutoutSurface->GetSceneObject().SetActive(hasDarkOverlay);
    TutorialStepContent& content = Engine::Scene::Copy(original, &overlay.ViewObject());
    StretchOverParent(content.GetSceneObject());

    viewStackPushFiber.Start(overlayView->Show());
    // Runs the start of the push now and not in a later frame: AddCutoutSurface, right below,
    // looks up the layer that the presenter has for the overlay.
    viewStackPushFiber.Step();
    AddCutoutSurface(overlay);
    return Handle<ITutorialStepContent>(content);
}

void TutorialStepContentLoader::AddCutoutSurface(TutorialOverlayView& overlay)
{
    const auto layer = collaborators.viewPresenter->FindLayer(Handle<ViewFramework::IView>(overlay));
    cutoutSurface = collaborators.cutoutSurfaceFactory->Create(layer->Cameras().front());
    // Two things share a name here: the overlay's cutoutSurface is the image that shows the
    // texture, the member is the surface that draws it.
    overlay.cutoutSurface->SetTexture(cutoutSurface->Texture());
    for (const Handle<ITutorialElementCutout>& element : overlay.ViewObject().FindAllBelow<ITutorialElementCutout>())
        element->SetupSurface(cutoutSurface);
}

Fibers::Routine TutorialStepContentLoader::UnloadTutorialStepContent(Handle<ITutorialStepContent>)
{
    // Hiding starts only after the push is through, so that Show and Hide do not work on the
    // overlay at the same time.
    while (!viewStackPushFiber.IsTerminated())
        co_yield Fibers::NextFrame;
    if (overlayView)
        co_yield overlayView->Hide();
    RemoveOverlay();
}

void TutorialStepContentLoader::RemoveOverlay()
{
    // Makes a second call harmless, as when the destructor runs after a finished unload.
    if (!overlayView)
        return;
    // The fiber runs a routine of the overlay view, so it has to stop before that view goes.
    viewStackPushFiber.Terminate();
    overlayView.reset(); // The content goes with it.
    if (cutoutSurface)
        cutoutSurface->Destroy();
    viewInteractablesDisabler.Restore();
}

TutorialStepContentLoaderFactory::TutorialStepContentLoaderFactory(TutorialStepContentLoaderCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

Ref<ViewTutorials::ITutorialStepContentLoader> TutorialStepContentLoaderFactory::CreateTutorialStepContentLoader(
    Handle<ViewFramework::IView> view)
{
    return MakeRef<TutorialStepContentLoader>(view, collaborators);
}

} // namespace Client
