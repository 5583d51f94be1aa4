#pragma once

#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"

#include <string>

namespace PondSample {

/// Something to eat. It sinks and is gone when it reaches the ground.
class Crumb final : public Engine::Component {
public:
    void Update() override;

    static void Describe(Engine::TypeDescription<Crumb>& type);
};

/// Swims to the nearest crumb. A full fish becomes two, a hungry one dies.
class Fish final : public Engine::Component {
public:
    /// Units per second.
    float speed = 4.0f;
    /// 0 starved, 1 as it was born, 2 full.
    float food = 1.0f;

    void Update() override;

    static void Describe(Engine::TypeDescription<Fish>& type);

private:
    void Drift();

    Engine::Handle<Crumb> wanted;
    float heading = 1.0f; // to the right, or to the left
};

/// Drops crumbs into the water and remembers, also when the game is killed, how many fish there are.
class Pond final : public Engine::Component {
public:
    static constexpr Engine::Vector2 Size = {60.0f, 16.0f};
    static constexpr const char* FishKey = "pond.fish";

    bool isFed = true;

    /// As many fish as there were the last time.
    void Start() override;
    void Update() override;
    void LateUpdate() override;

    static int CountFish();
    /// The pond as lines of text, the surface first.
    static std::string Picture();

    static void Describe(Engine::TypeDescription<Pond>& type);

private:
    float untilNextCrumb = 0.0f;
};

void StartPond();

} // namespace PondSample
