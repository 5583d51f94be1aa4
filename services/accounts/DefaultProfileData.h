#pragma once

#include "engine/resources/DataAsset.h"
#include "services/accounts/ProfileData.h"

#include <vector>

namespace KorvaneModules::ProfileSynchronization {

/// Picks for a player who hasn't chosen. None when there is nothing to pick from.
class IDefaultProfileFactory {
public:
    virtual ~IDefaultProfileFactory() = default;
    virtual std::optional<std::string> GetDefaultProfileName() const = 0;
    virtual std::optional<Avatar> GetDefaultProfileAvatar() const = 0;
};

class DefaultProfileData final : public Engine::DataAsset, public IDefaultProfileFactory {
public:
    std::string defaultProfileAvatarType = "game";
    std::vector<std::string> defaultProfileAvatarIds;
    std::vector<std::string> defaultProfileNames;

    std::optional<std::string> GetDefaultProfileName() const override;
    std::optional<Avatar> GetDefaultProfileAvatar() const override;

    static void Describe(TypeDescription<DefaultProfileData>& type);
};

class ProfileSynchronizationAssetModelResources {
public:
    /// None when the content has no "DefaultProfileData".
    static Ref<IDefaultProfileFactory> GetDefaultProfileFactory();
};

} // namespace KorvaneModules::ProfileSynchronization
