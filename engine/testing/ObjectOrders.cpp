/*
 * Makes tasks for a script, each called once a frame until it answers true. They hold a Lookout,
 * which walks the current scene afresh at each call, so no pointer to an object is kept from one
 * frame to the next. A tap also needs a point where the hit test reaches the object, held for a
 * while before the finger goes down; reading compares the labels on and below what was found.
 */
#include "engine/testing/ObjectOrders.h"

#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <stdexcept>

namespace Engine {

namespace {

constexpr int LongestWait = 60 * 60; // frames
constexpr int FramesToSettle = 60; // A view that is still coming in doesn't listen yet.
constexpr int Finger = 0;

/// Looks for one name, once in each frame.
class Lookout {
public:
    explicit Lookout(std::string_view name)
        : name(name)
        , parts(Text::Split(name, '/'))
    {
        // Collect reads `parts[0]` without a check, so a name has to be there.
        if (name.empty())
            throw std::invalid_argument("the name of an object is missing");
    }

    /// Those that are switched on. Throws when it has been asked for too long, with the flaw of those that are there.
    std::vector<SceneObject*> Look(std::string_view flaw = "")
    {
        std::vector<SceneObject*> found;
        for (const auto& root : Scene::Current().Roots())
            Collect(*root, 0, found);
        // Counts the calls of this one task. Call 3601 throws even if it finds something, for a
        // task that goes on asking hasn't got what it wants.
        if (++frames > LongestWait) {
            throw std::runtime_error(fmt::format("The script has waited in vain for \"{}\"{}", name,
                found.empty() ? "" : fmt::format(", which is there but {}", flaw)));
        }
        return found;
    }

private:
    // `part` is the index of the name sought next and stays below the size of `parts`, as it grows
    // only while another part follows. It is passed by value, so a match counts for the objects
    // below it and not for its siblings. With "MainView/Play", a MainView raises it to 1, and from
    // there Play is found at any depth.
    void Collect(SceneObject& object, size_t part, std::vector<SceneObject*>& found) const
    {
        // An object that is off hides all that lies below it.
        if (!object.IsAlive() || !object.IsActive())
            return;
        if (object.CleanName() == parts[part]) {
            if (part + 1 == parts.size())
                found.push_back(&object);
            else
                ++part;
        }
        for (const auto& child : object.Children())
            Collect(*child, part, found);
    }

    std::string name;
    std::vector<std::string> parts;
    int frames = 0;
};

/// None while it is off, or something lies over it.
std::optional<Vector2> WhereToTap(const SceneObject& object)
{
    const Handle<Button> button = object.Find<Button>();
    const std::optional<Vector2> middle = MiddleOnScreen(object);
    if (!middle || (button && !(button->IsEnabled() && button->isInteractable)))
        return std::nullopt;
    const std::vector<Handle<Graphic>> hits = HitTester::UnderPoint(*middle);
    // The graphic that is hit may sit on a child, such as the label of a button, hence the
    // question of where it lies in the tree.
    return !hits.empty() && hits.front()->GetSceneObject().IsBelow(object) ? middle : std::nullopt;
}

class Tapper {
public:
    explicit Tapper(std::string_view name)
        : lookout(name)
    {
    }

    bool operator()()
    {
        // The release comes one call after the press, so the game sees them in different frames.
        // It happens where the press was, even if the object has moved or gone since.
        if (pressedAt) {
            Input::Current().PostFingerUp(Finger, *pressedAt);
            return true;
        }
        std::optional<Vector2> place;
        for (const SceneObject* object : lookout.Look("can't be tapped"))
            place = place ? place : WhereToTap(*object);
        // One frame out of reach starts the count again. The 61st call in a row with a place
        // presses, and the 62nd releases and ends the task.
        framesInReach = place ? framesInReach + 1 : 0;
        if (framesInReach > FramesToSettle) {
            pressedAt = place;
            Input::Current().PostFingerDown(Finger, *pressedAt);
        }
        return false;
    }

private:
    Lookout lookout;
    int framesInReach = 0;
    std::optional<Vector2> pressedAt;
};

class Reader {
public:
    Reader(std::string_view name, std::string_view wanted)
        : lookout(name)
        , wanted(wanted)
    {
    }

    bool operator()()
    {
        // Made from the texts of the previous call, before they are cleared, because Look throws
        // before new ones are read.
        const std::string flaw = fmt::format("shows \"{}\", not \"{}\"", fmt::join(shown, "\", \""), wanted);
        shown.clear();
        for (const SceneObject* object : lookout.Look(flaw))
            Read(*object);
        // The whole text has to be equal; a label that merely contains it doesn't count.
        return std::ranges::count(shown, wanted) > 0;
    }

private:
    void Read(const SceneObject& object)
    {
        if (!object.IsAlive() || !object.IsActive())
            return;
        if (const Handle<TextLabel> label = object.Find<TextLabel>())
            shown.push_back(label->Text());
        for (const auto& child : object.Children())
            Read(*child);
    }

    Lookout lookout;
    std::string wanted;
    std::vector<std::string> shown;
};

} // namespace

ScriptPlayer::Task ObjectOrders::ReadWait(std::string_view name)
{
    return [lookout = Lookout(name)]() mutable { return !lookout.Look().empty(); };
}

ScriptPlayer::Task ObjectOrders::ReadTap(std::string_view name)
{
    return Tapper(name);
}

ScriptPlayer::Task ObjectOrders::ReadSee(std::string_view nameAndText)
{
    // The first space divides, so the name can't hold one but the text can: "Title Level 3" looks
    // for "Level 3" on Title.
    const size_t space = nameAndText.find(' ');
    if (space == std::string_view::npos)
        throw std::invalid_argument("a name and a text have to follow");
    return Reader(nameAndText.substr(0, space), nameAndText.substr(space + 1));
}

std::optional<Vector2> MiddleOnScreen(const SceneObject& object)
{
    Vector3 middle = object.GetTransform().Position();
    if (const auto* const rect = dynamic_cast<const UiRect*>(&object.GetTransform())) {
        const auto corners = rect->WorldCorners();
        // Corners 0 and 2 have to be opposite ones: (0, 0) and (200, 100) give (100, 50).
        middle = (corners[0] + corners[2]) * 0.5f;
    }
    const Handle<Canvas> canvas = object.FindAbove<Canvas>();
    // An object in a canvas depends on the camera of the root canvas. If that has none, the
    // scene's other cameras aren't tried.
    const Handle<Camera> camera = canvas ? canvas->Root().camera : Scene::FindAny<Camera>();
    if (!camera)
        return std::nullopt;
    const Vector3 point = camera->WorldToScreen(middle);
    return Vector2{point.x, point.y};
}

} // namespace Engine
