#include "tools/service/Service.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace DevelopmentService {

namespace {

constexpr int AlreadyLatestVersion = 1;

int PublishedVersion(Storage& storage)
{
    const std::optional<Json> document = storage.Find("configuration", "published");
    return document ? document->at("Version").get<int>() : 0;
}

/// Any other version than ours is an old one: the device may have it from the game itself, or from another service.
void Get(Storage& storage, Call& call)
{
    const int version = call.body.at("version");
    const std::optional<Json> document = storage.Find("configuration", "published");
    if (!document || document->at("Version") == version) {
        call.returnCode = AlreadyLatestVersion;
        call.Note(fmt::format("has version {}", version));
    } else {
        call.result["configuration"] = *document;
        call.Note(fmt::format("has version {}, gets {}", version, ToText(document->at("Version"))));
    }
    storage.Put("configuration", "highest asked",
        std::max(version, storage.Find("configuration", "highest asked").value_or(0).get<int>()));
}

/// The file holds the document itself, or is a text of the game's content that does.
Json ReadDocument(const std::string& file)
{
    const Json document = Service::ReadJson(file);
    if (!document.is_object())
        throw std::invalid_argument("A configuration is a JSON object; this is none: " + file);
    return document.contains("kind") ? document.value("content", document) : document;
}

void Publish(Storage& storage, const std::string& file)
{
    Json document = ReadDocument(file);
    // Above every version that a device may hold, also one that hasn't asked yet.
    const int shipped = ReadDocument(QUARLOW_SHIPPED_CONFIGURATION).value("Version", 0);
    const int highestAsked = storage.Find("configuration", "highest asked").value_or(0);
    const int version = std::max({shipped, highestAsked, PublishedVersion(storage)}) + 1;
    document["Version"] = version;
    storage.Put("configuration", "published", document);
    fmt::print("Published as version {}\n", version);
}

} // namespace

void AddConfiguration(Service& service)
{
    service.Endpoint("/game/v4/configuration/get", [&service](Call& call) { Get(service.storage, call); });
    service.Command("publish configuration FILE", "publishes the document as the next version of the game's tuning",
        [&service](const Words& words) { Publish(service.storage, words[0]); });
}

} // namespace DevelopmentService
