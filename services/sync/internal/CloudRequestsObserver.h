#pragma once

#include "analytics/events/IAnalytics.h"
#include "services/cloud/ICloudRequestRunner.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::DeviceSynchronization {

/// Tells analytics how the first registration of an installation goes. That is another host, so it never hears what
/// the signing key is made of.
class CloudRequestsObserver {
public:
    CloudRequestsObserver(KorvaneCloud::RequestManagement::ICloudRequestRunner& runner,
        Ref<InstallIdentification::IInstallId> installId,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

private:
    void OnRequestStarted(const KorvaneCloud::RequestManagement::RequestInfo& request);
    void OnHeadersReceived(const KorvaneCloud::RequestManagement::ResponseInfo& response) const;
    bool IsFirstRegistration(const std::string& url) const;

    const Ref<InstallIdentification::IInstallId> installId;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    bool hadInstallId = false; // when the last request started; its answer sets the id before we hear of it
    Subscription requestStarted;
    Subscription headersReceived;
};

} // namespace KorvaneModules::DeviceSynchronization
