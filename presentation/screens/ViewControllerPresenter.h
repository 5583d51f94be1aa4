#pragma once

#include "fibers/Routine.h"
#include "presentation/screens/IViewPresenter.h"

#include <string>
#include <vector>

namespace ScreenManagement {
class Screens;
}

namespace ViewControllers {

/// Makes and destroys the view of a screen.
class IViewController {
public:
    virtual ~IViewController() = default;

    /// None while it isn't loaded.
    virtual Engine::Handle<KorvaneModules::ViewFramework::IView> View() const = 0;
    virtual void LoadView() = 0;
    virtual void UnloadView() = 0;
};

/// Its view asks something.
class IModalViewController : public IViewController {
public:
    /// Ends when the player has answered.
    virtual Fibers::Routine WaitForResult() = 0;
};

/// For a view that exists already, and stays.
template <class ViewType> class WrapperViewController final : public IViewController {
public:
    explicit WrapperViewController(Engine::Handle<ViewType> view)
        : view(view)
    {
    }
    static Engine::Ref<WrapperViewController> Create(Engine::Handle<ViewType> view)
    {
        return Engine::MakeRef<WrapperViewController>(view);
    }

    Engine::Handle<KorvaneModules::ViewFramework::IView> View() const override { return view; }
    void LoadView() override { }
    void UnloadView() override { }

private:
    Engine::Handle<KorvaneModules::ViewFramework::IView> view;
};

/// For a view that is nothing but a copy of a template.
class ResourceViewController : public IViewController {
public:
    explicit ResourceViewController(std::string viewResourcePath);

    Engine::Handle<KorvaneModules::ViewFramework::IView> View() const override { return view; }
    /// Throws when there is no such template or no view on its root.
    void LoadView() override;
    void UnloadView() override;

private:
    std::string viewResourcePath;
    Engine::Handle<KorvaneModules::ViewFramework::IView> view;
};

/// Loads and shows, hides and unloads the views of screens. When the screen changes it takes away those that it has
/// shown, but for the ones on top: whoever showed these hides them. Lives for the whole run.
class ViewControllerPresenter {
public:
    ViewControllerPresenter(Engine::Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter,
        ScreenManagement::Screens& screens);

    void ShowInstantly(Engine::Ref<IViewController> controller);
    void HideInstantly(const Engine::Ref<IViewController>& controller);
    Fibers::Routine Show(Engine::Ref<IViewController> controller);
    Fibers::Routine Hide(Engine::Ref<IViewController> controller);
    /// Shows it, waits for its result and hides it.
    Fibers::Routine ShowModal(Engine::Ref<IModalViewController> controller);

private:
    void Unload(const Engine::Ref<IViewController>& controller);
    void ClearScreen();

    Engine::Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    std::vector<Engine::Ref<IViewController>> visibleControllers;
    Engine::Subscription screenChanging;
};

} // namespace ViewControllers
