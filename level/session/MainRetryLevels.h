#pragma once

namespace Client::Quarlow {

/// Carries the wish to play a failed level again from its end to the next session.
class IRetryLevel {
public:
    virtual ~IRetryLevel() = default;

    /// The player asked for it.
    virtual bool ShouldRetry() const = 0;
    /// The present session is the answer.
    virtual bool IsRetryAttempt() const = 0;
    virtual void SetToRetry() = 0;
    virtual void SetAsRetryAttempt() = 0;
    virtual void Clear() = 0;

    /// To be called before each session, wherever it starts. True when it answers a wish.
    bool BeginSession()
    {
        const bool isWanted = ShouldRetry();
        Clear();
        if (isWanted)
            SetAsRetryAttempt();
        return isWanted;
    }
};

class MainRetryLevels final : public IRetryLevel {
public:
    bool ShouldRetry() const override { return shouldRetry; }
    bool IsRetryAttempt() const override { return isRetryAttempt; }
    void SetToRetry() override { shouldRetry = true; }
    void SetAsRetryAttempt() override { isRetryAttempt = true; }
    void Clear() override { shouldRetry = isRetryAttempt = false; }

private:
    bool shouldRetry = false;
    bool isRetryAttempt = false;
};

} // namespace Client::Quarlow
