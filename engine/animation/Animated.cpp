/*
 * Ties the tracks of a timeline to scene objects, and keeps the component listed in Animations
 * while it is enabled. The private Bind finds each track's object and gathers a line for each
 * failure; the other Bind logs those lines, while FaultsOf returns them.
 */
#include "engine/animation/Animated.h"

#include "engine/animation/Timeline.h"
#include "engine/animation/internal/Animations.h"
#include "engine/animation/internal/BoundTimeline.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/resources/internal/TemplatePaths.h"
#include "engine/types/TypeDescription.h"

#include <fmt/format.h>

namespace Engine {

void Animated::Enabled()
{
    Animations::Add(*this);
}

void Animated::Disabled()
{
    Animations::Remove(*this);
}

SceneObject& Animated::FindObject(std::string_view path) const
{
    Handle<SceneObject> from = root ? root : Handle(GetSceneObject());
    const std::string first(path.substr(0, path.find('/')));
    // A bound name goes before an object of that name below the root. With "hand" bound,
    // "hand/left" becomes "left" from the bound object, and "hand" alone leaves an empty path; the
    // min keeps the cut within the string.
    if (const Handle<SceneObject>* const bound = bindings.Find(first)) {
        from = *bound;
        path.remove_prefix(std::min(first.size() + 1, path.size()));
    }
    // An empty handle, from the root or from a binding, ends up as "no such object".
    const std::vector<SceneObject*> found = from ? ObjectsAt(*from, path) : std::vector<SceneObject*>();
    if (found.size() != 1)
        throw std::invalid_argument(found.empty() ? "there is no such object" : "there are several such objects");
    return *found.front();
}

Ref<BoundTimeline> Animated::Bind(const Ref<Timeline>& timeline, std::vector<std::string>& faults) const
{
    const auto bound = MakeRef<BoundTimeline>(timeline);
    for (size_t i = 0; i < timeline->tracks.size(); ++i) {
        const Ref<Track>& track = timeline->tracks[i];
        if (!track) // It couldn't be read, and has its line.
            continue;
        try {
            // Either call may throw, and both run before Add, so a failed track is left out and
            // the loop goes on. Exceptions of other types pass through to the caller.
            bound->Add(track, track->Bind(FindObject(track->on)));
        } catch (const std::invalid_argument& fault) {
            const std::string name = timeline->Name().empty() ? "its timeline" : timeline->Name();
            faults.push_back(fmt::format("tracks[{}] of {}, on \"{}\": {}", i, name, track->on, fault.what()));
        }
    }
    return bound;
}

Ref<BoundTimeline> Animated::Bind(const Ref<Timeline>& timeline) const
{
    std::vector<std::string> faults;
    Ref<BoundTimeline> bound = Bind(timeline, faults);
    for (const std::string& fault : faults)
        ContentFaults::Report(GetSceneObject().Path(), fault);
    return bound;
}

std::vector<std::string> Animated::FaultsOf(const Ref<Timeline>& timeline) const
{
    std::vector<std::string> faults;
    // Does the whole binding and drops the result; only the lines are wanted.
    if (timeline)
        Bind(timeline, faults);
    return faults;
}

void Animated::Describe(TypeDescription<Animated>& type)
{
    type.Is<Component>().Stored<&Animated::root>("root", Optional).Stored<&Animated::bindings>("bindings");
}

} // namespace Engine
