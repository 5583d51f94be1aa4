#pragma once

#include "engine/core/Awaitable.h"

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class Transfer;

/// Names with their values, in order.
using WebHeaders = std::vector<std::pair<std::string, std::string>>;
using WebForm = std::vector<std::pair<std::string, std::string>>;

/// What a request sends, and what it accepts in return.
struct WebMessage {
    static constexpr int64_t LargestAnswer = int64_t(64) << 20; // bytes
    /// For an answer of which little more than the status counts.
    static constexpr int64_t LargestReceipt = int64_t(64) << 10;
    static constexpr int64_t LargestBundle = int64_t(1) << 30;

    std::string address;
    std::string method = "GET";
    /// Any bytes.
    std::string body;
    WebHeaders headers;
    /// A longer answer is a failed exchange.
    int64_t sizeLimit = LargestAnswer;
    /// Gets the body of a successful answer piece by piece, in place of `Text`. It runs on the transfer's thread, also
    /// shortly after the request was dropped, so it owns what it touches. What it throws fails the exchange.
    std::function<void(std::string_view piece)> receiver;

    static WebMessage PostOf(std::string address, const WebForm& form);
};

/// One exchange with a web server, on a thread of its own. It has no time-out; dropping it aborts it and never blocks,
/// so it may sit in a routine that is terminated. Any thread may own one.
///
///     const auto request = MakeRef<WebRequest>(WebMessage{.address = Network::Locate(host) + "/news"});
///     request->Send();
///     co_yield request;
///
/// Certificate and host are always verified. Only http and https are spoken, plain http only with this machine.
/// Redirects keep method and body, and never lead from https to http.
class WebRequest final : public Awaitable {
public:
    explicit WebRequest(WebMessage message);
    WebRequest(const WebRequest&) = delete;
    ~WebRequest() override;

    /// Throws the second time.
    void Send();
    /// For workers: sends, and returns when it is done. It fails when that many seconds of the machine's time are over,
    /// and when the application ends.
    void SendAndWait(double limitSeconds);

    const std::string& Address() const;
    bool IsDone() const override;
    /// 0 to 1; 0 until the end when the server doesn't tell the length.
    float Progress() const;
    int64_t BytesReceived() const;

    // Empty until it is done.
    /// None on success; set without a connection, for a refused address or certificate, a broken transfer and a status
    /// of 400 or more.
    const std::optional<std::string>& Error() const;
    /// 0 without an answer.
    int32_t Status() const;
    const std::string& Text() const;
    std::span<const uint8_t> Bytes() const;
    const WebHeaders& Headers() const;
    /// Ignoring case.
    std::optional<std::string> Header(std::string_view name) const;

    /// Where time runs by frames, before each frame: waits up to half a second of the machine's time, once for each
    /// exchange. So a healthy server never times out, and a mute one does by the game's clock.
    static void AwaitAnswers();
    /// Ends all exchanges and joins their threads; those that are sent later fail, until `Resume`.
    static void Shutdown();
    static void Resume();

private:
    const std::shared_ptr<Transfer> transfer;
    bool isSent = false;
    mutable std::atomic<int64_t> lastAskedFrame = -1;
};

/// The value of the first header of that name, ignoring case.
std::optional<std::string> FindHeader(const WebHeaders& headers, std::string_view name);

} // namespace Engine
