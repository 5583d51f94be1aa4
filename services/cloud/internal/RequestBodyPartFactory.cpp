/*
 * Builds two parts of a request body, one with the nonce and one that describes the game and
 * device. The nonce and the install id are read at each call, so whatever an earlier answer
 * brought is in the next part.
 */
#include "services/cloud/internal/RequestBodyPartFactory.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

RequestBodyPartFactory::RequestBodyPartFactory(CloudRequestConfiguration configuration,
    Ref<IServerInformation> serverInformation, Ref<Random::IRandom> random,
    Ref<BuildSupport::IBuildProperties> buildProperties, Ref<InstallIdentification::IInstallId> installId)
    : configuration(std::move(configuration))
    , serverInformation(std::move(serverInformation))
    , random(std::move(random))
    , buildProperties(std::move(buildProperties))
    , installId(std::move(installId))
{
}

JsonTable RequestBodyPartFactory::GetNonceBodyPart() const
{
    JsonTable part;
    // Before the first nonce the session is left out, while nonceValue is sent in any case.
    if (const std::optional<std::string> session = serverInformation->GetNonceSession())
        part.Set("nonceSession", *session);
    part.Set("nonceValue", serverInformation->GetNonceValue());
    // Drawn anew at each call, for a retry as well.
    part.Set("cnonce", random->Range(0, INT32_MAX));
    return part;
}

JsonTable RequestBodyPartFactory::GetContextBodyPart() const
{
    // The version code is 0 when its text is not a number.
    JsonTable part = {
        {"packageName", configuration.PackageName()},
        {"versionCode", configuration.VersionCode()},
        {"versionName", configuration.VersionName()},
        {"deviceUid", configuration.DeviceUid()},
        {"buildId", buildProperties->GetBuildId()},
    };
    // Left out while there is none, as in a first registration.
    if (const std::optional<std::string> id = installId->Get())
        part.Set("installId", *id);
    return part;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
