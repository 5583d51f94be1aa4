#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "level/session/ILevelProxy.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelPlayingContext.h"

#include <functional>
#include <string>

namespace KorvaneModules::LevelSessionRunner {

using LevelAbstractions::ILevelProxy;
using LevelAbstractions::LevelPlayingContext;

enum class LevelSessionResult { Undefined = 0, Won = 1, Lost = 2, AbandonedPreAttempt = 3, AbandonedInAttempt = 4 };
enum class PreAttemptResult { ContinueToLevel = 0, Abandoned = 1 };

/// What the steps of a session write into its data.
class ILevelSessionDataAccess {
public:
    virtual ~ILevelSessionDataAccess() = default;

    virtual void SetCompletedStatus(bool isCompleted) = 0;
    /// Once per type; a second one throws and the first stays.
    template <std::derived_from<LevelAbstractions::ICustomLevelSessionData> T> void AddCustomData(const Ref<T>& data)
    {
        AddCustomData(typeid(T), data);
    }

protected:
    virtual void AddCustomData(Engine::TypeId type, Engine::AnyRef data) = 0;
};

/// What comes before the level: a view where the player may still turn back.
class IPreAttemptRunner {
public:
    virtual ~IPreAttemptRunner() = default;
    virtual Fibers::Routine Run(Ref<ILevelProxy> levelProxy, Ref<ILevelSessionDataAccess> levelSessionDataAccess,
        Ref<Fibers::EnumeratorResult<PreAttemptResult>> result) = 0;
};

/// The level itself, and what follows it.
class IAttemptRunner {
public:
    virtual ~IAttemptRunner() = default;
    /// Called by the runner each time the player goes on after a loss.
    virtual const std::function<void()>& ContinueAttemptActivated() const = 0;
    virtual void SetContinueAttemptActivated(std::function<void()> callback) = 0;
    /// Leaves the outcome in `result`.
    virtual Fibers::Routine RunAttempt(Ref<ILevelProxy> levelProxy, Ref<ILevelSessionDataAccess> levelSessionDataAccess,
        Ref<Fibers::EnumeratorResult<LevelSessionResult>> result) = 0;
    virtual Fibers::Routine RunPostAttempt(Ref<ILevelProxy> levelProxy,
        Ref<ILevelSessionDataAccess> levelSessionDataAccess, LevelSessionResult finalResult) = 0;
};

template <class T> class IContextBasedRunnerFactory {
public:
    virtual ~IContextBasedRunnerFactory() = default;
    virtual bool IsContextValid(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) = 0;
    virtual Ref<T> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) = 0;
};

class IPreAttemptFactory {
public:
    virtual ~IPreAttemptFactory() = default;
    virtual Ref<IPreAttemptRunner> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) = 0;
};

class IAttemptRunnerFactory {
public:
    virtual ~IAttemptRunnerFactory() = default;
    virtual Ref<IAttemptRunner> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) = 0;
};

/// The first registered factory that accepts a session makes its runner.
class IContextBasedPreAttemptFactoryRegistry {
public:
    virtual ~IContextBasedPreAttemptFactoryRegistry() = default;
    virtual void Register(Ref<IContextBasedRunnerFactory<IPreAttemptRunner>> factory) = 0;
};

class IContextBasedAttemptRunnerFactoryRegistry {
public:
    virtual ~IContextBasedAttemptRunnerFactoryRegistry() = default;
    virtual void Register(Ref<IContextBasedRunnerFactory<IAttemptRunner>> factory) = 0;
};

class ILevelSessionIdGenerator {
public:
    virtual ~ILevelSessionIdGenerator() = default;
    virtual std::string GenerateNewId() = 0;
};

class ILevelContextExtractor {
public:
    virtual ~ILevelContextExtractor() = default;
    virtual LevelPlayingContext ExtractContext(const Ref<ILevelProxy>& levelProxy) = 0;
};

/// One session, from the player's wish to play until the game is ready for the next.
class ILevelSessionRunner {
public:
    virtual ~ILevelSessionRunner() = default;
    virtual Fibers::Routine Run(
        Ref<ILevelProxy> levelProxy, Ref<Fibers::EnumeratorResult<LevelSessionResult>> result) = 0;
};

class ILevelSessionRunnerFactory {
public:
    virtual ~ILevelSessionRunnerFactory() = default;
    virtual Ref<ILevelSessionRunner> Create() = 0;
};

} // namespace KorvaneModules::LevelSessionRunner
