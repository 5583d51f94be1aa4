/*
 * Loads a view on construction and unloads it on destruction, hiding it first if it still counts
 * as shown. `isShown` carries that state between the methods.
 */
#include "meta/levelflow/internal/OwnedView.h"

#include "engine/core/Guard.h"

namespace Client::ViewControllers {

OwnedViewBase::OwnedViewBase(Ref<IViewPresenter> viewPresenter, std::string path)
    : copy(std::move(path))
    , presenter(std::move(viewPresenter))
{
    copy.LoadView();
}

OwnedViewBase::~OwnedViewBase()
{
    if (isShown)
        Engine::Guard::Run([this] { presenter->HideInstantly(copy.View()); });
    copy.UnloadView();
}

void OwnedViewBase::ShowInstantly()
{
    // Set before the presenter is called, so that the destructor also hides a view whose showing
    // broke off.
    isShown = true;
    presenter->ShowInstantly(copy.View());
}

Fibers::Routine OwnedViewBase::Show()
{
    isShown = true;
    co_yield presenter->Show(copy.View());
}

Fibers::Routine OwnedViewBase::Hide()
{
    co_yield presenter->Hide(copy.View());
    isShown = false;
}

} // namespace Client::ViewControllers
