/*
 * Keeps solid colliders and triggers in two box trees and answers box, line and exact touch
 * questions. Refresh compares a collider with the revision and layer last seen, finds its body,
 * remakes its shape if needed and places its leaf. What has changed or moved is queued once,
 * guarded by a flag in the state, until the matching Take call empties the list and clears the
 * flags. Both searches fill the same list, so a new one overwrites the span given before.
 */
#include "engine/physics/internal/ColliderIndex.h"

#include "engine/physics/internal/Shapes.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <BulletCollision/CollisionShapes/btConcaveShape.h>
#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btTriangleCallback.h>
#include <BulletCollision/CollisionShapes/btTriangleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

#include <algorithm>

namespace Engine {

namespace {

constexpr float LeafMargin = 0.05f; // Things that tremble or creep keep their place in the tree.

// The tree calls Process for each leaf a search reaches. The leaf's data is the state that
// PlaceLeaf handed to insert.
struct Collect final : btDbvt::ICollide {
    explicit Collect(std::vector<Collider::State*>& found)
        : found(found)
    {
    }
    void Process(const btDbvtNode* leaf) override { found.push_back(static_cast<Collider::State*>(leaf->data)); }
    std::vector<Collider::State*>& found;
};

/// The library's own boxes of hulls are a little too large.
void FindBox(const btCollisionShape& form, const btTransform& pose, btVector3& lower, btVector3& upper)
{
    if (form.getShapeType() != CONVEX_HULL_SHAPE_PROXYTYPE) {
        form.getAabb(pose, lower, upper);
        return;
    }
    const auto& hull = static_cast<const btConvexHullShape&>(form);
    const float margin = hull.getMarginNonVirtual();
    // A row of the basis is a world axis as seen from the hull's own space, so the supporting
    // vertex along it lies farthest out on that axis. Only that one coordinate of the placed
    // vertex is used.
    for (int axis = 0; axis < 3; ++axis) {
        const btVector3& direction = pose.getBasis()[axis];
        upper[axis] = pose(hull.localGetSupportingVertexWithoutMargin(direction))[axis] + margin;
        lower[axis] = pose(hull.localGetSupportingVertexWithoutMargin(-direction))[axis] - margin;
    }
}

// A mere look that changes nothing. A set isReshaped does not count here; it takes effect once one
// of these three differs.
bool IsAsLastSeen(const Collider::State& state)
{
    const SceneObject& object = state.collider.GetSceneObject();
    return !state.isStale && object.GetTransform().Revision() == state.revision && object.Layer() == state.layer;
}

/// Both are convex. Round parts are their core and a margin round it.
bool TouchConvex(const btConvexShape& a, const btTransform& poseA, const btConvexShape& b, const btTransform& poseB)
{
    // The search measures between the cores, so margins of 0.04 and 0.5 still touch across a gap
    // of 0.54.
    const float margins = a.getMarginNonVirtual() + b.getMarginNonVirtual();
    // The core of a ball is its middle, so two of them need no search. It would find the same, to the last bit.
    if (a.getShapeType() == SPHERE_SHAPE_PROXYTYPE && b.getShapeType() == SPHERE_SHAPE_PROXYTYPE)
        return poseA.inverseTimes(poseB).getOrigin().length() <= margins;
    btGjkEpaSolver2::sResults results;
    const btVector3 guess = poseB.getOrigin() - poseA.getOrigin();
    // Distance gives false when the cores themselves overlap, which is a touch as well.
    return !btGjkEpaSolver2::Distance(&a, poseA, &b, poseB, guess, results) || results.distance <= margins;
}

} // namespace

// Marking the index stale makes the next Refresh look at the newcomer even if no transform has
// moved.
void ColliderIndex::Add(Collider::State& collider)
{
    all.push_back(&collider);
    isStale = true;
}

// Expects a collider that was added before. The flags tell which queues hold it, so the others
// need no search.
void ColliderIndex::Remove(Collider::State& collider)
{
    // Most often the last ones leave first, or all from the front.
    all.erase(std::find(all.begin(), all.end(), &collider));
    if (collider.isChanged)
        std::erase(changed, &collider);
    if (collider.hasMoved)
        std::erase(moved, &collider);
    // The tree is chosen by where the leaf was put, since IsTrigger may answer differently by now.
    if (collider.leaf)
        (collider.leafIsTrigger ? triggers : solids).remove(collider.leaf);
    collider.leaf = nullptr;
    SetBody(collider, nullptr);
}

void ColliderIndex::SetBody(Collider::State& collider, Body* body)
{
    if (collider.body == body)
        return;
    if (collider.body) {
        Body::State& before = *collider.body->state;
        std::erase(before.parts, &collider);
        // The slot is emptied, not erased: contacts name the parts of a compound by index, and the
        // others must keep theirs until the body is built anew.
        std::replace(
            before.solidParts.begin(), before.solidParts.end(), &collider, static_cast<Collider::State*>(nullptr));
        MarkStale(before);
    }
    if (body) {
        body->state->parts.push_back(&collider);
        MarkStale(*body->state);
    }
    collider.body = body;
    // A mesh is hollow without a body and its hull with one.
    collider.isReshaped = true;
}

void ColliderIndex::Refresh()
{
    if (isStale || movesSeen != Transform::Moves())
        RefreshAll();
}

std::vector<Collider::State*> ColliderIndex::RefreshAll()
{
    std::vector<Collider::State*> dead;
    // The dead are handed back but stay in the index until Remove; the searches leave them out by
    // themselves.
    for (Collider::State* collider : all) {
        if (!collider->collider.IsAlive())
            dead.push_back(collider);
        else if (!IsAsLastSeen(*collider)) // Here, since the call costs more than the look.
            Refresh(*collider);
    }
    isStale = false;
    movesSeen = Transform::Moves();
    return dead;
}

void ColliderIndex::Refresh(Collider::State& state)
{
    if (IsAsLastSeen(state))
        return;
    const SceneObject& object = state.collider.GetSceneObject();
    const Transform& transform = object.GetTransform();

    const Vector3 position = transform.Position();
    const Quaternion rotation = transform.Rotation();
    const Vector3 scale = transform.WorldScale();
    state.revision = transform.Revision();
    // Which layers meet is asked when two boxes begin to overlap, so an object already in the
    // world has to leave and join again.
    if (object.Layer() != state.layer) {
        state.layer = object.Layer();
        state.isReshaped = true;
        state.mustRejoin = true;
    }

    Body* body = nullptr;
    // Goes from the object upwards, so the nearest body wins. One without a state is passed over
    // and the search goes on.
    for (const SceneObject* above = &object; above && !body; above = above->Parent()) {
        for (const auto& component : above->Components()) {
            auto* const candidate = dynamic_cast<Body*>(component.get());
            if (candidate && candidate->state) {
                body = candidate;
                break;
            }
        }
    }
    // Has to come before the shape is made: a change of body sets isReshaped, and the form of a
    // mesh depends on having one.
    SetBody(state, body);
    if (state.isReshaped || !IsSame(scale, state.scale)) {
        state.shape = state.collider.MakeShape(scale);
        state.scale = scale;
        state.isReshaped = true;
    }
    const btTransform pose = ToBullet(position, rotation) * state.shape->offset;
    // isStale is read before it is cleared, since it stands for changes that neither pose nor
    // shape would show.
    const bool isUnchanged = state.leaf && !state.isStale && !state.isReshaped && pose == state.pose;
    state.isStale = false;
    if (isUnchanged)
        return; // Put where it was.
    state.pose = pose;
    PlaceLeaf(state);

    MarkChanged(state);
}

// For a collider that already has a shape. Unlike Refresh it does not mark it as changed, as the
// simulation knows the pose already. Storing the revision keeps the next Refresh from taking this
// move for one from outside.
void ColliderIndex::Follow(Collider::State& state)
{
    const Transform& transform = state.collider.GetTransform();
    state.pose = ToBullet(transform.Position(), transform.Rotation()) * state.shape->offset;
    state.revision = transform.Revision();

    PlaceLeaf(state);
}

void ColliderIndex::PlaceLeaf(Collider::State& state)
{
    // The exchange gives the old flag, so a collider that moves many times is queued once until
    // TakeMoved.
    if (!std::exchange(state.hasMoved, true))
        moved.push_back(&state);
    FindBox(*state.shape->form, state.pose, state.lower, state.upper);
    btDbvtVolume volume = btDbvtVolume::FromMM(state.lower, state.upper);
    const bool isTrigger = state.collider.IsTrigger();
    // While the leaf's old box still holds the new one, update leaves the tree alone; otherwise it
    // puts in the new box, larger by LeafMargin. The exact box stays in lower and upper. A
    // collider that turned into a trigger or back changes trees below.
    if (state.leaf && state.leafIsTrigger == isTrigger) {
        (isTrigger ? triggers : solids).update(state.leaf, volume, LeafMargin);
        return;
    }
    if (state.leaf)
        (state.leafIsTrigger ? triggers : solids).remove(state.leaf);
    state.leaf = (isTrigger ? triggers : solids).insert(volume, &state);
    state.leafIsTrigger = isTrigger;
}

std::vector<Collider::State*> ColliderIndex::TakeChanged()
{
    for (Collider::State* collider : changed)
        collider->isChanged = false;
    return std::exchange(changed, {});
}

std::vector<Collider::State*> ColliderIndex::TakeMoved()
{
    for (Collider::State* collider : moved)
        collider->hasMoved = false;
    return std::exchange(moved, {});
}

void ColliderIndex::MarkChanged(Collider::State& collider)
{
    if (!std::exchange(collider.isChanged, true))
        changed.push_back(&collider);
}

void ColliderIndex::MarkStale(Body::State& body)
{
    if (!std::exchange(body.isStale, true))
        staleBodies.push_back(&body);
}

// Keeps TakeStaleBodies from handing out a state that is about to go.
void ColliderIndex::Forget(Body::State& body)
{
    std::erase(staleBodies, &body);
}

std::vector<Body::State*> ColliderIndex::TakeStaleBodies()
{
    for (Body::State* body : staleBodies)
        body->isStale = false;
    return std::exchange(staleBodies, {});
}

std::span<Collider::State* const> ColliderIndex::FindInBox(
    const btVector3& lower, const btVector3& upper, bool withSolid)
{
    found.clear();
    Collect collect(found);
    const btDbvtVolume volume = btDbvtVolume::FromMM(lower, upper);
    triggers.collideTVNoStackAlloc(triggers.m_root, volume, stack, collect);
    if (withSolid)
        solids.collideTVNoStackAlloc(solids.m_root, volume, stack, collect);
    // Boxes in the tree may be larger than the true ones, so the exact boxes are compared again.
    std::erase_if(found, [&](const Collider::State* other) {
        return !TestAabbAgainstAabb2(lower, upper, other->lower, other->upper) || !other->collider.IsAlive();
    });
    return found;
}

std::span<Collider::State* const> ColliderIndex::FindSolidOnLine(const btVector3& from, const btVector3& to)
{
    found.clear();
    Collect collect(found);
    // This compares the line with the boxes in the tree only, so the line may still miss a
    // collider that is found.
    btDbvt::rayTest(solids.m_root, from, to, collect);
    std::erase_if(found, [](const Collider::State* other) { return !other->collider.IsAlive(); });
    return found;
}

bool ColliderIndex::Touch(
    const btCollisionShape& a, const btTransform& poseA, const btCollisionShape& b, const btTransform& poseB)
{
    if (a.isConcave() && b.isConcave())
        return false; // Two pieces of landscape have nothing to tell each other.
    // Swapped so that the convex one comes first. The second call cannot swap again, as two
    // concave forms were turned away above.
    if (a.isConcave())
        return Touch(b, poseB, a, poseA);
    const auto& convex = static_cast<const btConvexShape&>(a);
    if (!b.isConcave())
        return TouchConvex(convex, poseA, static_cast<const btConvexShape&>(b), poseB);

    struct TestTriangle final : btTriangleCallback {
        void processTriangle(btVector3* corners, int, int) override
        {
            btTriangleShape triangle(corners[0], corners[1], corners[2]);
            // A new triangle shape has the library's default margin, which would report a touch
            // before the surface is reached.
            triangle.setMargin(0.0f);
            // After the first touch the remaining triangles skip the exact test, though the
            // library still walks through them.
            touches = touches || TouchConvex(*convex, pose, triangle, btTransform::getIdentity());
        }
        const btConvexShape* convex;
        btTransform pose;
        bool touches = false;
    } test;
    test.convex = &convex;
    // The triangles come in the landscape's own space, so the convex form is brought there once
    // instead of moving each triangle. The search box is taken in that space too.
    test.pose = poseB.inverse() * poseA;
    btVector3 lower;
    btVector3 upper;
    convex.getAabb(test.pose, lower, upper);
    static_cast<const btConcaveShape&>(b).processAllTriangles(&test, lower, upper);
    return test.touches;
}

} // namespace Engine
