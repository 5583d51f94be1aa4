#pragma once

#include "foundation/EngineNames.h"
#include "level/session/ILevelProxy.h"

#include <utility>

namespace Client::Quarlow {

/// Carries a failed level that the player wants to play again from its end to the next session.
class IRetryLevel {
public:
    using ILevelProxy = KorvaneModules::LevelAbstractions::ILevelProxy;

    virtual ~IRetryLevel() = default;

    /// The player asked for it.
    virtual bool ShouldRetry() const = 0;
    /// The present session is the answer.
    virtual bool IsRetryAttempt() const = 0;
    virtual void SetToRetry(Ref<ILevelProxy> failedLevel) = 0;
    virtual void SetAsRetryAttempt() = 0;
    virtual void Clear() = 0;

    /// To be called before each session, wherever it starts. Gives the level that it has to play when it answers a
    /// wish, and none otherwise.
    Ref<ILevelProxy> BeginSession()
    {
        const Ref<ILevelProxy> wanted = FailedLevel();
        Clear();
        if (wanted)
            SetAsRetryAttempt();
        return wanted;
    }

protected:
    /// None unless the player asked for it.
    virtual const Ref<ILevelProxy>& FailedLevel() const = 0;
};

class MainRetryLevels final : public IRetryLevel {
public:
    bool ShouldRetry() const override { return failedLevel != nullptr; }
    bool IsRetryAttempt() const override { return isRetryAttempt; }
    void SetToRetry(Ref<ILevelProxy> level) override { failedLevel = std::move(level); }
    void SetAsRetryAttempt() override { isRetryAttempt = true; }
    void Clear() override
    {
        failedLevel = nullptr;
        isRetryAttempt = false;
    }

protected:
    const Ref<ILevelProxy>& FailedLevel() const override { return failedLevel; }

private:
    Ref<ILevelProxy> failedLevel;
    bool isRetryAttempt = false;
};

} // namespace Client::Quarlow
