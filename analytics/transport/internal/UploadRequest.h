#pragma once

#include "engine/net/WebRequest.h"
#include "fibers/Routine.h"

namespace KorvaneModules::Analytics {

/// One POST to a collector. Ending the routine that runs it aborts it.
class UploadRequest {
public:
    // What the game says in place of a collector's code.
    static constexpr int32_t NoResponse = -10000;
    static constexpr int32_t InvalidResponse = -20000;

    /// The collector is at fault, not what was sent: another may take it.
    static bool IsFailover(int32_t code) { return code < -999; }

    UploadRequest(std::string url, Engine::WebHeaders headers, std::string body);

    /// Once. Gives up after a minute of real time.
    Fibers::Routine Run();

    /// Of a failed connection or an HTTP error; else empty.
    const std::string& GetErrorMessage() const { return errorMessage; }
    bool HasTimedOut() const { return hasTimedOut; }
    const std::string& ResponseBody() const { return responseBody; }
    /// The "rc" of the answer; none when there is no such number.
    std::optional<int32_t> ResponseCode() const;

private:
    Engine::WebMessage message;
    std::string responseBody;
    std::string errorMessage;
    bool hasTimedOut = false;
};

} // namespace KorvaneModules::Analytics
