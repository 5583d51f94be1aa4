/*
 * Draws the colliders as coloured wire lines. DrawColliders refreshes the index, then hands each
 * collider's pose and form to a passing collision world of the physics library, which breaks the
 * form into lines; Lines sends those on to DebugDraw.
 */
#include "engine/physics/Physics.h"
#include "engine/physics/internal/World.h"
#include "engine/render/DebugDraw.h"

#include <btBulletCollisionCommon.h>

namespace Engine {

namespace {

/// Lets the physics library draw its forms with our lines.
class Lines final : public btIDebugDraw {
public:
    void drawLine(const btVector3& from, const btVector3& to, const btVector3& color) override
    {
        DebugDraw::Line(FromBullet(from), FromBullet(to), {color.x(), color.y(), color.z(), 1.0f});
    }
    void drawContactPoint(const btVector3&, const btVector3&, btScalar, int, const btVector3&) override { }
    void reportErrorWarning(const char*) override { }
    void draw3dText(const btVector3&, const char*) override { }
    void setDebugMode(int) override { }
    // The mode is fixed, which is why setDebugMode has nothing to keep.
    int getDebugMode() const override { return DBG_DrawWireframe; }
};

} // namespace

void Physics::DrawColliders() const
{
    const btVector3 triggerColor(1.0f, 0.8f, 0.1f);
    const btVector3 awakeColor(1.0f, 0.3f, 0.2f);
    const btVector3 restingColor(0.2f, 0.5f, 1.0f);
    const btVector3 sceneryColor(0.5f, 0.5f, 0.5f);
    // Poses and shapes are read straight from the records below, so they have to be up to date
    // first.
    world->index.Refresh();
    // An empty world, because only worlds know how to draw.
    Lines lines;
    // These three and the drawer come before the world that points to them, because locals are
    // destroyed in reverse order.
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher(&configuration);
    btDbvtBroadphase broadphase;
    btCollisionWorld drawing(&dispatcher, &broadphase, &configuration);
    drawing.setDebugDrawer(&lines);
    for (const Collider::State* collider : world->index.All()) {
        // A kinematic body counts as resting even while its transform moves it.
        const bool isAwake = collider->body && !collider->body->IsKinematic() && !collider->body->IsSleeping();
        // The trigger test comes first, so a trigger on an awake body still gets the trigger
        // colour.
        const btVector3& color = collider->collider.IsTrigger() ? triggerColor
            : isAwake                                           ? awakeColor
            : collider->body                                    ? restingColor
                                                                : sceneryColor;
        drawing.debugDrawObject(collider->pose, collider->shape->form.get(), color);
    }
}

} // namespace Engine
