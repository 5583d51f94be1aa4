/*
 * Forwards animation and attachment calls, by element id, to the view behind a controller. Each
 * forward goes through `Elements`, which asks `View()` anew and casts the result, so no view is
 * cached here. `SetView` is left to the derived class.
 */
#pragma once

#include "presentation/elements/ViewWithElements.h"

namespace ViewElements {

/// Base of a controller that hands all of this on to its view. `T` is the view's class or an interface of it; unless
/// the view is there and a `ViewWithElements`, each call throws.
template <class T>
class ViewElementsController : public IViewElementsController<T>,
                               public IViewElementsAnimator,
                               public IViewElementsAttacher {
public:
    void AnimateAllElementsIn() override { Elements().AnimateAllElementsIn(); }
    void AnimateAllElementsOut() override { Elements().AnimateAllElementsOut(); }
    void AnimateElementIn(const std::string& id) override { Elements().AnimateElementIn(id); }
    void AnimateElementOut(const std::string& id) override { Elements().AnimateElementOut(id); }
    void AnimateElementsIn(const std::vector<std::string>& ids) override { Elements().AnimateElementsIn(ids); }
    void AnimateElementsOut(const std::vector<std::string>& ids) override { Elements().AnimateElementsOut(ids); }
    void InstantIn(const std::string& id) override { Elements().InstantIn(id); }
    void InstantOut(const std::string& id) override { Elements().InstantOut(id); }
    // This is a coroutine, so the view is looked up when the body runs, not necessarily at the
    // call. `id` is taken by value because a reference could dangle while the routine is
    // suspended.
    Fibers::Routine RunAnimateElementIn(std::string id) override { co_yield Elements().RunAnimateElementIn(id); }
    Fibers::Routine RunAnimateElementOut(std::string id) override { co_yield Elements().RunAnimateElementOut(id); }

    void AttachToElement(const std::string& id, Engine::Transform& attached) override
    {
        Elements().AttachToElement(id, attached);
    }
    void DestroyChildrenAt(const std::string& id) override { Elements().DestroyChildrenAt(id); }
    Engine::Handle<ElementsPivot> FindPivot(const std::string& id) const override { return Elements().FindPivot(id); }
    std::vector<Engine::Handle<Engine::Transform>> DeattachAllFromElement(const std::string& id) override
    {
        return Elements().DeattachAllFromElement(id);
    }

    virtual void SetView(Engine::Handle<T> value) = 0;

private:
    // `View` is inherited, and `this->` puts off its lookup until `T` is known; a bare `View()`
    // would not be searched for in a base that depends on `T`.
    ViewWithElements& Elements() const { return *Engine::Cast<ViewWithElements>(this->View()); }
};

} // namespace ViewElements
