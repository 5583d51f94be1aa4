#pragma once

#include "engine/core/Handle.h"
#include "fibers/Routine.h"

#include <string>
#include <vector>

namespace Engine {
class Transform;
}

namespace ViewElements {

class ElementsPivot;

/// Lets the parts of a view come and go. Unknown ids and inactive elements are ignored.
class IViewElementsAnimator {
public:
    virtual ~IViewElementsAnimator() = default;

    // Each element runs by itself, and ignores these while it is under way.
    virtual void AnimateAllElementsIn() = 0;
    virtual void AnimateAllElementsOut() = 0;
    virtual void AnimateElementIn(const std::string& id) = 0;
    virtual void AnimateElementOut(const std::string& id) = 0;
    virtual void AnimateElementsIn(const std::vector<std::string>& ids) = 0;
    virtual void AnimateElementsOut(const std::vector<std::string>& ids) = 0;

    virtual void InstantIn(const std::string& id) = 0;
    virtual void InstantOut(const std::string& id) = 0;

    // On the caller's fiber, to be waited for. They end with the view.
    virtual Fibers::Routine RunAnimateElementIn(std::string id) = 0;
    virtual Fibers::Routine RunAnimateElementOut(std::string id) = 0;
};

/// Hangs objects on the anchors of a view. For an id without an anchor nothing happens.
class IViewElementsAttacher {
public:
    virtual ~IViewElementsAttacher() = default;

    /// At the anchor's origin and on its layer, with all below it.
    virtual void AttachToElement(const std::string& id, Engine::Transform& attached) = 0;
    virtual void DestroyChildrenAt(const std::string& id) = 0;
    virtual Engine::Handle<ElementsPivot> FindPivot(const std::string& id) const = 0;
    /// They stay where they are in the world, without a parent.
    virtual std::vector<Engine::Handle<Engine::Transform>> DeattachAllFromElement(const std::string& id) = 0;
};

template <class T> class IViewElementsController {
public:
    virtual ~IViewElementsController() = default;
    virtual Engine::Handle<T> View() const = 0;
};

} // namespace ViewElements
