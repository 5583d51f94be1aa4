/*
 * Declares the pieces that run a level session and the system that assembles them. The session
 * factory makes a new runner per call, and the runners share their collaborators, from which a
 * session gets its id, its context and the runners of its stages. The two stage factories each
 * have two faces: creation for the session, registration for whoever adds runners.
 * `LevelSessionData` likewise is read through one interface and written through another.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/ILevelSessionRunner.h"

#include <memory>
#include <vector>

namespace Client::Quarlow {
class IRetryLevel;
}

namespace KorvaneModules::LevelSessionRunner {

using LevelAbstractions::ILevelSessionEventsInvoker;

class LevelSessionData final : public LevelAbstractions::ILevelSessionData, public ILevelSessionDataAccess {
public:
    LevelSessionData(std::string sessionId, LevelPlayingContext context, Ref<ILevelProxy> level);

    const std::string& SessionId() const override { return sessionId; }
    bool CompletedLevel() const override { return completedLevel; }
    const LevelPlayingContext& Context() const override { return context; }
    const Ref<ILevelProxy>& Level() const override { return level; }
    void SetCompletedStatus(bool isCompleted) override { completedLevel = isCompleted; }
    using ILevelSessionDataAccess::AddCustomData;

protected:
    Engine::AnyRef FindCustomData(Engine::TypeId type) const override;
    // Declaring this overload hides the inherited ones of that name, which is why the
    // using-declaration above is needed.
    void AddCustomData(Engine::TypeId type, Engine::AnyRef data) override;

private:
    // Keyed by type, which is how data left by one listener, such as `LevelInfo`, is found by
    // later ones.
    OrderedMap<Engine::TypeId, Engine::AnyRef> customData;
    LevelPlayingContext context;
    const Ref<ILevelProxy> level;
    std::string sessionId;
    // Becomes true only for a won attempt; losing, or leaving at either stage, keeps it false.
    bool completedLevel = false;
};

/// Lets the player straight into the level.
class DummyPreAttemptRunner final : public IPreAttemptRunner {
public:
    Fibers::Routine Run(Ref<ILevelProxy> levelProxy, Ref<ILevelSessionDataAccess> levelSessionDataAccess,
        Ref<Fibers::EnumeratorResult<PreAttemptResult>> result) override;
};

class PreAttemptFactory final : public IPreAttemptFactory, public IContextBasedPreAttemptFactoryRegistry {
public:
    void Register(Ref<IContextBasedRunnerFactory<IPreAttemptRunner>> factory) override;
    Ref<IPreAttemptRunner> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;

private:
    // The order is the order of asking, so a factory that accepts much hides those registered
    // after it.
    std::vector<Ref<IContextBasedRunnerFactory<IPreAttemptRunner>>> contextFactories;
};

// Unlike its counterpart it has no default runner and throws when no factory accepts.
class AttemptRunnerFactory final : public IAttemptRunnerFactory, public IContextBasedAttemptRunnerFactoryRegistry {
public:
    void Register(Ref<IContextBasedRunnerFactory<IAttemptRunner>> factory) override;
    Ref<IAttemptRunner> Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context) override;

private:
    std::vector<Ref<IContextBasedRunnerFactory<IAttemptRunner>>> contextFactories;
};

class LevelSessionIdGenerator final : public ILevelSessionIdGenerator {
public:
    std::string GenerateNewId() override;
};

/// What every session needs.
struct LevelSessionCollaborators {
    // `LevelSessionRunnerSystem` initialises these fields by position, so reordering them means
    // changing it too.
    Ref<ILevelContextExtractor> contextExtractor;
    Ref<ILevelSessionIdGenerator> sessionIdGenerator;
    Ref<IPreAttemptFactory> preAttemptFactory;
    Ref<IAttemptRunnerFactory> attemptRunnerFactory;
    Ref<ILevelSessionEventsInvoker> levelSessionEventsInvoker;
};

/// Made for one session. Its routines belong to the caller's fiber and hold what they need.
class LevelSessionRunner final : public ILevelSessionRunner {
public:
    explicit LevelSessionRunner(LevelSessionCollaborators collaborators);

    // `result` is written as the session goes: `Undefined` at first, then the attempt's outcome or
    // `AbandonedPreAttempt`. Read it once the routine is over.
    Fibers::Routine Run(Ref<ILevelProxy> levelProxy, Ref<Fibers::EnumeratorResult<LevelSessionResult>> result) override;

private:
    LevelSessionCollaborators collaborators;
};

class LevelSessionRunnerFactory final : public ILevelSessionRunnerFactory {
public:
    explicit LevelSessionRunnerFactory(LevelSessionCollaborators collaborators);
    Ref<ILevelSessionRunner> Create() override;

private:
    // Copied into each runner, which copies the references and not the services, so all sessions
    // use the same factories.
    LevelSessionCollaborators collaborators;
};

class LevelSessionRunnerSystem final : public SystemComposition::ISystemComposer {
public:
    LevelSessionRunnerSystem(Ref<ILevelSessionEventsInvoker> levelSessionEventsInvoker,
        Ref<ILevelContextExtractor> contextExtractor, Ref<Client::Quarlow::IRetryLevel> retryLevel);

    // Set in the constructor, then offered to other systems under the names listed in `Describe`.
    Ref<ILevelSessionRunnerFactory> levelSessionRunnerFactory;
    Ref<IContextBasedAttemptRunnerFactoryRegistry> contextBasedAttemptRunnerFactoryRegistry;
    Ref<IContextBasedPreAttemptFactoryRegistry> contextBasedPreAttemptFactoryRegistry;

    static void Describe(TypeDescription<LevelSessionRunnerSystem>& type);
};

} // namespace KorvaneModules::LevelSessionRunner
