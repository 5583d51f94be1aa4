/*
 * Runs a level session as nested fiber routines: a stage before the attempt, the attempt, then
 * what follows it. `RunSession` creates the session data, announces the start and passes the same
 * data down to each stage. The factories pick runners by level and context, the first registered
 * match winning. Listeners hear of the start first and of the end last, with the attempt's start,
 * continues and final result between. `LevelSessionRunnerSystem` wires this up and exposes both
 * factories as registries, so that runners can be added afterwards.
 */
#include "level/session/LevelSessionRunner.h"

#include "engine/Application.h"
#include "engine/core/Guard.h"
#include "engine/text/Guid.h"
#include "engine/types/TypeDescription.h"
#include "level/session/MainRetryLevels.h"

#include <stdexcept>

namespace KorvaneModules::LevelSessionRunner {

namespace {

// Asks the factories in order of registration and stops at the first that accepts the level and
// context; null if none does. Each caller decides what null means.
template <class Runner>
Ref<Runner> CreateByFirst(const std::vector<Ref<IContextBasedRunnerFactory<Runner>>>& factories,
    const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context)
{
    for (const auto& factory : factories) {
        if (factory->IsContextValid(levelProxy, context))
            return factory->Create(levelProxy, context);
    }
    return nullptr;
}

/// Raises `SessionEnded` once, also for a session whose fiber is terminated: listeners wait for it to go on with what
/// they have put aside. Only when the application ends nobody is told.
class SessionEnd {
public:
    SessionEnd(Ref<ILevelSessionEventsInvoker> events, Ref<LevelSessionData> data)
        : events(std::move(events))
        , data(std::move(data))
    {
    }
    // A copy would hold the data too and raise the event a second time.
    SessionEnd(const SessionEnd&) = delete;
    ~SessionEnd()
    {
        const Engine::Application* const application = Engine::Application::CurrentOrNull();
        // Listeners are called from within this destructor, and an exception leaving it would
        // terminate the program.
        if (application && !application->HasEnded())
            Engine::Guard::Run([this] { Raise(); });
    }

    void Raise()
    {
        // `data` is emptied before the listeners are called, so a nested call, or the destructor
        // after an explicit `Raise`, finds nothing to do.
        if (data)
            events->InvokeSessionEnded(std::exchange(data, nullptr));
    }

private:
    const Ref<ILevelSessionEventsInvoker> events;
    Ref<LevelSessionData> data; // none once it is raised
};

/// A retry goes straight into its level, whatever its kind: the player has been through all that comes before.
class RetryPreAttemptFactory final : public IContextBasedRunnerFactory<IPreAttemptRunner> {
public:
    explicit RetryPreAttemptFactory(Ref<Client::Quarlow::IRetryLevel> retryLevel)
        : retryLevel(std::move(retryLevel))
    {
    }

    bool IsContextValid(const Ref<ILevelProxy>&, const LevelPlayingContext&) override
    {
        // Asked anew for each session, so one registration serves both first tries and retries.
        return retryLevel->IsRetryAttempt();
    }
    Ref<IPreAttemptRunner> Create(const Ref<ILevelProxy>&, const LevelPlayingContext&) override
    {
        return MakeRef<DummyPreAttemptRunner>();
    }

private:
    const Ref<Client::Quarlow::IRetryLevel> retryLevel;
};

// The parameters are taken by value because the routine outlives the call: references could dangle
// once it is suspended.
Fibers::Routine RunPreAttempt(LevelSessionCollaborators collaborators, Ref<ILevelProxy> levelProxy,
    Ref<LevelSessionData> data, Ref<Fibers::EnumeratorResult<PreAttemptResult>> result)
{
    result->value = PreAttemptResult::Abandoned; // Whoever never answers has left.
    const Ref<IPreAttemptRunner> runner = collaborators.preAttemptFactory->Create(levelProxy, data->Context());
    // `runner` lives in this routine's frame, which keeps it alive while its own routine runs.
    co_yield runner->Run(levelProxy, data, result);
}

Fibers::Routine RunAttempt(LevelSessionCollaborators collaborators, Ref<ILevelProxy> levelProxy,
    Ref<LevelSessionData> data, Ref<Fibers::EnumeratorResult<LevelSessionResult>> result)
{
    const Ref<ILevelSessionEventsInvoker> events = collaborators.levelSessionEventsInvoker;
    const Ref<IAttemptRunner> runner = collaborators.attemptRunnerFactory->Create(levelProxy, data->Context());
    // Set before the attempt runs, or an early continue would go unreported. The callback holds
    // its own references to the events and data.
    runner->SetContinueAttemptActivated([events, data] { events->InvokeContinue(data); });
    events->InvokeAttemptStarted(data);
    co_yield runner->RunAttempt(levelProxy, data, result);
    // Has to precede the final result: `LevelAnalyticsLogger` reads `CompletedLevel()` there to
    // tell a win from a failure.
    if (result->value == LevelSessionResult::Won)
        data->SetCompletedStatus(true);
    events->InvokeFinalResult(data);
    // The final result is already out when this stage begins, while `SessionEnded` waits until it
    // is over.
    co_yield runner->RunPostAttempt(levelProxy, data, result->value);
}

Fibers::Routine RunSession(LevelSessionCollaborators collaborators, Ref<ILevelProxy> levelProxy,
    Ref<Fibers::EnumeratorResult<LevelSessionResult>> result)
{
    const Ref<ILevelSessionEventsInvoker> events = collaborators.levelSessionEventsInvoker;
    const auto data = MakeRef<LevelSessionData>(collaborators.sessionIdGenerator->GenerateNewId(),
        collaborators.contextExtractor->ExtractContext(levelProxy), levelProxy);
    // Lives in the routine's frame, so destroying that frame early or an exception from a runner
    // still raises the end. It is created before `SessionStarted` to cover whatever happens from
    // there on.
    SessionEnd end(events, data);
    events->InvokeSessionStarted(data);
    result->value = LevelSessionResult::Undefined;

    const auto preAttemptResult = MakeRef<Fibers::EnumeratorResult<PreAttemptResult>>();
    co_yield RunPreAttempt(collaborators, levelProxy, data, preAttemptResult);
    // On this path neither `AttemptStarted` nor `FinalResult` is raised: listeners get the start,
    // the abandonment and the end.
    if (preAttemptResult->value == PreAttemptResult::Abandoned) {
        events->InvokeAbandonedPreAttempt(data);
        end.Raise();
        result->value = LevelSessionResult::AbandonedPreAttempt;
        co_return;
    }
    co_yield RunAttempt(collaborators, levelProxy, data, result);
    // Explicit, so that listeners are told at this point and not whenever the frame is destroyed.
    end.Raise();
}

} // namespace

LevelSessionData::LevelSessionData(std::string sessionId, LevelPlayingContext context, Ref<ILevelProxy> level)
    : context(std::move(context))
    , level(std::move(level))
    , sessionId(std::move(sessionId))
{
}

Engine::AnyRef LevelSessionData::FindCustomData(Engine::TypeId type) const
{
    // Null when no data of this type was added.
    const Engine::AnyRef* const found = customData.Find(type);
    return found ? *found : nullptr;
}

void LevelSessionData::AddCustomData(Engine::TypeId type, Engine::AnyRef data)
{
    // One entry per type: a second one is an error and doesn't replace the first.
    if (!customData.TryAdd(type, std::move(data)))
        throw std::logic_error("Already added ICustomLevelFlowData of type: " + Engine::TypeName(type));
}

Fibers::Routine DummyPreAttemptRunner::Run(
    Ref<ILevelProxy>, Ref<ILevelSessionDataAccess>, Ref<Fibers::EnumeratorResult<PreAttemptResult>> result)
{
    // `RunPreAttempt` presets `Abandoned`, so without this line the session would end before its
    // level.
    result->value = PreAttemptResult::ContinueToLevel;
    co_return;
}

void PreAttemptFactory::Register(Ref<IContextBasedRunnerFactory<IPreAttemptRunner>> factory)
{
    contextFactories.push_back(std::move(factory));
}

Ref<IPreAttemptRunner> PreAttemptFactory::Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context)
{
    const Ref<IPreAttemptRunner> runner = CreateByFirst(contextFactories, levelProxy, context);
    // The stage before the attempt is optional, so no match means going straight into the level.
    return runner ? runner : MakeRef<DummyPreAttemptRunner>();
}

void AttemptRunnerFactory::Register(Ref<IContextBasedRunnerFactory<IAttemptRunner>> factory)
{
    contextFactories.push_back(std::move(factory));
}

Ref<IAttemptRunner> AttemptRunnerFactory::Create(const Ref<ILevelProxy>& levelProxy, const LevelPlayingContext& context)
{
    const Ref<IAttemptRunner> runner = CreateByFirst(contextFactories, levelProxy, context);
    // An attempt can't go without a runner. This throws inside the session's routine, after
    // `SessionStarted`, and `SessionEnd` still reports the end.
    if (!runner)
        throw std::runtime_error("No valid IAttemptRunner found for the given ILevelProxy");
    return runner;
}

std::string LevelSessionIdGenerator::GenerateNewId()
{
    return Engine::Guid::New();
}

LevelSessionRunner::LevelSessionRunner(LevelSessionCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

Fibers::Routine LevelSessionRunner::Run(
    Ref<ILevelProxy> levelProxy, Ref<Fibers::EnumeratorResult<LevelSessionResult>> result)
{
    // Copies the collaborators into the routine, which therefore doesn't depend on this runner
    // staying alive.
    return RunSession(collaborators, std::move(levelProxy), std::move(result));
}

LevelSessionRunnerFactory::LevelSessionRunnerFactory(LevelSessionCollaborators collaborators)
    : collaborators(std::move(collaborators))
{
}

Ref<ILevelSessionRunner> LevelSessionRunnerFactory::Create()
{
    return MakeRef<LevelSessionRunner>(collaborators);
}

LevelSessionRunnerSystem::LevelSessionRunnerSystem(Ref<ILevelSessionEventsInvoker> levelSessionEventsInvoker,
    Ref<ILevelContextExtractor> contextExtractor, Ref<Client::Quarlow::IRetryLevel> retryLevel)
{
    // Empty at first: an attempt runner must be registered before a session reaches its attempt,
    // or `Create` throws.
    const auto attemptRunnerFactory = MakeRef<AttemptRunnerFactory>();
    const auto preAttemptFactory = MakeRef<PreAttemptFactory>();
    preAttemptFactory->Register(MakeRef<RetryPreAttemptFactory>(std::move(retryLevel))); // so it is asked first
    levelSessionRunnerFactory = MakeRef<LevelSessionRunnerFactory>(
        LevelSessionCollaborators{std::move(contextExtractor), MakeRef<LevelSessionIdGenerator>(), preAttemptFactory,
            attemptRunnerFactory, std::move(levelSessionEventsInvoker)});
    // The same objects that the session factory uses, so whatever is registered here later applies
    // to sessions that have yet to ask.
    contextBasedAttemptRunnerFactoryRegistry = attemptRunnerFactory;
    contextBasedPreAttemptFactoryRegistry = preAttemptFactory;
}

void LevelSessionRunnerSystem::Describe(TypeDescription<LevelSessionRunnerSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<ILevelSessionEventsInvoker, ILevelContextExtractor, Client::Quarlow::IRetryLevel>(
            "levelSessionEventsInvoker", "contextExtractor", "retryLevel")
        .Gives<&LevelSessionRunnerSystem::levelSessionRunnerFactory>("levelSessionRunnerFactory")
        .Gives<&LevelSessionRunnerSystem::contextBasedAttemptRunnerFactoryRegistry>(
            "contextBasedAttemptRunnerFactoryRegistry")
        .Gives<&LevelSessionRunnerSystem::contextBasedPreAttemptFactoryRegistry>(
            "contextBasedPreAttemptFactoryRegistry");
}

} // namespace KorvaneModules::LevelSessionRunner
