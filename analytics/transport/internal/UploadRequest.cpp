/*
 * Sends one body by POST, waits for the end or the time limit, and keeps the error and the answer
 * for the caller. The getters mean something only after `Run` has ended.
 */
#include "analytics/transport/internal/UploadRequest.h"

#include "engine/math/Numbers.h"
#include "fibers/FiberHelper.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"

namespace KorvaneModules::Analytics {

namespace {

constexpr double TimeoutSeconds = 60.0;

} // namespace

UploadRequest::UploadRequest(std::string url, Engine::WebHeaders headers, std::string body)
    : message{.address = std::move(url),
          .method = "POST",
          .body = std::move(body),
          .headers = std::move(headers),
          .sizeLimit = Engine::WebMessage::LargestReceipt}
{
}

Fibers::Routine UploadRequest::Run()
{
    // The message is moved away, hence a single run. The request lives in the routine's frame and
    // goes when the routine is destroyed.
    Engine::WebRequest request(std::move(message));
    request.Send();
    co_yield FiberHelper::WaitUntil([&request] { return request.IsDone(); }, TimeoutSeconds);
    // A timeout leaves the error message empty, so callers have to ask for it separately.
    hasTimedOut = !request.IsDone();
    if (hasTimedOut)
        co_return;
    errorMessage = request.Error().value_or("");
    responseBody = request.Text();
}

std::optional<int32_t> UploadRequest::ResponseCode() const
try {
    const std::optional<JsonTable> response = hashtableFromJson(responseBody);
    // An answer of {"rc": -1000} gives -1000, the first code that `IsFailover` accepts; -999 is
    // not one.
    const std::optional<double> code = response ? (*response)["rc"].Number() : std::nullopt;
    return code ? std::optional(Engine::CutToInt(*code)) : std::nullopt;
} catch (const JSON::DataError&) {
    // Text that isn't JSON, such as an HTML page, counts as an answer without a code.
    return std::nullopt;
}

} // namespace KorvaneModules::Analytics
