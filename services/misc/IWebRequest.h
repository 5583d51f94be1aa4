#pragma once

#include "engine/net/WebRequest.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::KorvaneRequest {

/// A plain GET or POST. The answer is there from when it is done until it is disposed of.
class IWebRequest {
public:
    virtual ~IWebRequest() = default;

    /// Empty on success.
    virtual std::string Error() const = 0;
    virtual std::string Text() const = 0;
    virtual const std::string& Url() const = 0;
    virtual bool IsDone() const = 0;
    virtual std::vector<uint8_t> Bytes() const = 0;
    virtual Engine::WebHeaders ResponseHeaders() const = 0;
    /// Aborts one that isn't done.
    virtual void Dispose() = 0;
    /// Does nothing when it has been sent before.
    virtual void Send() = 0;
    /// Sends the request first, if nobody has. Whoever waits holds the request.
    virtual Fibers::Routine WaitForCompletion() = 0;
};

/// With an address alone a GET, else a POST.
class IWebRequestFactory {
public:
    virtual ~IWebRequestFactory() = default;

    Ref<IWebRequest> CreateRequest(std::string url);
    Ref<IWebRequest> CreateRequest(std::string url, const Engine::WebForm& form);
    Ref<IWebRequest> CreateRequest(std::string url, std::string postData, Engine::WebHeaders headers = {});

protected:
    virtual Ref<IWebRequest> Create(Engine::WebMessage message) = 0;
};

} // namespace KorvaneModules::KorvaneRequest
