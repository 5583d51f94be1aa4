#pragma once

#include "foundation/EngineNames.h"
#include "level/session/LevelPlayingContext.h"

#include <concepts>
#include <string>

namespace KorvaneModules::LevelAbstractions {

class ILevelProxy;

/// Marks what may be attached to a session.
struct ICustomLevelSessionData { };

/// What the listeners of a session see of it. Goes on existing as long as somebody holds it.
class ILevelSessionData {
public:
    virtual ~ILevelSessionData() = default;

    virtual const std::string& SessionId() const = 0;
    /// The attempt ended won.
    virtual bool CompletedLevel() const = 0;
    virtual const LevelPlayingContext& Context() const = 0;
    /// The one that is played, whatever comes next by now.
    virtual const Ref<ILevelProxy>& Level() const = 0;
    /// What somebody attached under exactly this type; none when nobody did.
    template <std::derived_from<ICustomLevelSessionData> T> Ref<T> GetCustomData() const
    {
        return FindCustomData(typeid(T)).template As<T>();
    }

protected:
    virtual Engine::AnyRef FindCustomData(Engine::TypeId type) const = 0;
};

/// The stations of every level session, in this order; a session that the player leaves before the level raises only
/// the first two and the last.
class ILevelSessionEvents {
public:
    using SessionEvent = Event<const Ref<ILevelSessionData>&>;

    virtual ~ILevelSessionEvents() = default;

    virtual SessionEvent& SessionStarted() = 0;
    virtual SessionEvent& AbandonedPreAttempt() = 0;
    /// Before the level is built.
    virtual SessionEvent& AttemptStarted() = 0;
    virtual SessionEvent& Continue() = 0;
    /// Won, lost or left, before rewards are given.
    virtual SessionEvent& FinalResult() = 0;
    virtual SessionEvent& SessionEnded() = 0;
};

/// The side that raises them.
class ILevelSessionEventsInvoker {
public:
    virtual ~ILevelSessionEventsInvoker() = default;

    virtual void InvokeSessionStarted(const Ref<ILevelSessionData>& data) = 0;
    virtual void InvokeAbandonedPreAttempt(const Ref<ILevelSessionData>& data) = 0;
    virtual void InvokeAttemptStarted(const Ref<ILevelSessionData>& data) = 0;
    virtual void InvokeContinue(const Ref<ILevelSessionData>& data) = 0;
    virtual void InvokeFinalResult(const Ref<ILevelSessionData>& data) = 0;
    virtual void InvokeSessionEnded(const Ref<ILevelSessionData>& data) = 0;
};

class LevelSessionEvents final : public ILevelSessionEvents, public ILevelSessionEventsInvoker {
public:
    SessionEvent& SessionStarted() override { return sessionStarted; }
    SessionEvent& AbandonedPreAttempt() override { return abandonedPreAttempt; }
    SessionEvent& AttemptStarted() override { return attemptStarted; }
    SessionEvent& Continue() override { return continued; }
    SessionEvent& FinalResult() override { return finalResult; }
    SessionEvent& SessionEnded() override { return sessionEnded; }

    void InvokeSessionStarted(const Ref<ILevelSessionData>& data) override { sessionStarted.Raise(data); }
    void InvokeAbandonedPreAttempt(const Ref<ILevelSessionData>& data) override { abandonedPreAttempt.Raise(data); }
    void InvokeAttemptStarted(const Ref<ILevelSessionData>& data) override { attemptStarted.Raise(data); }
    void InvokeContinue(const Ref<ILevelSessionData>& data) override { continued.Raise(data); }
    void InvokeFinalResult(const Ref<ILevelSessionData>& data) override { finalResult.Raise(data); }
    void InvokeSessionEnded(const Ref<ILevelSessionData>& data) override { sessionEnded.Raise(data); }

private:
    SessionEvent sessionStarted;
    SessionEvent abandonedPreAttempt;
    SessionEvent attemptStarted;
    SessionEvent continued;
    SessionEvent finalResult;
    SessionEvent sessionEnded;
};

} // namespace KorvaneModules::LevelAbstractions
