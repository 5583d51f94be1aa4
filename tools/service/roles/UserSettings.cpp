/*
 * Keeps a versioned settings document for a user and lets the game get, create and patch it. The
 * three endpoints share one wrapper, which turns away games that are too old, loads the document,
 * passes it to the endpoint's function and stores what comes back. Those functions leave the
 * document as it was when they fail, so a refused call still answers with the stored settings if
 * there are some. A command sets the oldest version that is let in.
 */
#include "tools/service/Secrets.h"
#include "tools/service/Service.h"

#include <array>
#include <fmt/format.h>
#include <sstream>
#include <stdexcept>

// One document for each user, on the shelf "settings" by the user's id.

namespace DevelopmentService {

namespace {

constexpr int InvalidSettings = -7;
constexpr int NotLatestVersion = -8;
constexpr int NotAllowed = -18;
constexpr int Incompatible = -20;

// Counts the table's own name too: a path of 32 keys passes, one of 33 is refused.
constexpr size_t DeepestPath = 32;

/// Gets the user's document, or null, and may change it. What it leaves is kept.
using DocumentWork = void (*)(Call& call, Json& document);

/// What is missing or no number counts as 0.
std::array<int, 3> NumbersOfVersion(const std::string& version)
{
    // The zeros matter: for "2.1" the stream ends before the third number, which then stays 0.
    // Arrays compare number by number, so 2.0.10 is newer than 2.0.9, which a comparison of texts
    // would reverse.
    std::array<int, 3> numbers{};
    std::istringstream stream(version);
    char dot = 0;
    stream >> numbers[0] >> dot >> numbers[1] >> dot >> numbers[2];
    return numbers;
}

void WorkOnDocument(Storage& storage, Call& call, DocumentWork work)
{
    // Without a stored requirement, "0" becomes 0.0.0, which lets ordinary versions pass.
    const std::string required = storage.Find("requirements", "version").value_or("0");
    if (NumbersOfVersion(call.context.at("versionName")) < NumbersOfVersion(required)) {
        call.result["minCompatibleVersion"] = required;
        return call.Fail(Incompatible, "the game is older than " + required);
    }
    const std::string userId = call.context.at("userId");
    Json document = storage.Find("settings", userId).value_or(Json());
    work(call, document);
    // Still null after the work means that there is no document, so nothing is stored and the
    // answer has no "userSettings".
    if (document.is_null())
        return;
    storage.Put("settings", userId, document);
    call.result["userSettings"] = document;
}

void GetDocument(Call& call, Json& document)
{
    call.Note(document.is_null() ? "there is none" : "version " + ToText(document["version"]));
}

void CreateDocument(Call& call, Json& document)
{
    if (!document.is_null())
        return call.Fail(NotAllowed, "there is a document, which stays");
    const Json& sent = call.body.at("userSettings");
    // Checked before the document is filled, since whatever is in it after a failure would be
    // stored.
    if (!sent.at("privateSettings").is_object() || !sent.at("publicSettings").is_object())
        return call.Fail(InvalidSettings, "the settings are no tables");
    document = {{"_id", NewId()}, {"userId", call.context.at("userId")}, {"version", 0},
        {"privateSettings", sent.at("privateSettings")}, {"publicSettings", sent.at("publicSettings")}};
    call.Note("version 0");
}

/// Empty unless the path leads into one of the two tables.
Words KeysOfPath(const std::string& path)
{
    Words keys;
    std::istringstream stream(path);
    for (std::string key; std::getline(stream, key, '.');)
        keys.push_back(key);
    // A table's bare name is refused, so a patch can't replace a whole table, nor touch "_id",
    // "userId" or "version".
    const bool isInTable = keys.size() > 1 && (keys[0] == "privateSettings" || keys[0] == "publicSettings");
    return isInTable && keys.size() <= DeepestPath ? keys : Words();
}

/// The one that holds the last key. It is made if need be.
Json& TableOfPath(Json& document, const Words& keys)
{
    Json* table = &document;
    // Stops before the last key, which the caller sets or erases. For "publicSettings.a.b" it
    // returns the table "a".
    for (size_t i = 0; i + 1 < keys.size(); ++i) {
        table = &(*table)[keys[i]];
        // A missing key has just become null here. A plain value in the way is replaced as well:
        // if "a" is 5, setting "a.b" turns "a" into a table.
        if (!table->is_object())
            *table = Json::object();
    }
    return *table;
}

void PatchDocument(Call& call, Json& document)
{
    const int version = call.body.at("version");
    if (document.is_null())
        return call.Fail(NotAllowed, "there is no document");
    // Keeps one patch from overwriting another: if two start from version 3, the first makes it 4
    // and the second is refused.
    if (document["version"] != version)
        return call.Fail(NotLatestVersion, fmt::format("version {} is not {}", version, ToText(document["version"])));

    // Changes go to a copy, so that a bad path halfway through leaves the document whole.
    Json patched = document;
    Words changes;
    // "set" goes first, so a path named in both ends up removed. Both must be in the body, though
    // they may be empty.
    for (const std::string change : {"set", "unset"}) {
        for (const auto& [path, value] : call.body.at(change).items()) {
            const Words keys = KeysOfPath(path);
            if (keys.empty())
                return call.Fail(InvalidSettings, "no path in the settings: " + path);
            if (change == "set")
                TableOfPath(patched, keys)[keys.back()] = value;
            else
                TableOfPath(patched, keys).erase(keys.back());
            changes.push_back(fmt::format("{} {}", change, path));
        }
    }
    // Goes up even when the patch changes nothing.
    patched["version"] = version + 1;
    document = patched;
    call.Note(
        fmt::format("version {}: {}", version + 1, fmt::join(changes.empty() ? Words{"as it was"} : changes, ", ")));
}

void RequireVersion(Storage& storage, const std::string& version)
{
    if (version.empty() || version.find_first_not_of("0123456789.") != std::string::npos)
        throw std::invalid_argument(fmt::format("A version looks like 2.0.0, not \"{}\"", version));
    storage.Put("requirements", "version", version);
}

} // namespace

void AddUserSettings(Service& service)
{
    Storage& storage = service.storage;
    const auto serve = [&](const std::string& path, DocumentWork work) {
        // The function is captured by value because the handler outlives this helper's parameters.
        service.Endpoint(path, [&storage, work](Call& call) { WorkOnDocument(storage, call, work); });
    };
    serve("/game/v1/user-settings/get", GetDocument);
    serve("/game/v1/user-settings/create", CreateDocument);
    serve("/game/v2/user-settings/patch", PatchDocument);
    service.Command("require VERSION", "refuses older games their settings with -20; 0 lets all in again",
        [&storage](const Words& words) { RequireVersion(storage, words[0]); });
}

} // namespace DevelopmentService
