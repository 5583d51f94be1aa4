#pragma once

namespace KorvaneModules::Quarlow {

/// A part of the level's logic that lives as long as its world, which owns it.
class WorldSystem {
public:
    virtual ~WorldSystem() = default;

    /// When play begins and ends; a world that is never played calls neither.
    virtual void Start() { }
    virtual void Stop() { }
};

class TickableWorldSystem : public WorldSystem {
public:
    /// Once a frame while the level is played, in the order in which the systems were added.
    virtual void Tick() = 0;
};

} // namespace KorvaneModules::Quarlow
