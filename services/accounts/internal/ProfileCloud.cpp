/*
 * Turns calls for the profile into web requests and their answers into the game's own profile
 * type. Each of the three public methods creates its request and leaves the rest to RunRequest,
 * which executes it and fills the caller's box. Fields missing from an answer become empty values,
 * and an answer without a profile id becomes the null profile.
 */
#include "services/accounts/internal/ProfileCloud.h"

#include "services/cloud/records/CommonRecords.h"
#include "services/cloud/records/ProfileRecords.h"

namespace KorvaneModules::ProfileSynchronization {

using namespace KorvaneCloud::Api;
using Fibers::Routine;
using KorvaneRequest::RequestPriority;

namespace {

// Missing fields become empty. The raw features are kept as sent, even when they can't be read as
// AvatarFeatures; in that case just defaultFeatures stays unset.
Avatar AvatarFrom(const AvatarDTO& sent)
{
    Avatar avatar{sent.Value.value_or(""), sent.Type.value_or(""), sent.Features.value_or(JsonTable())};
    try {
        // None when they say that they are of a class that the game doesn't know.
        const Ref<AvatarFeatures> features = sent.Features ? avatar.GetAvatarFeatures<AvatarFeatures>() : nullptr;
        if (features)
            avatar.defaultFeatures = *features;
    } catch (const JSON::DataError&) {
        avatar.defaultFeatures.reset(); // Features are free in form: a frame that is no text is no frame.
    }
    return avatar;
}

Ref<IProfile> ProfileFrom(const ProfileResult& answer)
{
    // Covers a missing profile, a missing id and an empty one. The id is dereferenced below
    // without another check.
    if (!answer.Profile || answer.Profile->Id.value_or("").empty())
        return Profile::Null();
    const ProfileDTO& sent = *answer.Profile;
    return MakeRef<Profile>(MakeRef<ProfileData>(ProfileData{
        .Id = *sent.Id,
        .Name = sent.UserName.value_or(""),
        .Avatar = sent.Avatar ? AvatarFrom(*sent.Avatar) : Avatar::Null(),
        .Country = sent.Country.value_or(""),
        .UserId = sent.UserId.value_or(""),
        .DeviceId = sent.DeviceId.value_or(""),
        .PublicData = sent.PublicData.value_or(JsonTable()),
        .LastActiveAt = sent.LastActiveAt.value_or(""),
    }));
}

Routine RunRequest(Ref<CloudRequestFor<ProfileResult>> request, Ref<ProfileRequestBox> result)
{
    // Clears what an earlier request may have left, so that an old profile can't stand beside a
    // new error.
    result->value = {};
    co_yield request->Execute();
    const auto response = request->GetResponse();
    result->value.ReturnCode = response->GetReturnCode();
    // Success doesn't promise a profile: an answer without an id gives the null profile and no
    // error info. Callers have to look at the profile as well as the return code.
    if (response->WasSuccessful())
        result->value.Profile = ProfileFrom(*response->GetResult());
    else
        result->value.ErrorInfo = response->GetErrorInfo();
}

} // namespace

ProfileCloud::ProfileCloud(Ref<IRequestFactory> requestFactory, Ref<IPublicDataProvider> publicData)
    : requestFactory(std::move(requestFactory))
    , publicData(std::move(publicData))
{
}

Routine ProfileCloud::GetProfile(const Ref<ProfileRequestBox>& result) const
{
    return RunRequest(
        requestFactory->CreateGetProfileRequest(MakeRef<NullParameters>(), RequestPriority::Default), result);
}

// Not a coroutine itself: the parameters are built during the call, and the returned routine holds
// the finished request. So the name and avatar needn't outlive the call, and the public data is
// that of the call, not of the moment when the routine runs.
Routine ProfileCloud::CreateProfile(const std::optional<std::string>& profileName,
    const std::optional<Avatar>& profileAvatar, const Ref<ProfileRequestBox>& result) const
{
    const auto parameters = MakeParameters(profileName, profileAvatar);
    return RunRequest(requestFactory->CreateCreateProfileRequest(parameters, RequestPriority::Default), result);
}

Routine ProfileCloud::UpdateProfile(const std::optional<std::string>& profileName,
    const std::optional<Avatar>& profileAvatar, const Ref<ProfileRequestBox>& result) const
{
    const auto parameters = MakeParameters(profileName, profileAvatar);
    return RunRequest(requestFactory->CreateUpdateProfileRequest(parameters, RequestPriority::Default), result);
}

Ref<CreateOrUpdateProfileParameters> ProfileCloud::MakeParameters(
    const std::optional<std::string>& profileName, const std::optional<Avatar>& profileAvatar) const
{
    auto parameters = MakeRef<CreateOrUpdateProfileParameters>();
    parameters->UserName = profileName;
    // Without an avatar the field is left unset, just as a missing name is passed on as missing
    // and not as an empty text.
    if (profileAvatar) {
        parameters->Avatar = MakeRef<AvatarDTO>();
        parameters->Avatar->Type = profileAvatar->Type;
        parameters->Avatar->Value = profileAvatar->Id;
        parameters->Avatar->Features = profileAvatar->Features;
    }
    // Must come before the read below, which would otherwise send the data of the previous
    // request, or an empty table on the first.
    publicData->RecreateData();
    parameters->PublicData = publicData->GetCachedData();
    return parameters;
}

} // namespace KorvaneModules::ProfileSynchronization
