/*
 * Compares, for each collider that has moved, what it touches now with what it touched before.
 * Differences are written to the lists on both sides and queued as pairs, which wait in `left` and
 * `entered` until the caller takes them. The lists stay sorted by id, because the comparison
 * searches them by halving.
 */
#include "engine/physics/internal/TriggerWatch.h"

#include "engine/physics/internal/ColliderIndex.h"

#include <algorithm>

namespace Engine {

namespace {

bool ById(const Collider::State* a, const Collider::State* b)
{
    return a->id < b->id;
}

void Insert(std::vector<Collider::State*>& touching, Collider::State& collider)
{
    touching.insert(std::lower_bound(touching.begin(), touching.end(), &collider, ById), &collider);
}

} // namespace

void TriggerWatch::Update()
{
    for (Collider::State* collider : index.TakeMoved())
        Update(*collider);
}

void TriggerWatch::Update(Collider::State& collider)
{
    now.clear();
    for (Collider::State* other : index.FindInBox(collider.lower, collider.upper, collider.collider.IsTrigger())) {
        // Two colliders without a body make no pair, nor do two parts of one body. The exact test
        // of the forms comes last, so it runs only for pairs that pass the rest.
        const bool hasBody = collider.body || other->body;
        if (other != &collider && hasBody && collider.body != other->body && Meet(collider, *other)
            && ColliderIndex::Touch(*collider.shape->form, collider.pose, *other->shape->form, other->pose))
            now.push_back(other);
    }
    std::sort(now.begin(), now.end(), ById);

    const std::vector<Collider::State*> before = std::exchange(collider.touching, now);
    for (Collider::State* other : before) {
        if (!std::binary_search(now.begin(), now.end(), other, ById)) {
            std::erase(other->touching, &collider);
            left.push_back({collider.collider, other->collider});
        }
    }
    for (Collider::State* other : now) {
        // When both of a pair have moved, the first one handled has already put itself into the
        // other's list, so the second finds it in `before` and the pair is queued once.
        if (!std::binary_search(before.begin(), before.end(), other, ById)) {
            Insert(other->touching, collider);
            entered.push_back({collider.collider, other->collider});
        }
    }
}

void TriggerWatch::Announce(const Body::State& body)
{
    for (const Collider::State* part : body.parts) {
        for (const Collider::State* other : part->touching) {
            // A pair may be queued either way round; one that `Update` has just queued is not
            // repeated.
            const bool isNew = std::any_of(entered.begin(), entered.end(), [&](const Pair& pair) {
                return (pair.first.Get() == &part->collider && pair.second.Get() == &other->collider)
                    || (pair.first.Get() == &other->collider && pair.second.Get() == &part->collider);
            });
            if (!isNew)
                entered.push_back({part->collider, other->collider});
        }
    }
}

void TriggerWatch::Forget(Collider::State& collider)
{
    // The lists hold bare pointers, so the others must drop this one before its state is
    // destroyed.
    for (Collider::State* other : collider.touching)
        std::erase(other->touching, &collider);
    collider.touching.clear();
}

} // namespace Engine
