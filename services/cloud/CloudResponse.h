#pragma once

#include "services/cloud/ICloudResponse.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// All of a response that doesn't depend on the class of its result.
class CloudResponseBase : public virtual ICloudResponse {
public:
    Ref<const CloudResponseObject> GetDataAsObject() const final { return content.envelope; }
    const std::string& Body() const final { return *text; }
    Fibers::Routine SetBody(std::string body) final;
    int32_t GetReturnCode() const final;
    std::string GetErrorInfo() const final;

protected:
    explicit CloudResponseBase(Engine::TypeId resultType);
    const Engine::AnyRef& UntypedResult() const { return content.result; }

private:
    struct Content {
        Ref<CloudResponseObject> envelope;
        Engine::AnyRef result;
        /// Why a field can't be read; empty when all can.
        std::string fault;
    };

    static Content Parse(const std::string& text, Engine::TypeId resultType);

    const Engine::TypeId resultType;
    Ref<const std::string> text = MakeRef<std::string>(); // shared with the worker, which may outlive the response
    Content content;
};

template <class T> class CloudResponse final : public CloudResponseBase, public ICloudResponseGeneric<T> {
public:
    CloudResponse()
        : CloudResponseBase(typeid(T))
    {
    }

    Ref<T> GetResult() const override { return UntypedResult().template As<T>(); }
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
