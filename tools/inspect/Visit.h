#pragma once

#include "boot/ThrowawayState.h"
#include "content/authoring/TouchPilot.h"
#include "engine/Application.h"
#include "engine/core/SteppedTime.h"

#include <functional>
#include <string>
#include <vector>

/// The game without drawing, as a guest of one level, from the moment at which that can be played.
class Visit {
public:
    Visit(const std::string& levelName, int32_t seed);

    /// Until the level ends, `isDone` says so or the seconds are over.
    void Pilot(Client::Quarlow::TouchPilot& pilot, float mostSeconds, const std::function<bool()>& isDone);
    void Wait(float howLong);
    /// Once that can be tapped.
    void Tap(std::string_view button);
    /// All that can be swallowed without harm.
    std::vector<Engine::Handle<KorvaneModules::Quarlow::Element>> Food() const;
    /// What takes the largest hole.
    Engine::Handle<KorvaneModules::Quarlow::Element> Showpiece() const;
    KorvaneModules::Quarlow::ILevelPlayServices& Level() const { return *level; }
    /// Of the last `Pilot` or `Wait`.
    float Seconds() const { return seconds; }

private:
    void Step();

    ThrowawayState home{ThrowawayState::Content::Empty};
    Engine::SteppedTime time;
    Engine::Application application;
    Engine::Ref<KorvaneModules::Quarlow::ILevelPlayServices> level;
    float seconds = 0.0f;
};
