/*
 * Runs web transfers on threads of their own and gives their owners access to progress and answer.
 * A `WebRequest` creates a `Transfer`, has it admitted under the rules in force at `Send`, and
 * hands it to `Transfers`, the process-wide list of threads. Request and thread share ownership of
 * the transfer, while the list refers to it weakly. `AwaitAnswers` grants newly started transfers
 * a limited time to finish. `Shutdown` aborts and joins what is running, and later sends are
 * refused until `Resume`.
 */
#include "engine/net/WebRequest.h"

#include "engine/core/Clock.h"
#include "engine/core/FatalSignals.h"
#include "engine/core/Mutex.h"
#include "engine/net/FramePatience.h"
#include "engine/net/WebAddress.h"
#include "engine/net/internal/Transfer.h"
#include "engine/text/Text.h"

#include <chrono>
#include <list>
#include <stdexcept>
#include <thread>

namespace Engine {

namespace {

using MachineClock = std::chrono::steady_clock;

/// Every transfer whose thread hasn't been joined.
class Transfers {
public:
    static Transfers& All()
    {
        static auto* const all = new Transfers; // `Shutdown` joins the threads; a process that skips it just ends.
        return *all;
    }

    void Start(const std::shared_ptr<Transfer>& transfer)
    {
        const Lock lock(mutex);
        // Erasing an entry joins its thread, which is brief because the flag is the last thing the
        // thread sets.
        running.remove_if([](const Running& one) { return one.hasEnded.load(); });
        // Checked under the same lock that adds the entry, so no thread can slip in behind a
        // `Shutdown`.
        if (isShutDown)
            return transfer->Refuse("The application is ending");
        // The thread keeps a reference to `hasEnded`. A list leaves its elements where they are
        // when others come and go, and also when `Shutdown` swaps it out.
        Running& one = running.emplace_back();
        one.transfer = transfer;
        one.thread = std::jthread([owned = transfer, &hasEnded = one.hasEnded]() mutable {
            FatalSignals::PrepareThread();
            std::exchange(owned, nullptr)->Run(); // An answer that nobody wants is freed on this thread.
            // Comes after the thread has let go of the transfer, so freeing a large answer doesn't
            // hold up whoever joins.
            hasEnded = true;
        });
    }

    /// Each one only the first time.
    std::vector<std::shared_ptr<Transfer>> TakeUnawaited()
    {
        const Lock lock(mutex);
        std::vector<std::shared_ptr<Transfer>> unawaited;
        for (Running& one : running) {
            std::shared_ptr<Transfer> transfer = one.transfer.lock();
            // The mark lets a slow transfer hold up a single `AwaitAnswers`, not every later one.
            if (transfer && !std::exchange(one.wasAwaited, true))
                unawaited.push_back(std::move(transfer));
        }
        return unawaited;
    }

    void Shutdown()
    {
        // Declared outside the locked block: its destructor joins the threads after the mutex is
        // free. All are told to abort before the first join, so they wind down side by side.
        std::list<Running> ending;
        {
            const Lock lock(mutex);
            isShutDown = true;
            ending.swap(running);
        }
        for (const Running& one : ending) {
            if (const std::shared_ptr<Transfer> transfer = one.transfer.lock())
                transfer->Abort();
        }
    }

    void Resume()
    {
        const Lock lock(mutex);
        isShutDown = false;
    }

private:
    struct Running {
        // Weak, so the list doesn't keep an answer in memory once request and thread have dropped
        // it.
        std::weak_ptr<Transfer> transfer;
        bool wasAwaited = false;
        std::atomic<bool> hasEnded = false;
        std::jthread thread; // Last member: it is joined first.
    };

    Mutex mutex;
    std::list<Running> running QUARLOW_GUARDED_BY(mutex);
    bool isShutDown QUARLOW_GUARDED_BY(mutex) = false;
};

} // namespace

WebMessage WebMessage::PostOf(std::string address, const WebForm& form)
{
    std::vector<std::string> fields;
    // Names and values are escaped before joining, so their own separators can't split a field: `a
    // b` with `1&2` becomes `a%20b=1%262`.
    for (const auto& [name, value] : form)
        fields.push_back(WebAddress::Escape(name) + "=" + WebAddress::Escape(value));
    return {.address = std::move(address),
        .method = "POST",
        .body = Engine::Text::Join(fields, "&"),
        .headers = {{"Content-Type", "application/x-www-form-urlencoded"}}};
}

WebRequest::WebRequest(WebMessage message)
    : transfer(std::make_shared<Transfer>(std::move(message)))
{
}

WebRequest::~WebRequest()
{
    // The thread has its own share of the transfer, so it may outlast this object.
    transfer->Abort();
}

void WebRequest::Send()
{
    if (std::exchange(isSent, true))
        throw std::logic_error("A web request is sent only once");
    // A transfer that isn't admitted gets no thread. The rules are a copy, so later changes don't
    // affect this check.
    if (transfer->Admit(NetworkRules::Current()))
        Transfers::All().Start(transfer);
}

void WebRequest::SendAndWait(double limitSeconds)
{
    Send();
    // Going through a duration of `double` keeps fractions: 0.25 becomes 250 ms.
    const auto limit = std::chrono::duration_cast<MachineClock::duration>(std::chrono::duration<double>(limitSeconds));
    if (transfer->WaitUntil(MachineClock::now() + limit))
        return;
    transfer->Abort(Transfer::AbortReason::TimedOut);
    // An abort only asks the transfer to stop; after this wait the answer can be read.
    transfer->Wait();
}

const std::string& WebRequest::Address() const
{
    return transfer->Address();
}

bool WebRequest::IsDone() const
{
    if (transfer->IsDone())
        return true;
    // Whoever asks again within a frame may be doing nothing else, and must not starve the transfer.
    if (const int64_t frame = Clock::FrameNumber(); lastAskedFrame.exchange(frame) == frame)
        std::this_thread::yield();
    return false;
}

float WebRequest::Progress() const
{
    return transfer->Progress();
}

int64_t WebRequest::BytesReceived() const
{
    return transfer->BytesReceived();
}

const std::optional<std::string>& WebRequest::Error() const
{
    return transfer->GetAnswer().error;
}

int32_t WebRequest::Status() const
{
    return transfer->GetAnswer().status;
}

const std::string& WebRequest::Text() const
{
    return transfer->GetAnswer().body;
}

std::span<const uint8_t> WebRequest::Bytes() const
{
    const std::string& body = Text();
    // Points into the answer's body without copying it, so the span must not be used after the
    // request is gone.
    return {reinterpret_cast<const uint8_t*>(body.data()), body.size()};
}

const WebHeaders& WebRequest::Headers() const
{
    return transfer->GetAnswer().headers;
}

std::optional<std::string> WebRequest::Header(std::string_view name) const
{
    return FindHeader(Headers(), name);
}

void WebRequest::AwaitAnswers()
{
    // One deadline serves all: of 500 ms, a first transfer that takes 400 leaves 100 for the rest
    // together.
    const MachineClock::time_point deadline = MachineClock::now() + FramePatience::Get();
    for (const std::shared_ptr<Transfer>& transfer : Transfers::All().TakeUnawaited())
        transfer->WaitUntil(deadline);
}

void WebRequest::Shutdown()
{
    Transfers::All().Shutdown();
}

void WebRequest::Resume()
{
    Transfers::All().Resume();
}

std::optional<std::string> FindHeader(const WebHeaders& headers, std::string_view name)
{
    for (const auto& [given, value] : headers) {
        // Case doesn't matter, so `content-type` finds `Content-Type`. Of repeated headers the
        // first one wins.
        if (Text::AreEqualIgnoringCase(given, name))
            return value;
    }
    return std::nullopt;
}

} // namespace Engine
