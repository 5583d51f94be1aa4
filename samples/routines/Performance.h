#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/TextLabel.h"
#include "fibers/Fiber.h"

#include <deque>
#include <string>

/// Moves, scales and shakes its object without end, and tells of every step.
class Performance final : public Engine::Component {
public:
    /// Shows the steps.
    Engine::Handle<Engine::TextLabel> label;

    void Start() override;
    void Update() override;
    /// The latest steps and where each routine waits.
    std::string Trace() const;

private:
    Fibers::Routine Perform();
    Fibers::Routine Jump(int times);
    Fibers::Routine Grow(float size);
    void Tell(std::string step);

    std::deque<std::string> steps;
    Fibers::Fiber fiber; // The last member: nothing that the routines use goes before them.
};
