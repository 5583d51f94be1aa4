#include "content/creatures/internal/DuckScaredLogic.h"

#include "content/creatures/CharacterMotor.h"
#include "content/creatures/DuckSettings.h"
#include "content/creatures/internal/OnTheGround.h"
#include "content/props/WaterArea.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Transform.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/MainWorld.h"

#include <utility>

namespace Client {

namespace {

constexpr int FleeSamples = 20;
constexpr int FramesBetweenSplashes = 20;
constexpr float SplashSize = 1.5f;

} // namespace

DuckScaredLogic::DuckScaredLogic(Transform& duckTransform, Handle<CharacterMotor> characterMotor,
    Handle<Engine::Animator> animator, float animationTransitionTime, Ref<DuckSettings> settings,
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
    std::function<bool()> isSizeConditionForCollectionSatisfied)
    : duckTransform(duckTransform)
    , characterMotor(characterMotor)
    , animator(animator)
    , animationTransitionTime(animationTransitionTime)
    , settings(std::move(settings))
    , levelPlayServices(std::move(levelPlayServices))
    , isSizeConditionForCollectionSatisfied(std::move(isSizeConditionForCollectionSatisfied))
{
}

Fibers::Routine DuckScaredLogic::ScaredLogic()
{
    animator->CrossFade(
        waterArea ? "ReactionSwimming_loop" : "FastWalk_loop", animationTransitionTime, Engine::Random::Value());
    const std::optional<Vector3> target =
        FindRandomFleePositionInRadius(FleeSamples, levelPlayServices->HoleSizeProgression().CurrentSize());
    if (!target)
        co_return;
    characterMotor->UpdatePath({duckTransform.Position(), *target});
    for (int frame = 0; !characterMotor->HasArrived(); ++frame) {
        if (waterArea && frame % FramesBetweenSplashes == 0)
            waterArea->EmitSplash(duckTransform.Position(), duckTransform.Forward(), SplashSize);
        co_yield Fibers::NextFrame;
    }
}

std::optional<Vector3> DuckScaredLogic::FindRandomFleePositionInRadius(int maxSamples, float holeSize) const
{
    const auto& world = dynamic_cast<const KorvaneModules::Quarlow::MainWorld&>(levelPlayServices->World());
    const float radius = holeSize * 0.5f
        + (isSizeConditionForCollectionSatisfied()
                ? Engine::Random::Range(settings->scaredMinSearchRadius, settings->scaredMaxSearchRadius)
                : Engine::Random::Range(settings->annoyedMinSearchRadius, settings->annoyedMaxSearchRadius));
    for (const bool isCornered : {false, true}) {
        for (int i = 0; i < maxSamples; ++i) {
            const Vector3 way = isCornered ? Creatures::TurnedWithinCone(Vector3::Right * radius, 360.0f)
                                           : GetRandomPositionInCone(radius, settings->scaredMaxFleeAngle);
            const KorvaneModules::Quarlow::Coord cell = Creatures::CellAimedAt(duckTransform.Position() + way);
            if (world.IsCoordinateInWorld(cell))
                return cell.GetCenterAsVector3();
        }
    }
    return std::nullopt;
}

Vector3 DuckScaredLogic::GetRandomPositionInCone(float radius, float maxAngleInDegrees) const
{
    const Vector3 away = (duckTransform.Position() - levelPlayServices->Hole().WorldPosition()).Normalized();
    return Creatures::TurnedWithinCone(away, maxAngleInDegrees) * radius;
}

} // namespace Client
