#pragma once

#include "content/grid/EntityWorld.h"
#include "engine/render/Overlay.h"
#include "engine/scene/Component.h"

namespace Client {

/// Gets its element a path from one transform to another, anew every second; following it is up to others. Without a
/// living entity, or without both transforms, it does nothing.
class PathfindingAgentElement final : public Component, public Engine::IDrawsOverlay {
public:
    static constexpr float POSITION_UPDATE_INTERVAL = 0.2f; // seconds

    /// Called by the `PathfindingAgentsInitializer`. The first path comes a second after it has both transforms.
    void Initialize(const Ref<EntityWorld>& world, Entity agentEntity);

    const Handle<Transform>& StartTransform() const { return startTransform; }
    void SetStartTransform(Handle<Transform> value) { startTransform = value; }
    const Handle<Transform>& EndTransform() const { return endTransform; }
    void SetEndTransform(Handle<Transform> value) { endTransform = value; }

    /// Middles of cells, on the ground, from start to target; empty when there is no way.
    const std::vector<Vector3>& PathPositions() const { return pathPositions; }
    /// After each calculation, also one that has changed nothing.
    Event<>& PathUpdated() { return pathUpdated; }

    void UpdateTargetPosition();
    /// With the next tick of the level.
    void CalculateNextPathImmediately();

    void Update() override;
    void DrawOverlay() override;

    static void Describe(TypeDescription<PathfindingAgentElement>& type);

private:
    /// Null while it has to do nothing. Makes the entity an agent when it is none yet.
    PathAgentData* AgentData();
    void WritePositions(PathAgentData& data) const;
    void ReadPath();

    std::vector<Vector3> pathPositions;
    Engine::WeakRef<EntityWorld> ecsWorld;
    float timeLeftBeforeUpdatingTarget = 0.0f;
    Entity pathAgentEntity;
    int lastPathAmountDrawn = 0;
    Handle<Transform> startTransform;
    Handle<Transform> endTransform;
    Event<> pathUpdated;
};

} // namespace Client
