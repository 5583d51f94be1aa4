#include "services/accounts/DefaultProfileData.h"

#include "assets/loading/TypeQuery.h"
#include "engine/math/Random.h"
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ProfileSynchronization {

namespace {

std::optional<std::string> PickFrom(const std::vector<std::string>& texts)
{
    if (texts.empty())
        return std::nullopt;
    return texts[Engine::Random::Range(0, static_cast<int32_t>(texts.size()))];
}

} // namespace

std::optional<std::string> DefaultProfileData::GetDefaultProfileName() const
{
    return PickFrom(defaultProfileNames);
}

std::optional<Avatar> DefaultProfileData::GetDefaultProfileAvatar() const
{
    const std::optional<std::string> id = PickFrom(defaultProfileAvatarIds);
    return id ? std::optional(Avatar{.Id = *id, .Type = defaultProfileAvatarType}) : std::nullopt;
}

void DefaultProfileData::Describe(TypeDescription<DefaultProfileData>& type)
{
    type.Is<Engine::DataAsset, IDefaultProfileFactory>()
        .Stored<&DefaultProfileData::defaultProfileAvatarType>("defaultProfileAvatarType")
        .Stored<&DefaultProfileData::defaultProfileAvatarIds>("defaultProfileAvatarIds")
        .Stored<&DefaultProfileData::defaultProfileNames>("defaultProfileNames");
}

Ref<IDefaultProfileFactory> ProfileSynchronizationAssetModelResources::GetDefaultProfileFactory()
{
    const Engine::AnyRef asset = Engine::Resources::LoadAny("DefaultProfileData");
    return asset ? AssetModels::TypeQuery::FindImplementationOfTypeOnAsset<IDefaultProfileFactory>(asset) : nullptr;
}

} // namespace KorvaneModules::ProfileSynchronization
