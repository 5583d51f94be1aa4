/*
 * Moves the child objects on one shared cycle, each shifted by an equal part of it. Start records
 * where the children were placed, and Update derives position, size and rotation from those
 * origins alone, so no error builds up over the rounds.
 */
#include "boot/loading/FallingToys.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>

namespace BootFlow {

using Engine::Vector3;

namespace {

// Parts of the way.
constexpr float Appearing = 0.12f;
// The last 16% of the way, in which a toy shrinks to nothing.
constexpr float Sinking = 0.16f;

constexpr float Turn = 150.0f; // degrees on the whole way

} // namespace

void FallingToys::Describe(Engine::TypeDescription<FallingToys>& type)
{
    type.Is<Component>().Stored<&FallingToys::seconds>("seconds");
}

void FallingToys::Start()
{
    for (const auto& toy : GetSceneObject().Children())
        origins.push_back(toy->GetTransform().LocalPosition());
    // Puts the toys on their way at once, so that they don't show at full size where they were
    // authored.
    Update();
}

void FallingToys::Update()
{
    // Stays below 1: with 2.4 seconds a round, a frame of 0.24 seconds adds 0.1.
    rounds = std::fmod(rounds + Engine::Clock::FrameTime() / seconds, 1.0f);
    const auto& toys = GetSceneObject().Children();
    // Indexes the children by the origins found in Start, so those children have to stay, in the
    // same order.
    for (size_t i = 0; i < origins.size(); ++i) {
        // Four toys are 0, 0.25, 0.5 and 0.75 ahead.
        const float way = std::fmod(rounds + static_cast<float>(i) / static_cast<float>(origins.size()), 1.0f);
        const Vector3 origin = origins[i];
        // Grows, holds at 1, then shrinks: 0.5 at a way of 0.06 and again at 0.92, which the root
        // below turns into a scale of about 0.71.
        const float size = std::min({way / Appearing, 1.0f, (1.0f - way) / Sinking});
        Engine::Transform& toy = toys[i]->GetTransform();
        // Sideways evenly, downwards ever faster: half way along, x is at 50% of its origin but y
        // still at 75%.
        toy.SetLocalPosition({origin.x * (1.0f - way), origin.y * (1.0f - way * way), 0.0f});
        toy.SetLocalScale(Vector3::One * std::sqrt(size));
        toy.SetLocalEulerAngles({0.0f, 0.0f, std::copysign(Turn * way * way, origin.x)});
    }
}

} // namespace BootFlow
