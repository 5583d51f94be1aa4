#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"
#include "engine/resources/ContentCheck.h"
#include "engine/scene/SceneObject.h"

#include <string>

namespace Engine {

class BoundTimeline;
class Timeline;

/// Base of what plays timelines: it knows which objects their tracks mean, and is advanced once a frame, between the
/// updates and the late updates. The tracks are bound when it is created, and take the pose of that moment as the one
/// at rest. A track that doesn't find what it needs costs one log line and is left out.
class Animated : public Component, public IChecksItself {
public:
    /// Where the paths of the tracks begin; none: at its own object.
    Handle<SceneObject> root;
    /// Objects that the tracks know by a name instead of their path.
    OrderedMap<std::string, Handle<SceneObject>> bindings;

    virtual void Advance(float seconds) = 0;

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Animated>& type);

protected:
    /// Logs what is wrong.
    Ref<BoundTimeline> Bind(const Ref<Timeline>& timeline) const;
    /// What `Bind` would log.
    std::vector<std::string> FaultsOf(const Ref<Timeline>& timeline) const;

private:
    Ref<BoundTimeline> Bind(const Ref<Timeline>& timeline, std::vector<std::string>& faults) const;
    /// Throws unless there is exactly one.
    SceneObject& FindObject(std::string_view path) const;
};

} // namespace Engine
