#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"
#include "services/cloud/ReturnCode.h"

#include <optional>
#include <string>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// The envelope: what every answer holds beside the fields of its endpoint's result.
struct CloudResponseObject {
    /// What the next request is signed with.
    struct NonceData {
        std::string Session;
        std::string Value;

        static void Describe(TypeDescription<NonceData>& type);
    };

    /// Unix seconds; 0 when the answer has none.
    int64_t ServerTime = 0;
    std::optional<JsonTable> MetaData;
    Ref<NonceData> Nonce;
    int32_t ReturnCode = -1;
    std::string ErrorInfo = "errorInfo was not available in response data";

    static void Describe(TypeDescription<CloudResponseObject>& type);
};

/// The outcome of a request. Failures are return codes here, never exceptions.
class ICloudResponse {
public:
    virtual ~ICloudResponse() = default;

    /// None when the body is no JSON object.
    virtual Ref<const CloudResponseObject> GetDataAsObject() const = 0;
    virtual const std::string& Body() const = 0;
    /// Ends when a worker has read it.
    virtual Fibers::Routine SetBody(std::string body) = 0;
    /// Compares with `ReturnCode`.
    virtual int32_t GetReturnCode() const = 0;
    bool WasSuccessful() const { return GetReturnCode() >= 0; }
    virtual std::string GetErrorInfo() const = 0;
};

template <class T> class ICloudResponseGeneric : public virtual ICloudResponse {
public:
    /// Never none after a success. A failure may bring one too.
    virtual Ref<T> GetResult() const = 0;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
