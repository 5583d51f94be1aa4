#pragma once

#include "presentation/elements/IViewElements.h"
#include "presentation/screens/CanvasView.h"

namespace ViewElements {

class ElementsAnimator;

/// A view whose elements and anchors are known by their ids: those that are active when it is created.
class ViewWithElements : public KorvaneModules::CanvasViewPresentation::CanvasView,
                         public IViewElementsAnimator,
                         public IViewElementsAttacher {
public:
    /// Adds the active ones on and below `root`, for parts that come later. Throws for an id that it has already; an
    /// animator and an anchor may share one.
    void SearchForAnimatorsAndPivots(const Engine::SceneObject& root);

    void AnimateAllElementsIn() override { AnimateElementsIn(AnimatorIds()); }
    void AnimateAllElementsOut() override { AnimateElementsOut(AnimatorIds()); }
    void AnimateElementIn(const std::string& id) override;
    void AnimateElementOut(const std::string& id) override;
    void AnimateElementsIn(const std::vector<std::string>& ids) override;
    void AnimateElementsOut(const std::vector<std::string>& ids) override;
    void InstantIn(const std::string& id) override;
    void InstantOut(const std::string& id) override;
    Fibers::Routine RunAnimateElementIn(std::string id) override;
    Fibers::Routine RunAnimateElementOut(std::string id) override;

    void AttachToElement(const std::string& id, Engine::Transform& attached) override;
    void DestroyChildrenAt(const std::string& id) override;
    Engine::Handle<ElementsPivot> FindPivot(const std::string& id) const override;
    std::vector<Engine::Handle<Engine::Transform>> DeattachAllFromElement(const std::string& id) override;

    void Created() override { SearchForAnimatorsAndPivots(GetSceneObject()); }

    static void Describe(Engine::TypeDescription<ViewWithElements>& type);

private:
    std::vector<std::string> AnimatorIds() const;
    /// None for an unknown id, and for an element that is inactive.
    Engine::Handle<ElementsAnimator> ActiveAnimator(const std::string& id) const;
    Engine::Handle<Engine::Transform> Anchor(const std::string& id) const;

    std::vector<Engine::Handle<ElementsAnimator>> animators;
    std::vector<Engine::Handle<ElementsPivot>> pivots;
};

} // namespace ViewElements
