/*
 * Ties a view's time on the screen and in the scene to the life of one object: showing and hiding
 * go through the presenter, and `isShown` tells the destructor whether to hide.
 */
#include "presentation/screens/OwnedView.h"

#include "engine/core/Guard.h"
#include "engine/scene/Scene.h"

namespace Client::ViewControllers {

OwnedViewBase::OwnedViewBase(Ref<IViewPresenter> viewPresenter, Handle<IView> view)
    : view(view)
    , presenter(std::move(viewPresenter))
{
}

OwnedViewBase::~OwnedViewBase()
{
    // `HideInstantly` throws for a view that is not shown, and an exception that leaves a
    // destructor ends the program.
    if (isShown)
        Engine::Guard::Run([this] { presenter->HideInstantly(view); });
    if (view)
        Engine::Scene::Destroy(view->ViewObject());
}

void OwnedViewBase::ShowInstantly()
{
    isShown = true;
    presenter->ShowInstantly(view);
}

Fibers::Routine OwnedViewBase::Show()
{
    // Set before the animation, so that a routine dropped halfway still has its view hidden by the
    // destructor.
    isShown = true;
    co_yield presenter->Show(view);
}

Fibers::Routine OwnedViewBase::Hide()
{
    co_yield presenter->Hide(view);
    isShown = false;
}

} // namespace Client::ViewControllers
