#pragma once

#include "engine/physics/Body.h"
#include "level/world/ElementComponent.h"

#include <cstdint>

namespace KorvaneModules::Quarlow {

/// An element that can fall. It rests as part of the scenery, frozen and asleep, until the hole or something that
/// touches it wakes it, and with it what lies on and round it.
class PhysicalElement final : public ::Code::Client::Quarlow::ElementComponent {
public:
    Handle<Engine::Body> physicsBody;
    /// Dynamic from the start.
    bool startAwake = false;

    Engine::Body& Rigidbody() const { return *physicsBody; }
    bool HasWokenUp() const { return hasWokenUp; }
    /// Whether waking or touching it wakes its neighbours.
    bool CanWakeUpOtherElements() const { return canWakeUpOtherElements; }
    void SetCanWakeUpOtherElements(bool value) { canWakeUpOtherElements = value; }

    void Initialize() override;
    void ContactBegan(const Engine::Contact& contact) override;
    /// Lets it fall, for good.
    void WakeUp();

    static void Describe(TypeDescription<PhysicalElement>& type);

private:
    void LetGo();

    double startTime = 0.0;
    uint64_t movesAtLastTouch = 0; // that woke it
    float minExtent = 0.0f;
    float maxExtent = 0.0f;
    Handle<PhysicalElement> nextToSearch; // while a chain of wakings goes on
    bool hasWokenUp = false;
    bool canWakeUpOtherElements = true;
};

} // namespace KorvaneModules::Quarlow
