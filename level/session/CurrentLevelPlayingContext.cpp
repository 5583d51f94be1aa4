/*
 * Keeps the type and difficulty of the next level up to date and tells listeners when they change.
 * The end of the boot and of each session leads to ForceUpdate, which asks the retriever again.
 * The system builds the context, owns it and publishes it through a static service, for code that
 * can't have it injected.
 */
#include "level/session/CurrentLevelPlayingContext.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/session/ILevelProxy.h"
#include "level/session/ILevelSessionEvents.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace Client {

using KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;

namespace {

// Weak, so publishing doesn't prolong the context's life: once its owners let go, Lock gives none.
Engine::WeakRef<ICurrentLevelPlayingContext> publishedContext;

} // namespace

// Both subscriptions capture this and are declared after the fields that ForceUpdate uses, so they
// are made last and dropped first.
CurrentLevelPlayingContext::CurrentLevelPlayingContext(ILevelSessionEvents& levelSessionEvents,
    Ref<ICurrentLevelPlayingContextRetriver> retriever, IApplicationLifeCycleEvents& lifeCycleEvents)
    : retriever(std::move(retriever))
    , bootCompleted(lifeCycleEvents.BootCompleted().Subscribe([this] { ForceUpdate(); }))
    , sessionEnded(levelSessionEvents.SessionEnded().Subscribe([this](const auto&) { ForceUpdate(); }))
{
}

void CurrentLevelPlayingContext::ForceUpdate()
{
    const auto level = retriever->GetCurrentLevelProxy();
    // The first part is the same on each call, so from one call to the next only type and
    // difficulty can differ.
    const LevelPlayingContext next("", level->LevelType(), level->Difficulty());
    if (current.IsFullMatch(next))
        return;
    // Stored before raising, so a listener that asks Current() already gets the new value.
    current = next;
    changed.Raise(next);
}

Ref<ICurrentLevelPlayingContext> LevelPlayingContextService::CurrentContext()
{
    return publishedContext.Lock();
}

void LevelPlayingContextService::SetCurrentContext(const Ref<ICurrentLevelPlayingContext>& context)
{
    // A later call replaces the context of an earlier one.
    publishedContext = context;
}

CurrentLevelPlayingContextSystem::CurrentLevelPlayingContextSystem(const Ref<ILevelSessionEvents>& levelSessionEvents,
    Ref<ICurrentLevelPlayingContextRetriver> retriever, const Ref<IApplicationLifeCycleEvents>& lifeCycleEvents)
    : currentLevelPlayingContext(
          MakeRef<CurrentLevelPlayingContext>(*levelSessionEvents, std::move(retriever), *lifeCycleEvents))
{
    LevelPlayingContextService::SetCurrentContext(currentLevelPlayingContext);
}

void CurrentLevelPlayingContextSystem::Describe(TypeDescription<CurrentLevelPlayingContextSystem>& type)
{
    type.Is<ISystemComposer>()
        .Built<ILevelSessionEvents, ICurrentLevelPlayingContextRetriver, IApplicationLifeCycleEvents>(
            "levelSessionEvents", "retriver", "applicationLifeCycleEvents")
        .Gives<&CurrentLevelPlayingContextSystem::currentLevelPlayingContext>("currentLevelPlayingContext");
}

} // namespace Client
