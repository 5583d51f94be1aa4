/*
 * Keeps a list of the bodies in a trigger, fed by the trigger's reports through `Enter` and
 * `Leave`. `Current` drops what went away without a report, so the list is read through it.
 * `HoleController` and `HoleBigSizePulling` each own such a list and hand its bodies to
 * `PullDown`.
 */
#include "level/hole/BodiesInside.h"

#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>

namespace Client::Quarlow {

Handle<Engine::Body> BodiesInside::Enter(Engine::Collider& collider)
{
    const Handle<Engine::Body> body = collider.AttachedBody();
    if (!body || body->IsKinematic())
        return nullptr;
    auto entry = std::find_if(entries.begin(), entries.end(), [&](const Entry& other) { return other.body == body; });
    // A new body goes to the end, which keeps the order. A changed arrival count means another
    // visit, which starts with no time, way or colliders.
    if (entry == entries.end())
        entry = entries.insert(entry, Entry{body, body->Arrivals()});
    else if (entry->arrival != body->Arrivals())
        *entry = {body, body->Arrivals()};
    const Handle<Engine::Collider> added = collider;
    if (std::find(entry->colliders.begin(), entry->colliders.end(), added) == entry->colliders.end())
        entry->colliders.push_back(added);
    return body;
}

void BodiesInside::Leave(Engine::Collider& collider)
{
    // Searches all entries instead of asking the collider for its body, which may no longer be the
    // one it came in with.
    for (Entry& entry : entries)
        std::erase(entry.colliders, Handle<Engine::Collider>(collider));
    std::erase_if(entries, [](const Entry& entry) { return entry.colliders.empty(); });
}

std::vector<BodiesInside::Entry>& BodiesInside::Current()
{
    // Colliders go first, because an entry that loses its last one here must count as empty below.
    for (Entry& entry : entries) {
        std::erase_if(entry.colliders,
            [](const Handle<Engine::Collider>& collider) { return !collider || !collider->IsActiveAndEnabled(); });
    }
    std::erase_if(entries, [](const Entry& entry) {
        // A pooled one may have been switched off and on again, somewhere else, since the last step.
        return entry.colliders.empty() || !entry.body || !entry.body->IsActiveAndEnabled() || entry.body->IsKinematic()
            || entry.arrival != entry.body->Arrivals();
    });
    return entries;
}

void PullDown(Engine::Body& body, Vector3 point, float strength)
{
    const Vector3 towards = (point - body.GetTransform().Position()).Normalized();
    // A body level with the point and to its side gets (1, -0.5, 0) times the strength. The
    // absolute value keeps the pull downwards even for a body below the point.
    const float down = std::max(std::abs(towards.y), 0.5f);
    body.Add(Vector3{towards.x, -down, towards.z} * strength, Engine::Force::Acceleration);
}

} // namespace Client::Quarlow
