/*
 * Signs users in, logs them out of a device, deletes them and prints what is kept of them. A user
 * is found by external id and account type together, while its own "_id" stays the same when it
 * moves to another account. Signing in marks the calling device in the user's record, and the
 * other calls go by that mark: logging out turns it to false, moving an account needs it true, and
 * deleting only needs it to be there.
 */
#include "tools/service/Secrets.h"
#include "tools/service/Service.h"

#include <fmt/format.h>
#include <stdexcept>

// On the shelf "users" by their ids. A user's "devices" are all that it has signed in on: true until it logs out there.
// Its profile and its document lie under the same id on "profiles" and "settings".

namespace DevelopmentService {

namespace {

constexpr int NothingToMigrate = 1;
constexpr int UnknownUser = -4;
constexpr int InvalidAccessToken = -13;
constexpr int NotTheDevicesUser = -18;
constexpr int MigrationConflict = -21;

/// Null when there is none.
template <class Condition> Json FindUser(Storage& storage, const Condition& fits)
{
    for (const auto& [_, user] : storage.All("users")) {
        if (fits(user))
            return user;
    }
    return nullptr;
}

Json::json_pointer PlaceOfDevice(const Call& call)
{
    // Appended as one key, so a slash in a device's id doesn't split the path.
    return Json::json_pointer("/devices") / call.device.at("_id").get<std::string>();
}

/// Any access token will do: there is no provider to ask.
void CreateOrUpdateUser(Storage& storage, Call& call)
{
    const Json& facts = call.body.at("user");
    const std::string externalId = facts.at("externalId");
    const std::string accountType = facts.at("accountType");
    if (facts.value("accessToken", "").empty())
        return call.Fail(InvalidAccessToken, "no access token");

    // Whoever holds the requested account already, or null.
    Json user = FindUser(storage, [&](const Json& known) {
        return known.value("externalId", "") == externalId && known.value("accountType", "") == accountType;
    });
    if (facts.contains("migrateFromExternalId")) {
        const std::string formerId = facts["migrateFromExternalId"];
        // The former account must be signed in on this device now. A device that it has logged out
        // of holds false and doesn't count.
        const Json moving = FindUser(storage, [&](const Json& known) {
            return known.value("externalId", "") == formerId && known.value(PlaceOfDevice(call), false);
        });
        if (moving.is_null())
            return call.Fail(UnknownUser, formerId + " isn't signed in on this device");
        // Whole records are compared, and the "_id" in them makes them equal only for the same
        // user. This has to precede the conflict check, which would otherwise report the user as
        // in conflict with itself.
        if (moving == user) {
            call.returnCode = NothingToMigrate;
            return call.Note(externalId + " is of that type already");
        }
        if (!user.is_null())
            return call.Fail(MigrationConflict, externalId + " is another user");
        call.Note(fmt::format("{} becomes {} of {}", formerId, externalId, accountType));
        // Carries on with the old record, so "_id" and "authSecret" stay and the profile and
        // settings under that id are kept.
        user = moving;
    } else if (user.is_null()) {
        call.Note(fmt::format("{} of {} is new", externalId, accountType));
        user = {{"_id", NewId()}, {"authSecret", NewId() + NewId()}, {"pushEnabled", true}};
    } else {
        call.Note(fmt::format("{} of {} is back", externalId, accountType));
    }

    // New, returning and moving users all pass here. A display name that isn't sent is stored as
    // empty.
    user["externalId"] = externalId;
    user["accountType"] = accountType;
    user["displayName"] = facts.value("displayName", "");
    user[PlaceOfDevice(call)] = true;
    storage.Put("users", user["_id"], user);
    // Only after storing, so the record keeps its devices and the answer goes without them.
    user.erase("devices");
    call.result["user"] = user;
}

void LogUserOut(Storage& storage, Call& call)
{
    const std::string id = call.context.at("userId");
    Json user = storage.Find("users", id).value(); // The signature was checked with its secret.
    // Set to false rather than erased, so that the user can still be deleted from this device. A
    // device it never signed in on isn't added.
    if (user.contains(PlaceOfDevice(call)))
        user[PlaceOfDevice(call)] = false;
    storage.Put("users", id, user);
    call.Note(user.value("externalId", id));
}

void DeleteUser(Storage& storage, Call& call)
{
    const std::string id = call.body.at("userId");
    // An unknown user becomes an empty object, which has no devices and so gets the same refusal
    // as a wrong device.
    const Json user = storage.Find("users", id).value_or(Json::object());
    if (!user.contains(PlaceOfDevice(call)))
        return call.Fail(NotTheDevicesUser, "no such user has signed in on this device");
    // The three shelves share the id, and a profile or settings left behind would belong to
    // nobody.
    for (const char* shelf : {"users", "profiles", "settings"})
        storage.Remove(shelf, id);
    call.Note(user.value("externalId", id));
}

void PrintUsers(Storage& storage, const std::string& name)
{
    bool isKnown = false;
    // Doesn't stop at the first match, since one name may exist under several account types.
    for (const auto& [id, user] : storage.All("users")) {
        if (user.value("externalId", "") != name)
            continue;
        isKnown = true;
        const Json shown = {{"_id", id}, {"accountType", user.value("accountType", "")},
            {"profile", storage.Find("profiles", id).value_or(Json())},
            {"settings", storage.Find("settings", id).value_or(Json())}};
        // Letters beyond ASCII are printed as they are, and invalid UTF-8 is replaced, where dump
        // would throw by default.
        fmt::print("{}\n", shown.dump(2, ' ', false, Json::error_handler_t::replace));
    }
    if (!isKnown)
        throw std::invalid_argument(fmt::format("There is no user \"{}\"; ./play --login NAME makes one", name));
}

} // namespace

void AddUsers(Service& service)
{
    Storage& storage = service.storage;
    service.Endpoint("/users/v4/create-or-update", [&storage](Call& call) { CreateOrUpdateUser(storage, call); });
    service.Endpoint("/users/v1/logout-from-device", [&storage](Call& call) { LogUserOut(storage, call); });
    service.Endpoint("/users/v2/delete", [&storage](Call& call) { DeleteUser(storage, call); });
    service.Command("user NAME", "prints the profile and the settings of the user who signs in as NAME",
        [&storage](const Words& words) { PrintUsers(storage, words[0]); });
}

} // namespace DevelopmentService
