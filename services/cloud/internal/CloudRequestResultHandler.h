/*
 * Declares the handler that each filled answer of an attempt is passed to, and the events that it
 * raises on the way.
 */
#pragma once

#include "runtime/tools/KorvaneDateTime.h"
#include "services/cloud/ICloudResponse.h"
#include "services/cloud/IServerInformation.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

class PersistedStateHandler;

/// Takes from each answer what concerns all requests, and logs failures.
class ICloudRequestResultHandler {
public:
    virtual ~ICloudRequestResultHandler() = default;

    virtual void HandleResponse(const ICloudResponse& response, const std::string& endpoint) = 0;
};

// One object has two faces: the runner hands it answers through the first, and listeners subscribe
// through the second. Both sides must get the same instance, or the events reach nobody.
class CloudRequestResultHandler final : public ICloudRequestResultHandler, public ICloudResponseEvents {
public:
    CloudRequestResultHandler(Ref<PersistedStateHandler> state, Ref<RuntimeTools::IKorvaneDateTime> dateTime);

    void HandleResponse(const ICloudResponse& response, const std::string& endpoint) override;

    Event<const JsonTable&, const std::string&>& MetaDataReceived() override { return metaDataReceived; }
    Event<int64_t>& ServerTimeUpdated() override { return serverTimeUpdated; }

private:
    void HandleNonceData(const CloudResponseObject& data);
    void HandleServerTime(const CloudResponseObject& data);

    const Ref<PersistedStateHandler> state;
    const Ref<RuntimeTools::IKorvaneDateTime> dateTime;
    // The table belongs to the answer and is passed by reference, so a listener that wants to keep
    // it must copy it.
    Event<const JsonTable&, const std::string&> metaDataReceived;
    // Not raised for an answer whose time is zero.
    Event<int64_t> serverTimeUpdated;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
