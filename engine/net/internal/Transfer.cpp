/*
 * Carries out one HTTP exchange with libcurl, on the thread that calls `Run`. `Admit` has to come
 * first, as it stores the rules that the first address and each redirect are checked against. Each
 * hop is a `Leg` with curl handles of its own, whose callbacks write straight into the shared
 * `answer`. `Finish` then publishes that answer; until then readers get an empty one. `Abort`
 * merely requests a stop, which the loop in `Drive` notices and turns into an error.
 */
#include "engine/net/internal/Transfer.h"

#include "engine/text/Text.h"

#include <algorithm>
#include <curl/curl.h>
#include <fmt/format.h>
#include <stdexcept>

namespace Engine {

namespace {

constexpr int MostRedirects = 10;
constexpr size_t MostHeaders = 1000;
constexpr int LongestSleep = 1000; // milliseconds; data and an abort both wake the thread

bool IsRedirect(int32_t status)
{
    return status == 301 || status == 302 || status == 303 || status == 307 || status == 308;
}

/// Such a text would end its line of the request and begin another.
bool BreaksLine(std::string_view text)
{
    // The length is given because a plain literal would end at its zero byte, and that byte would
    // not be searched for.
    return text.find_first_of(std::string_view("\r\n\0", 3)) != std::string_view::npos;
}

} // namespace

/// One request and its answer; each redirect begins another.
class Transfer::Leg {
public:
    Leg(Transfer& transfer, const std::string& address, const WebAddress& peer)
        : transfer(transfer)
        , answer(transfer.answer)
    {
        if (!driver || !handle)
            throw std::runtime_error("No connection: the transfer can't be set up");
        // Drops the status, headers and body that the hop before left behind.
        answer = {};
        SetPeer(address, peer);
        SetMessage(transfer.message);
        Set(CURLOPT_HEADERFUNCTION, &Leg::Receive<&Leg::TakeHeader>);
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_WRITEFUNCTION, &Leg::Receive<&Leg::TakeBody>);
        Set(CURLOPT_WRITEDATA, this);
        // Comes last: when a step above throws, the destructor doesn't run, and nothing has to be
        // removed from the driver.
        curl_multi_add_handle(driver.get(), handle.get());
    }
    Leg(const Leg&) = delete;
    // The handle must leave the driver before either is cleaned up; the members go only after this
    // body.
    ~Leg() { curl_multi_remove_handle(driver.get(), handle.get()); }

    /// Gives the address that the answer redirects to, if it does. Throws when there is no whole answer.
    std::optional<std::string> Run()
    {
        const CURLcode result = Drive();
        // Asked first, because curl itself reports just a general write error when a callback gave
        // up.
        if (failure)
            std::rethrow_exception(failure);
        if (result != CURLE_OK)
            throw std::runtime_error(curl_easy_strerror(result));
        if (!hasWholeHead) // To the library that is an answer without a body.
            throw std::runtime_error("The answer is cut off in its head");
        if (!IsRedirect(answer.status))
            return std::nullopt;
        // curl has already made a relative target absolute. The text belongs to the handle, so it
        // is returned as a copy.
        const char* const next = Info<char*>(CURLINFO_REDIRECT_URL);
        if (!next)
            throw std::runtime_error("A redirect names no address");
        return next;
    }

private:
    template <class Value> void Set(CURLoption option, Value value)
    {
        if (const CURLcode result = curl_easy_setopt(handle.get(), option, value); result != CURLE_OK)
            throw std::runtime_error(curl_easy_strerror(result));
    }

    template <class Value> Value Info(CURLINFO what) const
    {
        Value value{};
        curl_easy_getinfo(handle.get(), what, &value);
        return value;
    }

    void SetPeer(const std::string& address, const WebAddress& peer)
    {
        Set(CURLOPT_URL, address.c_str());
        Set(CURLOPT_PATH_AS_IS, 1L);
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_SSL_VERIFYPEER, 1L);
        Set(CURLOPT_SSL_VERIFYHOST, 2L);
        if (const std::string& trusted = transfer.rules.trustedCertificates; !trusted.empty())
            Set(CURLOPT_CAINFO, trusted.c_str());
        if (peer.IsThisMachine())
            Set(CURLOPT_PROXY, ""); // A proxy would carry plain text off the machine.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L); // An abort doesn't wait for a slow name server.
    }

    void SetMessage(const WebMessage& message)
    {
        const bool hasBody = message.method != "GET" || !message.body.empty();
        if (hasBody) {
            // curl doesn't copy the body, so `message.body` must stay unchanged while the leg
            // lives. The explicit size lets zero bytes through. A method other than GET sends a
            // body even when it is empty, with length 0.
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(message.body.size()));
            Set(CURLOPT_POSTFIELDS, message.body.data());
        }
        // Changes only the word in the request line; how the body is sent was settled by the
        // options above.
        Set(CURLOPT_CUSTOMREQUEST, message.method.c_str());

        // To the library "Name;" is a header without a value, and "Name:" keeps it from adding one of its own.
        for (const auto& [name, value] : message.headers)
            AddLine(value.empty() ? name + ";" : fmt::format("{}: {}", name, value));
        for (const std::string name : {"Accept", "Expect", "Content-Type"}) {
            if (!FindHeader(message.headers, name))
                AddLine(name + ":");
        }
        Set(CURLOPT_HTTPHEADER, lines.get());
    }

    void AddLine(const std::string& line)
    {
        // Appending gives back the head of the list, which stays the same after the first line, so
        // it is stored only once. On failure the old list is still owned and gets freed.
        curl_slist* const longer = curl_slist_append(lines.get(), line.c_str());
        if (!longer)
            throw std::bad_alloc();
        if (!lines)
            lines.reset(longer);
    }

    CURLcode Drive()
    {
        const std::stop_token stop = transfer.stop.get_token();
        // Runs at once if the stop was requested before. Its destructor waits for a running call,
        // so the driver isn't used after its end.
        const std::stop_callback wake(stop, [this] { curl_multi_wakeup(driver.get()); });
        while (!stop.stop_requested()) {
            int count = 0;
            if (const CURLMcode result = curl_multi_perform(driver.get(), &count); result != CURLM_OK)
                throw std::runtime_error(curl_multi_strerror(result));
            // The driver has a single handle, so the first message is the end of this leg.
            if (const CURLMsg* const end = curl_multi_info_read(driver.get(), &count))
                return end->data.result;
            curl_multi_poll(driver.get(), nullptr, 0, LongestSleep, nullptr);
        }
        throw std::runtime_error(transfer.abortReason == AbortReason::TimedOut ? "Timed out" : "Aborted");
    }

    /// No exception may pass through the library.
    template <void (Leg::*Take)(std::string_view)> static size_t Receive(char* bytes, size_t, size_t count, void* self)
    {
        // curl passes an item size of 1, so `count` alone is the length in bytes.
        Leg& leg = *static_cast<Leg*>(self);
        try {
            (leg.*Take)({bytes, count});
            return count;
        } catch (...) {
            leg.failure = std::current_exception();
            return CURL_WRITEFUNC_ERROR;
        }
    }

    void TakeHeader(std::string_view line)
    {
        if (line.starts_with("HTTP/")) {
            // A 103 followed by a 200 gives two heads in one leg; the second status line starts
            // over, and the answer is whole only after its own blank line.
            answer.status = static_cast<int32_t>(Info<long>(CURLINFO_RESPONSE_CODE));
            answer.headers.clear(); // Those of an interim answer.
            hasWholeHead = false;
        } else if (line == "\r\n" || line == "\n") {
            hasWholeHead = true;
        } else if (const size_t colon = line.find(':'); colon != std::string_view::npos) {
            if (answer.headers.size() == MostHeaders)
                throw std::runtime_error("The answer has too many headers");
            answer.headers.emplace_back(line.substr(0, colon), Text::Trim(line.substr(colon + 1)));
        }
    }

    void TakeBody(std::string_view piece)
    {
        const WebMessage& message = transfer.message;
        const int64_t expected = Info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T);
        received += std::ssize(piece);
        // The expected length is -1 when the server doesn't tell it, and then the received bytes
        // decide. When told, it fails early: with a limit of 100 and a stated length of 500, the
        // first piece throws. The body of a redirect counts too.
        if (std::max(received, expected) > message.sizeLimit)
            throw std::runtime_error(fmt::format("The answer is longer than {} bytes", message.sizeLimit));
        if (IsRedirect(answer.status))
            return;

        // The page of an error status goes to `answer.body`, not to the receiver, which so gets
        // only content of a successful answer.
        if (message.receiver && answer.status < 300)
            message.receiver(piece);
        else if (std::ssize(answer.body) < WebMessage::LargestAnswer)
            answer.body += piece;
        else
            throw std::runtime_error("The answer is too long to be kept in memory");
        // Set after the return for redirects, so progress shows only the final answer.
        transfer.bytesExpected = expected;
        transfer.bytesReceived = received;
    }

    Transfer& transfer;
    Answer& answer;
    bool hasWholeHead = false;
    int64_t received = 0; // bytes
    std::exception_ptr failure;
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> lines{nullptr, &curl_slist_free_all};
    const std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> driver{curl_multi_init(), &curl_multi_cleanup};
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> handle{curl_easy_init(), &curl_easy_cleanup};
};

Transfer::Transfer(WebMessage message)
    : message(std::move(message))
{
}

// The rules are stored before `Objection` reads them. A refused transfer is already finished here,
// so `Run` must not follow.
bool Transfer::Admit(NetworkRules given)
{
    rules = std::move(given);
    std::optional<std::string> objection = Objection(WebAddress::Parse(message.address));
    const auto isBroken = [](const auto& header) { return BreaksLine(header.first) || BreaksLine(header.second); };
    if (BreaksLine(message.method) || std::ranges::any_of(message.headers, isBroken))
        objection = "Refused: a header holds a line break";
    if (objection)
        Refuse(*objection);
    return !objection;
}

std::optional<std::string> Transfer::Objection(const std::optional<WebAddress>& address) const
{
    // Has to stay the first check, as those below use the address without asking whether there is
    // one.
    if (!address || (address->scheme != "http" && address->scheme != "https"))
        return "Refused: only addresses of http and https are asked";
    if (address->scheme == "http" && !address->IsThisMachine())
        return "Refused: plain http to another machine, " + address->host;
    if (rules.reach == NetworkRules::Reach::Nobody)
        return "No connection: this run talks to nobody";
    if (rules.reach == NetworkRules::Reach::ThisMachine && !address->IsThisMachine())
        return "No connection: a service on this machine stands in for all others, also for " + address->host;
    return std::nullopt;
}

void Transfer::Refuse(std::string error)
{
    answer.error = std::move(error);
    Finish();
}

void Transfer::Run()
{
    try {
        // Runs once for the whole process, also when several threads arrive together. The result
        // is kept, so after a failure later exchanges fail as well.
        static const CURLcode setUp = curl_global_init(CURL_GLOBAL_DEFAULT);
        if (setUp != CURLE_OK)
            throw std::runtime_error(curl_easy_strerror(setUp));
        FollowRedirects();
        // Here the body stays, so the caller can read the server's explanation; an exception below
        // discards it.
        if (answer.status >= 400)
            answer.error = fmt::format("HTTP status {}", answer.status);
    } catch (const std::exception& error) {
        answer.error = error.what();
        answer.body = {}; // Half a body is of no use to anybody.
    }
    message.receiver = nullptr; // What it owns is gone when the transfer counts as done.
    Finish();
}

void Transfer::FollowRedirects()
{
    std::string address = message.address;
    // `Admit` has parsed this address before, so there is a value.
    WebAddress peer = WebAddress::Parse(address).value();
    // Up to 11 requests are made: the first and 10 redirects. If the eleventh answer redirects
    // again, the loop ends and the exchange fails.
    for (int redirects = 0; redirects <= MostRedirects; ++redirects) {
        const std::optional<std::string> next = Leg(*this, address, peer).Run();
        if (!next)
            return;

        const std::optional<WebAddress> nextPeer = WebAddress::Parse(*next);
        if (const std::optional<std::string> objection = Objection(nextPeer))
            throw std::runtime_error(*objection);
        // `Objection` lets plain http to this machine pass, so a step down from https needs a
        // check of its own.
        if (peer.scheme == "https" && nextPeer->scheme != "https")
            throw std::runtime_error("Refused: a redirect from https to http");
        // The login is meant for the first server only. It is erased from the message itself, so
        // it stays away even if a later hop leads back.
        if (*nextPeer != peer) {
            std::erase_if(message.headers,
                [](const auto& header) { return Text::AreEqualIgnoringCase(header.first, "Authorization"); });
        }
        address = *next;
        peer = *nextPeer;
    }
    throw std::runtime_error("Too many redirects");
}

void Transfer::Abort(AbortReason reason)
{
    // Stored before the stop is requested, so the woken thread reads the right reason.
    abortReason = reason;
    stop.request_stop();
}

void Transfer::Finish()
{
    // Without the lock, a waiter that has just seen `isDone` false but doesn't sleep yet would
    // miss the notification.
    const std::lock_guard lock(mutex);
    // Pairs with the acquire in `IsDone`: whoever reads true also sees the complete answer. So
    // nothing may write to `answer` after this.
    isDone.store(true, std::memory_order_release);
    finished.notify_all();
}

bool Transfer::WaitUntil(std::chrono::steady_clock::time_point deadline)
{
    std::unique_lock lock(mutex);
    return finished.wait_until(lock, deadline, [this] { return IsDone(); });
}

void Transfer::Wait()
{
    std::unique_lock lock(mutex);
    finished.wait(lock, [this] { return IsDone(); });
}

float Transfer::Progress() const
{
    if (IsDone())
        return 1.0f;
    const int64_t expected = bytesExpected;
    // 512 of 2048 bytes give 0.25. An unknown length is 0 or -1 here and gives 0.
    return expected > 0 ? static_cast<float>(static_cast<double>(bytesReceived) / static_cast<double>(expected)) : 0.0f;
}

const Transfer::Answer& Transfer::GetAnswer() const
{
    // Lets callers hold a reference without touching `answer` while the transfer's thread still
    // writes it.
    static const Answer nothingYet;
    return IsDone() ? answer : nothingYet;
}

} // namespace Engine
