/*
 * Implements the level's service interface without any parts, so that a test overrides just the
 * getters that its code reaches. A getter that isn't overridden throws a logic_error naming the
 * lacking part, so an unexpected dependency shows up at the call itself.
 */
#pragma once

#include "level/world/ILevelPlayServices.h"

#include <stdexcept>

/// A level that has nothing: derive from it what the test needs. Whatever else is asked for throws.
struct EmptyLevelServices : KorvaneModules::Quarlow::ILevelPlayServices {
    KorvaneModules::Quarlow::IWorld& World() override { throw std::logic_error("The test has no world"); }
    KorvaneModules::Quarlow::ILevelTime& Time() override { throw std::logic_error("The test has no clock"); }
    KorvaneModules::Quarlow::IHole& Hole() override { throw std::logic_error("The test has no hole"); }
    KorvaneModules::Quarlow::IHoleSizeProgression& HoleSizeProgression() override
    {
        throw std::logic_error("The test has no sizes");
    }
    KorvaneModules::Quarlow::ILevelCameras& Cameras() override { throw std::logic_error("The test has no cameras"); }
    KorvaneModules::Quarlow::IBoosters& Boosters() override { throw std::logic_error("The test has no boosters"); }
    Client::IInGameTutorialRunner& InGameTutorialRunner() override
    {
        throw std::logic_error("The test has no lessons");
    }
    Client::Quarlow::ILevelGoals& LevelGoals() override { throw std::logic_error("The test has no goals"); }
    // The level type and TearDown don't throw: the type is the value-initialised one, and TearDown
    // does nothing, so an owner can end the level without an override.
    KorvaneModules::Quarlow::LevelType GetLevelType() const override { return {}; }
    void TearDown() override { }
};
