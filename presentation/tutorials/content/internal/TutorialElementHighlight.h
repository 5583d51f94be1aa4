#pragma once

#include "engine/scene/Component.h"
#include "presentation/tutorials/content/internal/ViewTutorialNames.h"
#include "presentation/tutorials/cutouts/ICutoutSurface.h"
#include "presentation/tutorials/views/TutorialElements.h"

namespace Client {

/// An element of a step's content that cuts into the dark.
class ITutorialElementCutout {
public:
    virtual ~ITutorialElementCutout() = default;

    virtual void SetupSurface(Ref<CutoutSurfaces::ICutoutSurface> surface) = 0;
};

/// Leaves a hole in the dark round the pivot of one of the view's objects, and follows it.
class TutorialElementHighlight final : public Component,
                                       public ViewTutorials::ITutorialSetupElement,
                                       public ViewTutorials::ITutorialElementViewPath,
                                       public ITutorialElementCutout,
                                       public ViewTutorials::ITutorialTeardownElement,
                                       public CutoutSurfaces::ICutout {
public:
    ViewTutorials::TutorialViewElementPath elementPathToHighlight;
    Vector2 offset; // in the world
    /// The hole's width and height, as parts of the object's.
    Vector2 sizeMultipliers = {1.0f, 1.0f};
    bool oval = false;

    void SetupSurface(Ref<CutoutSurfaces::ICutoutSurface> surface) override;
    void SetupElement(Handle<ViewFramework::IView> view) override { stepView = view; }
    void Teardown() override { stepView = nullptr; }
    const ViewTutorials::TutorialViewElementPath& ViewElementPath() const override { return elementPathToHighlight; }

    // They stay as they are while the object can't be found.
    Vector3 Position() const override { return position; }
    Vector2 Size() const override { return size; }
    bool Oval() const override { return oval; }

    void LateUpdate() override;

    static void Describe(TypeDescription<TutorialElementHighlight>& type);

private:
    Ref<CutoutSurfaces::ICutoutSurface> cutoutSurface;
    Handle<ViewFramework::IView> stepView;
    Vector3 position;
    Vector2 size;
};

} // namespace Client
