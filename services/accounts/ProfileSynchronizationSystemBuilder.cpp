/*
 * Puts the profile system together and offers two of its parts: the public data provider and the
 * profile access. Build gives one local cache, one cloud cache and one set of commands to both the
 * synchroniser and the profile access, so that the two work on the same state. It also registers
 * the synchroniser with the cloud synchroniser handed to the constructor.
 */
#include "services/accounts/ProfileSynchronizationSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/accounts/internal/ProfileAccess.h"

namespace KorvaneModules::ProfileSynchronization {

using CloudSynchronization::ICloudSynchronizer;
using KorvaneCloud::Api::IRequestFactory;
using ::KorvaneModules::Analytics::Interfaces::IAnalytics;

void ProfileSynchronizationSystem::Describe(TypeDescription<ProfileSynchronizationSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&ProfileSynchronizationSystem::PublicDataProvider>("PublicDataProvider")
        .Gives<&ProfileSynchronizationSystem::ProfileAccess>("ProfileAccess");
}

ProfileSynchronizationSystemBuilder::ProfileSynchronizationSystemBuilder(
    Ref<ICloudSynchronizer> cloudSynchronizer, Ref<IRequestFactory> requestFactory, Ref<IAnalytics> analytics)
    : cloudSynchronizer(std::move(cloudSynchronizer))
    , requestFactory(std::move(requestFactory))
    , analytics(std::move(analytics))
{
}

Ref<Foundation::ISystem> ProfileSynchronizationSystemBuilder::Build()
{
    // The cloud side of the commands, the synchroniser and the finished system share this
    // instance, so a creator registered through the system reaches the other two.
    const auto publicData = MakeRef<PublicDataProvider>();
    // The local profile is kept as JSON in a signed preferences string. With either of the two
    // names changed, profiles already stored on devices would no longer be found.
    const auto localCache = MakeRef<LocalProfileCache>(MakeRef<KorvanePrefs::LocalStorageJSONObject<ProfileData>>(
        MakeRef<KorvanePrefs::PlayerPrefsSignedString>("ProfileSynchronization", "localProfileStorage")));
    const auto cloudCache = MakeRef<CloudProfileCache>();
    const auto commands = MakeRef<ProfileCommands>(ProfileCloud(requestFactory, publicData), localCache, cloudCache,
        analytics, ProfileSynchronizationAssetModelResources::GetDefaultProfileFactory());
    const auto synchronizer = MakeRef<ProfileSynchronizer>(publicData, commands, localCache, cloudCache);
    // Each call of Build registers a synchroniser of its own, so a builder is meant to be run
    // once.
    cloudSynchronizer->RegisterCloudSynchronizable(synchronizer, 0);

    const auto system = MakeRef<ProfileSynchronizationSystem>();
    system->PublicDataProvider = publicData;
    system->ProfileAccess = MakeRef<ProfileAccess>(synchronizer, commands, localCache, cloudCache);
    return system;
}

void ProfileSynchronizationSystemBuilder::Describe(TypeDescription<ProfileSynchronizationSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<ICloudSynchronizer, IRequestFactory, IAnalytics>(
        "cloudSynchronizer", "requestFactory", "analytics");
}

} // namespace KorvaneModules::ProfileSynchronization
