/*
 * Ties a scene element to an entity for which the PathingSystem calculates paths. Update sends the
 * positions of both transforms to the agent's data at intervals, and copies the path back and
 * raises the event when the count of calculations has grown. Access to that data goes through
 * AgentData, which makes the entity an agent as soon as world, entity and both transforms are
 * there, so the transforms may be set before or after Initialize.
 */
#include "content/grid/PathfindingAgentElement.h"

#include "content/grid/PathingSystem.h"
#include "engine/core/Clock.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Client {

void PathfindingAgentElement::Initialize(const Ref<EntityWorld>& world, Entity agentEntity)
{
    // The same pair again keeps the path and the count. For another entity the count has to go
    // back to 0: after 7 paths of the old one, the first 7 of the new one would go unnoticed.
    if (ecsWorld.Lock() == world && pathAgentEntity == agentEntity)
        return;
    ecsWorld = world;
    pathAgentEntity = agentEntity;
    // A pooled element has been an agent before.
    lastPathAmountDrawn = 0;
    pathPositions.clear();
    // Called for its effect: with both transforms set the entity becomes an agent now, otherwise
    // in a later call.
    AgentData();
}

PathAgentData* PathfindingAgentElement::AgentData()
{
    const Ref<EntityWorld> world = ecsWorld.Lock();
    if (!world || !world->Exists(pathAgentEntity) || !startTransform || !endTransform)
        return nullptr;
    if (PathAgentData* const data = world->agents.Find(pathAgentEntity))
        return data;
    // Only reached while the entity is no agent, so the suffix isn't added with every call.
    world->NameOf(pathAgentEntity) += "_PathAgent";
    PathAgentData& data = world->agents.Set(pathAgentEntity, {PathingSystem::TIME_BETWEEN_PATH_CALCULATIONS});
    WritePositions(data);
    return &data;
}

void PathfindingAgentElement::WritePositions(PathAgentData& data) const
{
    // The plane of the paths is x and z; ReadPath turns y back into z.
    data.StartPosition = {startTransform->Position().x, startTransform->Position().z};
    data.TargetPosition = {endTransform->Position().x, endTransform->Position().z};
}

void PathfindingAgentElement::UpdateTargetPosition()
{
    if (PathAgentData* const data = AgentData())
        WritePositions(*data);
}

void PathfindingAgentElement::CalculateNextPathImmediately()
{
    if (PathAgentData* const data = AgentData()) {
        WritePositions(*data);
        data->TimeRemainingToNextPathCalculation = 0.0f;
    }
}

void PathfindingAgentElement::Update()
{
    const PathAgentData* const data = AgentData();
    if (!data)
        return;
    // Several calculations since the last call lead to one read and one event.
    if (data->AmountOfPathsCalculated > lastPathAmountDrawn) {
        lastPathAmountDrawn = data->AmountOfPathsCalculated;
        ReadPath();
        pathUpdated.Raise();
    }
    timeLeftBeforeUpdatingTarget -= Engine::Clock::FrameTime();
    if (timeLeftBeforeUpdatingTarget <= 0.0f) {
        timeLeftBeforeUpdatingTarget = POSITION_UPDATE_INTERVAL;
        UpdateTargetPosition();
    }
}

void PathfindingAgentElement::ReadPath()
{
    pathPositions.clear();
    // The world isn't checked here, because Update has just got the agent's data from it.
    if (const auto* const path = ecsWorld.Lock()->paths.Find(pathAgentEntity)) {
        for (const auto [point] : *path)
            pathPositions.push_back({point.x, 0.0f, point.y});
    }
}

void PathfindingAgentElement::DrawOverlay()
{
    for (size_t i = 1; i < pathPositions.size(); ++i)
        Engine::Overlay::Line(pathPositions[i - 1], pathPositions[i]);
}

void PathfindingAgentElement::Describe(TypeDescription<PathfindingAgentElement>& type)
{
    type.Is<Component>();
}

} // namespace Client
