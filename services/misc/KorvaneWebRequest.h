#pragma once

#include "services/misc/IWebRequest.h"

#include <memory>

namespace KorvaneModules::KorvaneRequest {

/// A web request that runs from `Send` on.
class KorvaneWebRequest : public IWebRequest {
public:
    explicit KorvaneWebRequest(Engine::WebMessage message);

    std::string Error() const final;
    std::string Text() const final;
    const std::string& Url() const final { return url; }
    bool IsDone() const final { return !request || request->IsDone(); }
    std::vector<uint8_t> Bytes() const final;
    Engine::WebHeaders ResponseHeaders() const final;
    void Dispose() final { request.reset(); }
    void Send() final;
    Fibers::Routine WaitForCompletion() final;

private:
    const std::string url;
    std::unique_ptr<Engine::WebRequest> request; // none once it is disposed of
    bool isSent = false;
};

/// A web request that runs as soon as it is made.
class LegacyWebRequest final : public KorvaneWebRequest {
public:
    explicit LegacyWebRequest(Engine::WebMessage message);
};

class EngineWebRequestFactory final : public IWebRequestFactory {
    Ref<IWebRequest> Create(Engine::WebMessage message) override
    {
        return MakeRef<KorvaneWebRequest>(std::move(message));
    }
};

class LegacyWebRequestFactory final : public IWebRequestFactory {
    Ref<IWebRequest> Create(Engine::WebMessage message) override
    {
        return MakeRef<LegacyWebRequest>(std::move(message));
    }
};

} // namespace KorvaneModules::KorvaneRequest
