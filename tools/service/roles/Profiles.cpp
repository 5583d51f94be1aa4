#include "tools/service/Secrets.h"
#include "tools/service/Service.h"

#include <ctime>
#include <fmt/chrono.h>

// On the shelf "profiles" by the id of their owner: the user of the request, or else its device.

namespace DevelopmentService {

namespace {

constexpr int InvalidUserInContext = -4;
constexpr int ProfileMissing = -19;

/// Gets the owner's profile, or null, and may change it. What it leaves is kept, and is the answer.
using ProfileWork = void (*)(Call& call, Json& profile);

void WorkOnProfile(Storage& storage, Call& call, ProfileWork work)
{
    const std::string deviceId = call.device.at("_id");
    const std::string userId = call.context.value("userId", "");
    // Only the device signs these requests, so it could name anybody.
    const Json user = storage.Find("users", userId).value_or(Json::object());
    if (!userId.empty() && !user.value(Json::json_pointer("/devices") / deviceId, false))
        return call.Fail(InvalidUserInContext, "that user isn't signed in on this device");

    const std::string owner = userId.empty() ? deviceId : userId;
    Json profile = storage.Find("profiles", owner).value_or(Json());
    work(call, profile);
    if (profile.is_null())
        return;
    profile["userId"] = userId;
    profile["deviceId"] = deviceId;
    profile["lastActiveAt"] = fmt::format("{:%FT%TZ}", fmt::gmtime(std::time(nullptr)));
    storage.Put("profiles", owner, profile);
    call.result["profile"] = profile;
}

void GetProfile(Call& call, Json& profile)
{
    call.Note(profile.is_null() ? "there is none" : profile.value("userName", ""));
}

void UpdateProfile(Call& call, Json& profile)
{
    if (profile.is_null())
        return call.Fail(ProfileMissing, "there is no profile");
    Words changed;
    for (const char* key : {"userName", "avatar", "publicData"}) {
        if (call.body.contains(key)) {
            profile[key] = call.body[key];
            changed.emplace_back(key);
        }
    }
    call.Note(fmt::format("{}: {}", profile.value("userName", ""), fmt::join(changed, ", ")));
}

void CreateProfile(Call& call, Json& profile)
{
    if (!profile.is_null()) // An answer got lost, or another device was faster.
        return call.Note("there is one, which stays");
    profile = {{"_id", NewId()}, {"country", call.device.at("countryCode")}};
    UpdateProfile(call, profile);
}

} // namespace

void AddProfiles(Service& service)
{
    Storage& storage = service.storage;
    service.Endpoint("/profile/v1/get", [&storage](Call& call) { WorkOnProfile(storage, call, GetProfile); });
    service.Endpoint("/profile/v1/create", [&storage](Call& call) { WorkOnProfile(storage, call, CreateProfile); });
    service.Endpoint("/profile/v1/update", [&storage](Call& call) { WorkOnProfile(storage, call, UpdateProfile); });
}

} // namespace DevelopmentService
