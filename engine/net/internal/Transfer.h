#pragma once

#include "engine/net/WebAddress.h"
#include "engine/net/WebRequest.h"
#include "engine/net/internal/NetworkRules.h"

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <stop_token>

namespace Engine {

/// What a `WebRequest` shares with the thread that carries it out; either may go first.
class Transfer {
public:
    struct Answer {
        std::optional<std::string> error;
        int32_t status = 0;
        WebHeaders headers;
        std::string body;
    };
    enum class AbortReason { Unwanted, TimedOut };

    explicit Transfer(WebMessage message);

    /// False, and done with an error, when the rules forbid the message.
    bool Admit(NetworkRules rules);
    /// In place of `Run`.
    void Refuse(std::string error);
    /// The whole exchange, redirects included, on the calling thread.
    void Run();
    void Abort(AbortReason reason = AbortReason::Unwanted);

    const std::string& Address() const { return message.address; }
    bool IsDone() const { return isDone.load(std::memory_order_acquire); }
    /// False when the time came first.
    bool WaitUntil(std::chrono::steady_clock::time_point deadline);
    void Wait();

    float Progress() const;
    int64_t BytesReceived() const { return bytesReceived; }
    /// An empty one until it is done.
    const Answer& GetAnswer() const;

private:
    class Leg;

    /// Why the address must not be asked; none when it may.
    std::optional<std::string> Objection(const std::optional<WebAddress>& address) const;
    /// Throws what goes wrong.
    void FollowRedirects();
    void Finish();

    WebMessage message;
    NetworkRules rules;
    Answer answer; // the transfer's thread's own until it is done

    std::stop_source stop;
    std::atomic<AbortReason> abortReason = AbortReason::Unwanted;
    std::atomic<int64_t> bytesReceived = 0;
    std::atomic<int64_t> bytesExpected = 0;
    std::atomic<bool> isDone = false;
    std::mutex mutex;
    std::condition_variable finished;
};

} // namespace Engine
