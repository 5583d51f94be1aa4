#pragma once

#include "foundation/random/IRandom.h"
#include "runtime/constants/BuildProperties.h"
#include "services/cloud/IInstallId.h"
#include "services/cloud/IServerInformation.h"
#include "services/cloud/internal/CloudRequestConfiguration.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

/// The fields that every request has beside those of its parameters.
class RequestBodyPartFactory {
public:
    RequestBodyPartFactory(CloudRequestConfiguration configuration, Ref<IServerInformation> serverInformation,
        Ref<Random::IRandom> random, Ref<BuildSupport::IBuildProperties> buildProperties,
        Ref<InstallIdentification::IInstallId> installId);

    /// The service's last nonce, and a new one of ours.
    JsonTable GetNonceBodyPart() const;
    /// What goes under "context": the game, the device and the installation.
    JsonTable GetContextBodyPart() const;

private:
    CloudRequestConfiguration configuration;
    Ref<IServerInformation> serverInformation;
    Ref<Random::IRandom> random;
    Ref<BuildSupport::IBuildProperties> buildProperties;
    Ref<InstallIdentification::IInstallId> installId;
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
