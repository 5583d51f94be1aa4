/*
 * Carries a physics step from the scene's transforms into the simulation and back, and then tells
 * the objects what they touched. A step first clears out the dead and takes over what code has
 * moved, then solves, writes the new poses, compares triggers and delivers notices, and each stage
 * relies on the one before. Transform revisions tell a move made by code from one written by the
 * step itself. Overlap and ray questions refresh the collider index first, so they do not wait for
 * a step.
 */
#include "engine/physics/internal/World.h"

#include "engine/physics/Contact.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"

#include <BulletCollision/CollisionDispatch/btCollisionWorld.h>
#include <BulletCollision/CollisionShapes/btSphereShape.h>
#include <BulletDynamics/Dynamics/btRigidBody.h>

#include <algorithm>
#include <tuple>

namespace Engine {

namespace {

/// An exact ray test misses surfaces within 0.01 of its start.
constexpr float BoxSlack = 0.05f;

/// Whether a part of a dynamic body lies elsewhere in it than when the body was put together.
bool HasMovedInItsBody(const Collider::State& part)
{
    // Used for a distance and for the vector part of a quaternion, which is the sine of half the
    // angle: 0.001 allows a turn of about 0.002 radians.
    constexpr float Slack = 1e-3f; // for rounding
    const Body::State& body = *part.body->state;
    const auto place = std::find(body.solidParts.begin(), body.solidParts.end(), &part);
    // A part that is not among the solid ones has no built place to compare with.
    if (!body.dynamic || place == body.solidParts.end())
        return false;
    btTransform built = body.Rigid()->getWorldTransform();
    // The compound's children and `solidParts` share their indices. Without a compound, the rigid
    // body's own transform is the pose of its single shape.
    if (body.dynamic.compound)
        built *= body.dynamic.compound->getChildTransform(static_cast<int>(place - body.solidParts.begin()));
    const btTransform change = built.inverseTimes(part.pose);
    const btQuaternion turn = change.getRotation();
    return change.getOrigin().length() > Slack || btVector3(turn.x(), turn.y(), turn.z()).length() > Slack;
}

} // namespace

void Physics::World::Add(Collider& collider)
{
    collider.state = std::make_unique<Collider::State>(collider);
    index.Add(*collider.state);
}

void Physics::World::Remove(Collider& collider)
{
    Collider::State& state = *collider.state;
    // The state goes last: trigger lists point to it, and the simulation takes the fixed object
    // out of it to wake what rested there.
    TriggerWatch::Forget(state);
    simulation.Remove(std::exchange(state.fixed, {}));
    index.Remove(state);
    collider.state.reset();
}

void Physics::World::Add(Body& body)
{
    body.state = std::make_unique<Body::State>(body);
    index.MarkStale(*body.state);
    // Colliders below that are already known must be looked at again, since this body may now be
    // theirs. One without a state gets a stale one when it is added.
    for (const Handle<Collider>& collider : body.GetSceneObject().FindAllBelow<Collider>(Search::All)) {
        if (collider->state)
            collider->state->isStale = true;
    }
    index.MarkStale();
}

void Physics::World::Remove(Body& body)
{
    // Walks a copy, so that detaching a part cannot disturb the loop.
    for (Collider::State* part : std::vector(body.state->parts)) {
        index.SetBody(*part, nullptr);
        part->isStale = true;
    }
    index.MarkStale();
    index.Forget(*body.state);
    simulation.Forget(*body.state);
    body.state.reset();
}

void Physics::World::SetKinematic(Body& body, bool kinematic)
{
    Body::State& state = *body.state;
    index.MarkStale(state);
    for (Collider::State* part : state.parts)
        index.MarkChanged(*part);
    // Whatever was asked of the body before the switch is dropped, so it starts its new mode at
    // rest. The zeroed velocities are then also given to an existing rigid body.
    for (btVector3* owed : {&state.velocity, &state.angularVelocity, &state.force, &state.acceleration, &state.torque,
             &state.angularAcceleration, &state.torqueImpulse})
        owed->setZero();
    if (state.dynamic) {
        state.Rigid()->setLinearVelocity(state.velocity);
        state.Rigid()->setAngularVelocity(state.angularVelocity);
    }
    // Read in `Step` after the triggers are updated, to announce the body to those it is already
    // in.
    state.hasTurnedDynamic = !kinematic;
    state.isAsleep = false;
}

void Physics::World::MarkRefiltered(Body& body)
{
    for (Collider::State* part : body.state->parts) {
        part->isStale = true;
        // Being reshaped makes `TakeOver` mark the body stale as well, once the part is among the
        // changed.
        part->isReshaped = true;
        part->mustRejoin = true;
    }
    index.MarkStale();
}

void Physics::World::Step(float seconds, int solverIterations, Vector3 gravity)
{
    time += seconds;
    TakeOver();
    simulation.Step(seconds, solverIterations, gravity);
    // The poses must be written before the triggers are updated, so that these compare where
    // things are after solving. Announcing follows the update, which lets it skip pairs just
    // queued. Notices come last, because their receivers may change the scene.
    WritePoses();
    triggers.Update();
    for (Body::State* body : simulation.Dynamic()) {
        if (std::exchange(body->hasTurnedDynamic, false))
            triggers.Announce(*body);
    }
    Notify();
}

void Physics::World::TakeOver()
{
    // The farewell of the dead comes only at the end of the frame, which may have more steps.
    for (size_t i = 0; i < simulation.Dynamic().size();) {
        Body& body = simulation.Dynamic()[i]->body;
        // Removing a body takes it out of the dynamic list, so the index stays put and the span is
        // fetched anew each time.
        if (body.IsAlive())
            ++i;
        else
            Remove(body);
    }
    // Others have died before their first step.
    for (Body::State* body : index.TakeStaleBodies()) {
        // Taking the list empties it, so the living are marked again for the second taking below.
        if (body->body.IsAlive())
            index.MarkStale(*body);
        else
            Remove(body->body);
    }
    for (Collider::State* dead : index.RefreshAll())
        Remove(dead->collider);

    // Must come before the parts are compared with their bodies. If code moves a whole object by
    // 5, its parts have moved by 5 too; with the rigid body still at the old place, each would
    // seem shifted within it and the body would be rebuilt for nothing.
    for (Body::State* body : simulation.Dynamic())
        FollowTransform(*body);
    const std::vector<Collider::State*> changed = index.TakeChanged();
    for (const Collider::State* collider : changed) {
        if (collider->body && (collider->isReshaped || HasMovedInItsBody(*collider)))
            index.MarkStale(*collider->body->state);
    }
    // Includes the bodies marked in the loop above, so they are rebuilt in this same step.
    const std::vector<Body::State*> bodies = index.TakeStaleBodies();
    simulation.TakeOver(changed, bodies);
}

void Physics::World::FollowTransform(Body::State& body)
{
    const Transform& transform = body.body.GetTransform();
    if (transform.Revision() == body.revision)
        return;
    // Bullet places a body by its centre of mass. With an unturned object at x = 10 and a centre 1
    // further along x, the rigid body goes to 11; `WritePoses` applies the inverse and gets 10
    // again.
    const btTransform pose = ToBullet(transform.Position(), transform.Rotation()) * body.centre;
    body.revision = transform.Revision();
    btRigidBody& rigid = *body.Rigid();
    rigid.setWorldTransform(pose);
    // Without this, Bullet would still hold the old place as its starting point for interpolation.
    rigid.setInterpolationWorldTransform(pose);
    // Forced, because a sleeping body would otherwise stay asleep at its new place.
    rigid.activate(true);
}

void Physics::World::WritePoses()
{
    for (const Body::State* body : simulation.Dynamic()) {
        // A sleeping body has not moved, so its transform and revision are left alone.
        if (!body->Rigid()->isActive())
            continue;
        const btTransform pose = body->Rigid()->getWorldTransform() * body->centre.inverse();
        body->body.GetTransform().SetPositionAndRotation(FromBullet(pose.getOrigin()), FromBullet(pose.getRotation()));
    }
    // Only now: a body may hang below another one.
    for (Body::State* body : simulation.Dynamic()) {
        if (!body->Rigid()->isActive())
            continue;
        for (Collider::State* part : body->parts)
            index.Follow(*part);
        body->body.GetTransform().LocalToWorld();
        // Recorded after all poses are written. Otherwise `FollowTransform` would take the step's
        // own writing for a move by code and wake the body each time.
        body->revision = body->body.GetTransform().Revision();
    }
}

std::span<Collider::State* const> Physics::World::Overlap(Vector3 center, float radius, uint32_t layers)
{
    index.Refresh();
    // A negative radius counts as zero.
    const btSphereShape sphere(std::max(radius, 0.0f));
    const btTransform pose(btQuaternion::getIdentity(), ToBullet(center));
    const btVector3 extent = btVector3(1, 1, 1) * std::max(radius, 0.0f);
    overlapping.clear();
    for (Collider::State* other : index.FindInBox(pose.getOrigin() - extent, pose.getOrigin() + extent, true)) {
        // Each layer is one bit of the mask: layer 3 passes if the bit of value 8 is set.
        if ((layers & (1u << other->collider.GetSceneObject().Layer())) != 0
            && ColliderIndex::Touch(sphere, pose, *other->shape->form, other->pose))
            overlapping.push_back(other);
    }
    // Distance is measured to the middle of the upright box, squared since only the order matters.
    // Ties fall to the object's id and then the collider's, so the order does not depend on how
    // the index found them.
    const auto key = [&](const Collider::State* collider) {
        const btVector3 middle = (collider->lower + collider->upper) * 0.5f;
        return std::tuple(
            middle.distance2(pose.getOrigin()), collider->collider.GetSceneObject().UniqueId(), collider->id);
    };
    std::sort(overlapping.begin(), overlapping.end(), [&](const auto* a, const auto* b) { return key(a) < key(b); });
    return overlapping;
}

std::optional<RayHit> Physics::World::Cast(Vector3 origin, Vector3 direction, float length, uint32_t layers)
{
    index.Refresh();
    std::optional<RayHit> nearest;
    const btVector3 from = ToBullet(origin);
    // Distances here count in multiples of `direction`, so they are world units only if its length
    // is one.
    const btVector3 along = ToBullet(direction);
    for (const Collider::State* other : index.FindSolidOnLine(from, from + along * length)) {
        if ((layers & (1u << other->collider.GetSceneObject().Layer())) == 0)
            continue;
        // Only the stretch through its box, so that long rays hit as exactly as short ones.
        float start = 0.0f;
        // Nothing beyond the nearest hit so far can matter, so each hit shortens the search for
        // the rest.
        float end = nearest ? nearest->distance : length;
        for (int axis = 0; axis < 3 && start <= end; ++axis) {
            const float lower = other->lower[axis] - BoxSlack - from[axis];
            const float upper = other->upper[axis] + BoxSlack - from[axis];
            // The ray runs parallel to these two faces and a division would fail. It either lies
            // between them throughout or misses the box, which an end below any start expresses.
            if (along[axis] == 0.0f) {
                if (lower > 0.0f || upper < 0.0f)
                    end = -1.0f;
                continue;
            }
            const float one = lower / along[axis];
            const float two = upper / along[axis];
            // For a ray from 0 along x and a box from 4 to 6, the slack gives a stretch from 3.95
            // to 6.05. The smaller quotient is the way in, whichever way the ray points.
            start = std::max(start, std::min(one, two));
            end = std::min(end, std::max(one, two));
        }
        if (start > end)
            continue;
        const btTransform stretchFrom(btQuaternion::getIdentity(), from + along * start);
        const btTransform stretchTo(btQuaternion::getIdentity(), from + along * end);
        btCollisionWorld::ClosestRayResultCallback result(stretchFrom.getOrigin(), stretchTo.getOrigin());
        btCollisionObject object;
        object.setCollisionShape(other->shape->form.get());
        object.setWorldTransform(other->pose);
        btCollisionWorld::rayTestSingle(stretchFrom, stretchTo, &object, other->shape->form.get(), other->pose, result);
        if (result.hasHit()) {
            // The fraction belongs to the stretch, not to the whole ray. In the example above, a
            // face at 4 is hit at about 0.024 of 2.1, and 3.95 + 0.05 gives 4 again.
            const float distance = start + (end - start) * result.m_closestHitFraction;
            nearest = {other->collider, origin + direction * distance, FromBullet(result.m_hitNormalWorld.normalized()),
                distance};
        }
    }
    return nearest;
}

// Notices

namespace {

// The order matters: notices are sorted by it, so departures are told before arrivals, and those
// before contacts.
enum class NoticeKind { Left, Entered, Contact };

/// What one object is told. The others may change the scene before its turn comes.
struct Notice {
    NoticeKind kind;
    Handle<SceneObject> receiver;
    Handle<Collider> other;
    // Points into the list held by `Notify`, which outlives the delivery; null for triggers.
    const Simulation::Touch* touch = nullptr;
    float side = 1.0f; // -1 when the receiver is the touch's second
};

SceneObject* BodyObject(const Collider& collider)
{
    return collider.state && collider.state->body ? &collider.state->body->GetSceneObject() : nullptr;
}

/// To the collider's own object, and to its body's.
void Address(std::vector<Notice>& notices, const Collider* collider, Notice notice)
{
    // Either side may be gone by now, and then nobody is told.
    if (!collider || !notice.other)
        return;
    const auto add = [&](SceneObject& receiver) {
        notice.receiver = receiver;
        notices.push_back(notice);
    };
    add(collider->GetSceneObject());
    SceneObject* const body = BodyObject(*collider);
    // A collider on the body's own object would otherwise tell it twice.
    if (body && body != &collider->GetSceneObject())
        add(*body);
}

void Deliver(const Notice& notice)
{
    // Tested at delivery, since an earlier receiver may have destroyed or disabled either one.
    // This also means that nobody hears of the leaving of something that is gone or switched off.
    if (!notice.receiver || !notice.other || !notice.other->IsActiveAndEnabled())
        return;
    Collider& other = *notice.other;
    if (notice.kind == NoticeKind::Left) {
        Scene::Notify(*notice.receiver, Callback::TriggerLeft, [&](Component& c) { c.TriggerLeft(other); });
    } else if (notice.kind == NoticeKind::Entered) {
        Scene::Notify(*notice.receiver, Callback::TriggerEntered, [&](Component& c) { c.TriggerEntered(other); });
    } else {
        SceneObject* const body = BodyObject(other);
        // The stored normal points towards the touch's first. Turning it round for the second
        // makes it point towards the receiver in both cases, and the relative velocity turns with
        // it.
        const Contact contact = {body ? *body : other.GetSceneObject(), other, FromBullet(notice.touch->point),
            FromBullet(notice.touch->normal) * notice.side, FromBullet(notice.touch->relativeVelocity) * notice.side};
        Scene::Notify(*notice.receiver, Callback::ContactBegan, [&](Component& c) { c.ContactBegan(contact); });
    }
}

} // namespace

void Physics::World::Notify()
{
    std::vector<Notice> notices;
    const auto addPairs = [&](const std::vector<TriggerWatch::Pair>& pairs, NoticeKind kind) {
        for (const TriggerWatch::Pair& pair : pairs) {
            // The receiver is left empty here; `Address` fills it in, once for the collider's
            // object and once for its body's.
            Address(notices, pair.first.Get(), {kind, nullptr, pair.second});
            Address(notices, pair.second.Get(), {kind, nullptr, pair.first});
        }
    };
    addPairs(triggers.TakeLeft(), NoticeKind::Left);
    addPairs(triggers.TakeEntered(), NoticeKind::Entered);
    const std::vector<Simulation::Touch> touches = simulation.TakeTouches();
    for (const Simulation::Touch& touch : touches) {
        Address(notices, touch.first.Get(), {NoticeKind::Contact, nullptr, touch.second, &touch, 1.0f});
        Address(notices, touch.second.Get(), {NoticeKind::Contact, nullptr, touch.first, &touch, -1.0f});
    }
    // Sorting by ids makes the order independent of how pairs were found. It is stable, so several
    // touches between the same two keep the order in which the simulation reported them.
    std::stable_sort(notices.begin(), notices.end(), [](const Notice& a, const Notice& b) {
        return std::tuple(a.kind, a.receiver.UniqueId(), a.other.UniqueId())
            < std::tuple(b.kind, b.receiver.UniqueId(), b.other.UniqueId());
    });
    for (const Notice& notice : notices)
        Deliver(notice);
}

} // namespace Engine
