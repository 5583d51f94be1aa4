/*
 * Runs the dynamics world: scenery becomes static objects, bodies that are not kinematic become
 * rigid bodies, and touches that begin during a step are collected. TakeOver brings the world in
 * line with changed colliders and bodies; Step then applies forces and advances it, while OnTouch
 * records touches. Objects on their way out wait in `leaving`, so that sleepers resting on them
 * can be woken while the contacts still exist. The user index and pointer lead from a library
 * object to its state; the second index tells whether it is unchanged, moved or leaving.
 */
#include "engine/physics/internal/Simulation.h"

#include "engine/physics/internal/ColliderIndex.h"
#include "engine/physics/internal/Tuning.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

/// In the library's objects: whose state the user pointer is.
enum Owner { Nobody = 0, OfCollider = 1, OfBody = 2 };

Simulation* stepping = nullptr; // The library tells of touches without saying who asked.

// Null for objects without an owner, such as those given to Remove, and for bodies with no solid
// part left. Slots emptied by ColliderIndex::SetBody are passed over.
const Collider::State* FirstPart(const btCollisionObject& object)
{
    if (object.getUserIndex() == OfCollider)
        return static_cast<const Collider::State*>(object.getUserPointer());
    if (object.getUserIndex() != OfBody)
        return nullptr;
    const auto& parts = static_cast<const Body::State*>(object.getUserPointer())->solidParts;
    const auto present = std::find_if(parts.begin(), parts.end(), [](const auto* part) { return part != nullptr; });
    return present == parts.end() ? nullptr : *present;
}

Collider::State* PartOf(const btCollisionObject& object, int index)
{
    if (object.getUserIndex() == OfCollider)
        return static_cast<Collider::State*>(object.getUserPointer());
    if (object.getUserIndex() != OfBody)
        return nullptr;
    const auto& parts = static_cast<const Body::State*>(object.getUserPointer())->solidParts;
    if (parts.empty())
        return nullptr;
    // The index is that of the child in a compound; a body with a single form gives -1. With three
    // parts, 2 gives the last, while -1 or 3 falls back to the first. The slot may be null, which
    // the caller has to check.
    return parts[index >= 0 && index < static_cast<int>(parts.size()) ? static_cast<size_t>(index) : 0];
}

/// One slippery side is enough to slip.
btScalar Friction(const btCollisionObject* a, const btCollisionObject* b)
{
    // 0.8 against 0.2 gives 0.4, and 0 on either side gives 0.
    return std::sqrt(a->getFriction() * b->getFriction());
}

btScalar Bounciness(const btCollisionObject* a, const btCollisionObject* b)
{
    // The mean, so one bouncy side is enough to bounce a little: 0.8 against 0 gives 0.4.
    return (a->getRestitution() + b->getRestitution()) * 0.5f;
}

struct LayerFilter final : btOverlapFilterCallback {
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override
    {
        // Scenery never meets scenery; this is what keeps a thousand resting props free.
        if (a->m_collisionFilterGroup == btBroadphaseProxy::StaticFilter
            && b->m_collisionFilterGroup == btBroadphaseProxy::StaticFilter)
            return false;
        // An object without a solid part has no layer to ask about and so meets nothing.
        const auto* const first = FirstPart(*static_cast<btCollisionObject*>(a->m_clientObject));
        const auto* const second = FirstPart(*static_cast<btCollisionObject*>(b->m_clientObject));
        return first && second && Meet(*first, *second);
    }
};

/// Long boxes that stand aslant, such as those of the hole's ring, have upright boxes that meet everything around.
/// A look along their own axes spares most of the exact tests.
bool IsApart(const btBroadphaseProxy& fixed, const btBroadphaseProxy& moving)
{
    const auto& object = *static_cast<const btCollisionObject*>(fixed.m_clientObject);
    if (object.getCollisionShape()->getShapeType() != BOX_SHAPE_PROXYTYPE)
        return false;
    const btVector3 half = static_cast<const btBoxShape*>(object.getCollisionShape())->getHalfExtentsWithMargin();
    // Brings the middle of the moving box into the fixed box's own axes. The absolute matrix then
    // turns its upright half size into the farthest reach along each of these axes.
    const btVector3 middle = object.getWorldTransform().invXform((moving.m_aabbMin + moving.m_aabbMax) * 0.5f);
    const btVector3 reach = (moving.m_aabbMax - moving.m_aabbMin) * 0.5f;
    const btMatrix3x3 turn = object.getWorldTransform().getBasis().transpose().absolute();
    const btVector3 gap = middle.absolute() - half - turn * reach;
    // A gap along one axis is enough. With a half size of 1, a middle at 3 and a reach of 1.5 it
    // is 0.5. False only means that no gap was found here, and the exact test follows.
    return gap[gap.maxAxis()] > Tuning::ContactSlack;
}

void TestPair(btBroadphasePair& pair, btCollisionDispatcher& dispatcher, const btDispatcherInfo& info)
{
    const bool isFirstFixed = pair.m_pProxy0->m_collisionFilterGroup == btBroadphaseProxy::StaticFilter;
    const bool isSecondFixed = pair.m_pProxy1->m_collisionFilterGroup == btBroadphaseProxy::StaticFilter;
    if ((isFirstFixed && IsApart(*pair.m_pProxy0, *pair.m_pProxy1))
        || (isSecondFixed && IsApart(*pair.m_pProxy1, *pair.m_pProxy0))) {
        // An algorithm from an earlier overlap still owns its contacts, and they would go on
        // pushing if the pair were merely skipped. The default callback makes a new algorithm when
        // it finds none.
        if (pair.m_algorithm) {
            pair.m_algorithm->~btCollisionAlgorithm();
            dispatcher.freeCollisionAlgorithm(pair.m_algorithm);
            pair.m_algorithm = nullptr;
        }
        return;
    }
    btCollisionDispatcher::defaultNearCallback(pair, dispatcher, info);
}

void SetSurface(btCollisionObject& object, const Collider::State& collider)
{
    const Ref<SurfaceMaterial>& surface = collider.collider.Surface();
    object.setFriction(surface ? surface->friction : Tuning::Friction);
    object.setRestitution(surface ? surface->bounciness : Tuning::Bounciness);
}

// Solid, and either without a body or with a kinematic one. Triggers are neither scenery nor part
// of a body's form.
bool IsScenery(const Collider::State& collider)
{
    return !collider.collider.IsTrigger() && !(collider.body && !collider.body->IsKinematic());
}

bool IsOnSurface(const Collider::State& collider, const btVector3& point)
{
    if (collider.shape->form->getShapeType() != BOX_SHAPE_PROXYTYPE)
        return false; // Nobody is carried by anything else for long; waking once too often does no harm.
    const btVector3 half = static_cast<const btBoxShape&>(*collider.shape->form).getHalfExtentsWithMargin();
    const btVector3 outside = (collider.pose.invXform(point)).absolute() - half;
    // The largest of the three is negative inside the box and positive outside. With a half height
    // of 1, a point in the middle at height 0.98 gives -0.02, so it counts as on the surface if
    // the slack is larger than 0.02.
    const float deepest = outside[outside.maxAxis()];
    return std::abs(deepest) < Tuning::ContactSlack;
}

} // namespace

// Exclusion by either body beats everything else. Otherwise the layer table or inclusion by one of
// the bodies is enough: for layers 2 and 5 the masks are 4 and 32, and they meet if the first body
// includes 32, whatever the table says. Layers must be from 0 to 31 for the shift to hold.
bool Meet(const Collider::State& a, const Collider::State& b)
{
    const uint32_t layerA = 1u << a.layer;
    const uint32_t layerB = 1u << b.layer;
    const uint32_t excludedByA = a.body ? a.body->ExcludedLayers() : 0;
    const uint32_t excludedByB = b.body ? b.body->ExcludedLayers() : 0;
    if ((excludedByA & layerB) != 0 || (excludedByB & layerA) != 0)
        return false;
    const uint32_t includedByA = a.body ? a.body->IncludedLayers() : 0;
    const uint32_t includedByB = b.body ? b.body->IncludedLayers() : 0;
    return (Layers::MeetingLayers(a.layer) & layerB) != 0 || (includedByA & layerB) != 0 || (includedByB & layerA) != 0;
}

// Members are made in the order they are declared and destroyed in reverse, so the world goes
// first, while the solver, broadphase and dispatcher it points to still exist. Being one struct,
// it can be replaced as a whole by RemoveLeaving.
struct Simulation::Library {
    /// Enough for what is awake round the hole; more comes from the heap. Every start pays for what is set aside.
    static btDefaultCollisionConstructionInfo SmallPools()
    {
        btDefaultCollisionConstructionInfo pools;
        pools.m_defaultMaxPersistentManifoldPoolSize = 512;
        pools.m_defaultMaxCollisionAlgorithmPoolSize = 512;
        return pools;
    }

    Library()
        : configuration(SmallPools())
        , dispatcher(&configuration)
        , world(&dispatcher, &broadphase, &solver, &configuration)
    {
        broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&filter);
        dispatcher.setNearCallback(&TestPair);
        // Steps no longer work out the boxes of sleeping objects, so TakeOver has to update those
        // of moved scenery itself.
        world.setForceUpdateAllAabbs(false);
        // What overlaps is moved apart and gets no speed from it: the hole's edge jumps into things all the time.
        world.getSolverInfo().m_splitImpulsePenetrationThreshold = 0.0f;
        // The share of an overlap that is undone in one step.
        world.getSolverInfo().m_erp2 = Tuning::OverlapUndone;
    }

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher;
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    LayerFilter filter;
    btDiscreteDynamicsWorld world;
};

Simulation::Simulation(ColliderIndex& index)
    : index(index)
    , library(std::make_unique<Library>())
{
    // These three are globals of the library and hold for all its worlds, which is why OnTouch
    // looks at `stepping`.
    gCalculateCombinedFrictionCallback = &Friction;
    gCalculateCombinedRestitutionCallback = &Bounciness;
    gContactStartedCallback = &OnTouch;
}

Simulation::~Simulation()
{
    RemoveLeaving();
}

// Takes ownership, but the object stays in the world until RemoveLeaving. An empty one is ignored,
// so callers need not look first. With index and pointer cleared, FirstPart and PartOf give null
// and no longer reach the state.
void Simulation::Remove(SimulatedObject object)
{
    if (!object)
        return;
    object.object->setUserIndex(Nobody);
    object.object->setUserPointer(nullptr);
    object.object->setUserIndex2(Leaving);
    leaving.push_back(std::move(object));
    hasMoved = true;
}

void Simulation::Forget(Body::State& body)
{
    std::erase(dynamic, &body);
    Remove(std::exchange(body.dynamic, {}));
}

// The order matters. What has to go or move is dealt with first, then sleepers that touched it are
// woken through the contacts that still exist, and only then do the leaving objects go, taking
// their contacts along. New scenery joins next, sleepers it runs into are woken, and the bodies
// are built last.
void Simulation::TakeOver(std::span<Collider::State* const> changed, std::span<Body::State* const> bodies)
{
    // Who is what from now on
    for (Body::State* state : bodies) {
        if (state->body.IsKinematic() && state->dynamic)
            Forget(*state);
    }
    for (Collider::State* collider : changed) {
        if (!IsScenery(*collider))
            Remove(std::exchange(collider->fixed, {}));
        else if (collider->fixed)
            PlaceFixed(*collider);
    }
    // Walks through all contacts, so it is done only when something has moved or is leaving.
    if (std::exchange(hasMoved, false))
        WakeWhatTouched();
    RemoveLeaving();

    // Scenery that PlaceFixed let go joins anew here. What it could move in place needs its box
    // updated by hand, since scenery sleeps and steps pass over its box.
    for (Collider::State* collider : changed) {
        if (IsScenery(*collider) && !collider->fixed)
            AddFixed(*collider);
        else if (collider->fixed)
            library->world.updateSingleAabb(collider->fixed.object.get());
        // Cleared only now, because PlaceFixed reads both flags above.
        collider->isReshaped = false;
        collider->mustRejoin = false;
    }
    WakeWhatIsStruck(changed);
    for (Body::State* state : bodies) {
        if (!state->body.IsKinematic())
            Build(*state);
    }
}

void Simulation::PlaceFixed(Collider::State& collider)
{
    btCollisionObject& object = *collider.fixed.object;
    const bool isOtherKind = collider.shape->form->getShapeType() != object.getCollisionShape()->getShapeType();
    // Scenery keeps its object, and with it its contacts, where it can. The library picks a pair's
    // algorithm by the kinds of both forms and holds on to it, so another kind needs a new object.
    // So do a new layer and new triangles. Leaving `fixed` empty makes TakeOver add the collider
    // again.
    if (collider.mustRejoin || isOtherKind || (collider.isReshaped && collider.shape->triangles)) {
        Remove(std::exchange(collider.fixed, {}));
        return;
    }
    if (collider.isReshaped) {
        // The object is pointed to the new form before the assignment below lets go of the old
        // one, which may be its last owner.
        object.setCollisionShape(collider.shape->form.get());
        collider.fixed.shapes = {collider.shape};
    }
    SetSurface(object, collider);
    object.setWorldTransform(collider.pose);
    object.setInterpolationWorldTransform(collider.pose);
    // WakeWhatTouched and AnchorTouches look for this mark, and WakeWhatIsStruck takes it back at
    // the end of TakeOver.
    object.setUserIndex2(Moved);
    hasMoved = true;
}

void Simulation::AddFixed(Collider::State& collider)
{
    auto object = std::make_unique<btCollisionObject>();
    object->setCollisionShape(collider.shape->form.get());
    object->setWorldTransform(collider.pose);
    object->setInterpolationWorldTransform(collider.pose);
    object->setUserIndex(OfCollider);
    object->setUserPointer(&collider);
    object->setUserIndex2(Unchanged);
    // Asleep from the start, so steps pass over its box and skip the exact test against bodies
    // that sleep too.
    object->forceActivationState(ISLAND_SLEEPING);
    SetSurface(*object, collider);
    library->world.addCollisionObject(object.get(), btBroadphaseProxy::StaticFilter, btBroadphaseProxy::AllFilter);
    // The library keeps bare pointers, so the collider has to hold both the object and the shape
    // it uses.
    collider.fixed.object = std::move(object);
    collider.fixed.shapes = {collider.shape};
}

// Makes a rigid body from the solid parts and swaps it for the one before, if there is one. The
// library turns a body about the origin of its form, so `centre` holds where the centre of mass
// lies in the object's own space, and the form is arranged round it.
void Simulation::Build(Body::State& state)
{
    const Body& body = state.body;
    std::vector<Collider::State*> solid;
    for (Collider::State* part : state.parts) {
        if (!part->collider.IsTrigger())
            solid.push_back(part);
    }
    // Parts join in whatever order they were found. Sorting by id makes the order of children, and
    // the part whose surface counts, independent of that.
    std::sort(solid.begin(), solid.end(), [](const auto* a, const auto* b) { return a->id < b->id; });

    const Transform& transform = body.GetTransform();
    const btTransform place = ToBullet(transform.Position(), transform.Rotation());
    SimulatedObject made;
    btCollisionShape* form = nullptr;
    btTransform centre = btTransform::getIdentity();
    // A single form needs no compound: its own origin is taken as the centre of mass.
    if (solid.size() == 1) {
        form = solid.front()->shape->form.get();
        centre = place.inverseTimes(solid.front()->pose);
    } else {
        made.compound = std::make_unique<btCompoundShape>();
        form = made.compound.get();
        std::vector<float> masses;
        float volume = 0.0f;
        for (const Collider::State* part : solid)
            volume += part->shape->volume;
        for (const Collider::State* part : solid) {
            made.compound->addChildShape(place.inverseTimes(part->pose), part->shape->form.get());
            // Mass is shared out by volume: a mass of 10 over volumes 1 and 4 gives 2 and 8.
            masses.push_back(body.Mass() * part->shape->volume / volume);
        }
        if (!solid.empty()) {
            btVector3 inertia;
            // Only `centre` is used from this call; the inertia of the finished form is worked out
            // below.
            made.compound->calculatePrincipalAxisTransform(masses.data(), centre, inertia);
            for (int i = 0; i < made.compound->getNumChildShapes(); ++i) {
                // Moves each child so that the centre of mass becomes the compound's origin. The
                // false puts off the compound's box until all have moved.
                made.compound->updateChildTransform(i, centre.inverseTimes(made.compound->getChildTransform(i)), false);
            }
            made.compound->recalculateLocalAabb();
        }
    }
    // The form points to the parts' forms without owning them, so the shapes are held here for as
    // long as the body exists.
    for (const Collider::State* part : solid)
        made.shapes.push_back(part->shape);

    btVector3 inertia(0, 0, 0);
    // A mass of zero would make the body static in the library.
    const float mass = std::max(body.Mass(), Tuning::LightestMass);
    // An empty compound has no extent to take inertia from, so a body without solid parts gets its
    // mass on each axis and can still be turned.
    if (!solid.empty())
        form->calculateLocalInertia(mass, inertia);
    else
        inertia.setValue(mass, mass, mass);
    auto rigid = std::make_unique<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(mass, nullptr, form, inertia));
    rigid->setWorldTransform(place * centre);
    rigid->setInterpolationWorldTransform(place * centre);
    rigid->setSleepingThresholds(Tuning::SleepSpeed, Tuning::SleepTurn);
    rigid->setFlags(BT_DISABLE_WORLD_GRAVITY); // It is ours, per body.
    rigid->setUserIndex(OfBody);
    rigid->setUserPointer(&state);
    rigid->setUserIndex2(Unchanged);
    if (!solid.empty())
        SetSurface(*rigid, *solid.front());
    // Without this a ball on level ground would be slowed in its rolling by little but damping.
    // Compounds get it too, even those made of boxes.
    if (form->getShapeType() != BOX_SHAPE_PROXYTYPE) {
        rigid->setRollingFriction(Tuning::RollingFriction);
        rigid->setSpinningFriction(Tuning::RollingFriction);
    }
    // A rebuilt body goes on with the speeds of the one before and is awake. A first one starts
    // with the speeds and the sleep held in the state.
    if (const btRigidBody* const before = state.Rigid()) {
        state.velocity = before->getLinearVelocity();
        state.angularVelocity = before->getAngularVelocity();
        state.isAsleep = false;
        // The old object leaves at once, so that the two are not in the world together. As
        // RemoveLeaving may replace the whole world, the new body can join only afterwards.
        Remove(std::exchange(state.dynamic, {}));
        RemoveLeaving();
    } else {
        dynamic.push_back(&state);
    }
    rigid->setLinearVelocity(state.velocity);
    rigid->setAngularVelocity(state.angularVelocity);
    rigid->setInterpolationLinearVelocity(state.velocity);
    rigid->setInterpolationAngularVelocity(state.angularVelocity);

    // Must keep the order of the compound's children, since PartOf looks parts up by child index.
    // It is also set before the body joins, because joining may ask LayerFilter, which reads these
    // parts.
    state.solidParts = std::move(solid);
    state.centre = centre;
    state.revision = transform.Revision();
    library->world.addRigidBody(rigid.get(), btBroadphaseProxy::DefaultFilter, btBroadphaseProxy::AllFilter);
    if (state.isAsleep)
        rigid->forceActivationState(ISLAND_SLEEPING);
    made.object = std::move(rigid);
    state.dynamic = std::move(made);
}

/// A touch stays where it is in the world when the scenery under it jumps, or it ends.
void Simulation::AnchorTouches(btPersistentManifold& manifold)
{
    for (const bool onA : {true, false}) {
        const btCollisionObject& moved = *(onA ? manifold.getBody0() : manifold.getBody1());
        // Only PlaceFixed sets Moved, so the user pointer below is a collider. Leaving objects
        // have none and are passed over here.
        if (moved.getUserIndex2() != Moved)
            continue;
        const auto& collider = *static_cast<const Collider::State*>(moved.getUserPointer());
        // Backwards, because removing a point puts the last one in its place.
        for (int i = manifold.getNumContacts() - 1; i >= 0; --i) {
            btManifoldPoint& contact = manifold.getContactPoint(i);
            // This is the place in the world from before the jump. The library works it out anew
            // from the local point, so without a new local point the touch would be carried along
            // with the scenery.
            const btVector3& point = onA ? contact.m_positionWorldOnA : contact.m_positionWorldOnB;
            if (IsOnSurface(collider, point))
                (onA ? contact.m_localPointA : contact.m_localPointB) = collider.pose.invXform(point);
            else
                manifold.removeContactPoint(i);
        }
    }
}

void Simulation::WakeWhatTouched()
{
    for (int i = 0; i < library->dispatcher.getNumManifolds(); ++i) {
        btPersistentManifold& manifold = *library->dispatcher.getManifoldByIndexInternal(i);
        if (manifold.getNumContacts() == 0)
            continue;
        for (int side = 0; side < 2; ++side) {
            const btCollisionObject& changed = *(side == 0 ? manifold.getBody0() : manifold.getBody1());
            const btCollisionObject& other = *(side == 0 ? manifold.getBody1() : manifold.getBody0());
            // Looks for a sleeper on one side and something moved or leaving on the other. Either
            // may be the manifold's first, hence the loop over both sides.
            if (changed.getUserIndex2() == Unchanged || other.isStaticObject() || other.isActive())
                continue;
            const Collider::State* const part = FirstPart(other);
            // The sleeper sleeps on only if every point of this touch still lies on some scenery.
            // A floor that is replaced by an equal one wakes nobody.
            bool isCarried = part != nullptr;
            for (int point = 0; isCarried && point < manifold.getNumContacts(); ++point) {
                const btManifoldPoint& contact = manifold.getContactPoint(point);
                isCarried = IsCarried(side == 0 ? contact.getPositionWorldOnA() : contact.getPositionWorldOnB(), *part);
            }
            if (!isCarried)
                other.activate(true);
        }
        // Comes after the check, since it may remove points that the check has to see.
        AnchorTouches(manifold);
    }
}

// Asks the index and not the world: the index has the new poses already, while new scenery joins
// the world only later in TakeOver.
bool Simulation::IsCarried(const btVector3& point, const Collider::State& part)
{
    const btVector3 slack = btVector3(1, 1, 1) * Tuning::ContactSlack;
    const auto near = index.FindInBox(point - slack, point + slack, true);
    return std::any_of(near.begin(), near.end(), [&](const Collider::State* other) {
        return IsScenery(*other) && Meet(*other, part) && IsOnSurface(*other, point);
    });
}

void Simulation::WakeWhatIsStruck(std::span<Collider::State* const> moved)
{
    const btVector3 slack = btVector3(1, 1, 1) * Tuning::ContactSlack;
    for (const Body::State* sleeper : dynamic) {
        if (sleeper->Rigid()->isActive())
            continue;
        const bool isStruck = std::any_of(moved.begin(), moved.end(), [&](const Collider::State* collider) {
            return collider->fixed
                && std::any_of(
                    sleeper->solidParts.begin(), sleeper->solidParts.end(), [&](const Collider::State* part) {
                        // The part's box is made smaller by the slack, so resting against
                        // something is not being struck. With a slack of 0.01, a part whose box
                        // begins at height 0 is tested from 0.01 up and misses a floor that ends
                        // at 0. Only boxes are compared, so a near miss may wake it as well.
                        return part
                            && TestAabbAgainstAabb2(
                                part->lower + slack, part->upper - slack, collider->lower, collider->upper);
                    });
        });
        if (isStruck)
            sleeper->Rigid()->activate(true);
    }
    // All readers of the marks are done. Left as they are, they would make the same scenery count
    // as moved at the next TakeOver.
    for (const Collider::State* collider : moved) {
        if (collider->fixed)
            collider->fixed.object->setUserIndex2(Unchanged);
    }
}

void Simulation::RemoveLeaving()
{
    if (leaving.empty())
        return;
    for (SimulatedObject& object : leaving) {
        // The upcast gives null for plain collision objects. A rigid body has to leave by its own
        // call, which also takes it off the world's list of bodies.
        if (btRigidBody* const rigid = btRigidBody::upcast(object.object.get()))
            library->world.removeRigidBody(rigid);
        else
            library->world.removeCollisionObject(object.object.get());
    }
    // Destroyed only after the world has let go of them, as it holds bare pointers.
    leaving.clear();
    // A world that was merely emptied would go on a little differently from a fresh one.
    if (library->world.getNumCollisionObjects() == 0)
        library = std::make_unique<Library>();
}

void Simulation::ApplyForces(Body::State& state, float seconds, const btVector3& gravity)
{
    btRigidBody& rigid = *state.Rigid();
    const Body& body = state.body;
    // Read back from the rigid body, so it includes the lower limit that Build sets.
    const float mass = 1.0f / rigid.getInvMass();
    // A damping of 0.5 over 0.02 seconds leaves 0.99 of the speed. One of 60 would give -0.2, and
    // the limit at zero makes it stop instead of turning back.
    btVector3 velocity = rigid.getLinearVelocity() * std::max(0.0f, 1.0f - body.Damping() * seconds);
    btVector3 turn = rigid.getAngularVelocity() * std::max(0.0f, 1.0f - body.AngularDamping() * seconds);
    // Torque works over the length of the step and the impulse at once, both against the inertia.
    // The angular acceleration below is added without regard to it.
    turn += rigid.getInvInertiaTensorWorld() * (state.torque * seconds + state.torqueImpulse);
    turn += state.angularAcceleration * seconds;
    // Shortens the turn to the limit and keeps its axis.
    if (turn.length2() > Tuning::FastestTurn * Tuning::FastestTurn)
        turn *= Tuning::FastestTurn / turn.length();
    rigid.setLinearVelocity(velocity);
    rigid.setAngularVelocity(turn);
    // The library divides force by mass, so accelerations are multiplied by it first and come out
    // the same for heavy and light bodies.
    btVector3 force = state.force + state.acceleration * mass;
    if (body.UsesGravity())
        force += gravity * mass;
    rigid.applyCentralForce(force);

    // Kept for OnTouch: the speed after damping, before this step's forces and impacts.
    state.velocityBefore = velocity;
    // What was asked for holds for one step and has to be given again for the next.
    state.force.setZero();
    state.acceleration.setZero();
    state.torque.setZero();
    state.torqueImpulse.setZero();
    state.angularAcceleration.setZero();
}

void Simulation::Step(float seconds, int solverIterations, Vector3 gravity)
{
    for (Body::State* body : dynamic) {
        if (body->Rigid()->isActive())
            ApplyForces(*body, seconds, ToBullet(gravity));
    }
    // Without a dynamic body there is nothing to move, so the world is not stepped.
    if (dynamic.empty())
        return;
    library->world.getSolverInfo().m_numIterations = solverIterations;
    // Set only while the library steps. As it is one global, two simulations must not step at the
    // same time.
    stepping = this;
    // With zero substeps the library advances by exactly `seconds` in a single step and keeps no
    // remainder.
    library->world.stepSimulation(seconds, 0);
    stepping = nullptr;
}

// Called when a manifold gets its first contact, so point 0 exists. A touch that lasts is not told
// again until all its contacts have ended and new ones begin.
void Simulation::OnTouch(btPersistentManifold* const& manifold)
{
    if (!stepping)
        return;
    const btManifoldPoint& contact = manifold->getContactPoint(0);
    Collider::State* const first = PartOf(*manifold->getBody0(), contact.m_index0);
    Collider::State* const second = PartOf(*manifold->getBody1(), contact.m_index1);
    if (!first || !second)
        return;
    const auto velocityOf = [](const Collider::State& part) {
        // Parts without a simulated body count as resting, kinematic ones too.
        const bool isDynamic = part.body && part.body->state->dynamic;
        return isDynamic ? part.body->state->velocityBefore : btVector3(0, 0, 0);
    };
    // The normal points from the second towards the first, and the speed is that of the first as
    // seen from the second. A first part falling at 3 onto a floor gives the normal (0, 1, 0) and
    // the speed (0, -3, 0).
    stepping->touches.push_back({first->collider, second->collider, contact.getPositionWorldOnB(),
        contact.m_normalWorldOnB, velocityOf(*first) - velocityOf(*second)});
}

} // namespace Engine
