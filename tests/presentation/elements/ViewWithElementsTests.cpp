/*
 * Named elements and anchors of a view are animated, attached to and detached through a
 * ViewElementsController, and the animations write down each step as a character. The fixture is
 * itself the controller, so the tests call its methods directly. Elements and anchors are placed
 * under one root first, and CreateView then adds the component that finds them.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "presentation/elements/ElementsAnimator.h"
#include "presentation/elements/ViewElementsController.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace ViewElements;
using Fibers::Routine;

namespace {

/// Takes three frames, and writes down what it does.
class NotingAnimation final : public BaseElementAnimation {
public:
    bool IsActive() const override { return takesPart; }
    Routine AnimateIn() override { return Move("<"); }
    Routine AnimateOut() override { return Move(">"); }
    void SetInstantIn() override { done += "I"; }
    void SetInstantOut() override { done += "O"; }

    bool takesPart = true;
    std::string done;

private:
    // The sign is taken by value because the coroutine reads it after the caller's argument is
    // gone. A mark is written before each wait, so a move that has started shows its first mark
    // without a frame passing.
    Routine Move(std::string sign)
    {
        for (int i = 0; i < 3; ++i) {
            done += sign;
            co_yield Fibers::NextFrame;
        }
    }
};

/// All goes through the controller.
struct ElementsOfAView : testing::Test, ViewElementsController<ViewWithElements> {
    Handle<ViewWithElements> View() const override { return view; }
    void SetView(Handle<ViewWithElements> value) override { view = value; }

    // The id also becomes the name of the object. The animator finds its animation through
    // elementAnimation, so both components can sit on the same object.
    NotingAnimation& AddElement(const std::string& id)
    {
        SceneObject& object = Scene::Create(id, &root);
        auto& animation = object.AddComponent<NotingAnimation>();
        auto& animator = object.AddComponent<ElementsAnimator>();
        animator.elementId = id;
        animator.elementAnimation = animation;
        return animation;
    }
    SceneObject& AddAnchor(const std::string& id)
    {
        SceneObject& object = Scene::Create(id, &root);
        auto& pivot = object.AddComponent<ElementsPivot>();
        pivot.elementId = id;
        pivot.pivot = object.GetTransform();
        return object;
    }
    // To be called once the elements are in place: duplicate ids are reported while the component
    // is being added. Calling it again adds a further component to the same root.
    void CreateView() { SetView(root.AddComponent<ViewWithElements>()); }

    // The host stands before root because members are initialised in this order and root is
    // created in its scene.
    TestHost host;
    SceneObject& root = Scene::Create("View");
    Handle<ViewWithElements> view;
};

} // namespace

// Nothing is noted until the first step, so the plain forms start with the next frame. While Head
// is still moving in, both a second request in and a request out are dropped, which leaves exactly
// three marks. Idle stays untouched even when it is named and even by the instant forms.
TEST_F(ElementsOfAView, ComeInOnceWhenAskedTwiceAndInactiveOnesStay)
{
    const NotingAnimation& head = AddElement("Head");
    NotingAnimation& idle = AddElement("Idle");
    idle.takesPart = false;
    CreateView();
    AnimateAllElementsIn();
    EXPECT_EQ(head.done, "");
    host.Step();
    AnimateElementsIn({"Head", "Unknown"});
    AnimateAllElementsOut();
    host.Run(0.2f);
    EXPECT_EQ(head.done, "<<<");

    AnimateElementsOut({"Idle", "Head"});
    host.Run(0.2f);
    for (const char* const id : {"Head", "Idle"}) {
        InstantIn(id);
        InstantOut(id);
    }
    EXPECT_EQ(head.done, "<<<>>>IO");
    EXPECT_EQ(idle.done, "");
}

// An unknown id ends the routine at once instead of blocking its caller. The Run forms work on the
// caller's fiber, so the first "<" is there right after Start.
TEST_F(ElementsOfAView, AreWaitedForOnTheCallersFiberUntilTheyEndOrTheirViewDoes)
{
    const NotingAnimation& head = AddElement("Head");
    CreateView();
    Fibers::Fiber fiber(RunAnimateElementIn("Unknown"));
    EXPECT_TRUE(fiber.IsTerminated());
    fiber.Start(RunAnimateElementOut("Head"));
    EXPECT_TRUE(host.RunUntil([&] { return fiber.IsTerminated(); }, 0.1f));
    fiber.Start(RunAnimateElementIn("Head"));
    EXPECT_EQ(head.done, ">>><");

    // The move in has two marks to go, so the fiber can only end because its view is gone. head
    // must not be read after this.
    Scene::DestroyNow(root);
    host.Step();
    EXPECT_TRUE(fiber.IsTerminated());
}

// An animator and a pivot may share an id, and an animator on an inactive object isn't counted, so
// the first CreateView passes. The pivots are still doubled at the last call, yet the animator is
// the one reported.
TEST_F(ElementsOfAView, TwoWithOneIdAreAnErrorThatNamesIt)
{
    AddElement("Head");
    AddAnchor("Head");
    AddElement("Head").GetSceneObject().SetActive(false);
    CreateView();

    AddAnchor("Head");
    host.ExpectException("An pivot with ElementId Head already exists");
    CreateView();
    AddElement("Head");
    host.ExpectException("An animator with ElementId Head already exists");
    CreateView();
}

TEST_F(ElementsOfAView, AnAttachedObjectLiesAtItsAnchorOnItsLayerAndAllChildrenAreTakenOffWithTheirObjects)
{
    SceneObject& anchor = AddAnchor("Slot");
    anchor.SetLayer(21);
    anchor.GetTransform().SetLocalPosition({30, 40, 0});
    CreateView();
    const std::vector<Handle<SceneObject>> toys = {Scene::Create("First"), Scene::Create("Second")};
    const SceneObject& part = Scene::Create("Part", toys[0].Get());
    // The toys are moved off to 5, 5, 5 each time, so that lying at the anchor proves that
    // attaching resets the local position.
    const auto attachAll = [&](const char* id) {
        for (const Handle<SceneObject>& toy : toys) {
            toy->GetTransform().SetLocalPosition({5, 5, 5});
            AttachToElement(id, toy->GetTransform());
        }
    };
    // Attaching to an unknown id does nothing and leaves the toys alive. Taking off or destroying
    // at an unknown or empty anchor is harmless too.
    attachAll("Unknown");
    for (const char* const id : {"Unknown", "Slot"}) {
        DestroyChildrenAt(id);
        EXPECT_TRUE(DeattachAllFromElement(id).empty());
    }

    // The layer reaches down to the child of a toy. After taking off, the toys have no parent but
    // keep their place in the world.
    attachAll("Slot");
    EXPECT_EQ(part.Layer(), 21);
    EXPECT_EQ(DeattachAllFromElement("Slot").size(), 2u);
    EXPECT_FALSE(toys[1]->Parent());
    EXPECT_LT(Distance(toys[1]->GetTransform().Position(), anchor.GetTransform().Position()), 0.001f);

    attachAll("Slot");
    DestroyChildrenAt("Slot");
    EXPECT_FALSE(toys[0] || toys[1]);
}
