/*
 * Registers a device: checks that the body and the context name the same one, stores it with its
 * push setting, and answers with the whole document and, in a header, its install id.
 */
#include "tools/service/Service.h"

#include <fmt/format.h>

namespace DevelopmentService {

namespace {

void Register(Storage& storage, Call& call)
{
    const Json& facts = call.body.at("device");
    if (facts.at("uid") != call.exchange.deviceId)
        return call.Fail(-3, "the device isn't that of the context");

    call.Note(fmt::format("{}, {}, version {}", facts.value("type", "no type"),
        facts.value("systemLanguage", "no language"), call.context.value("versionName", "")));
    // Starts from the document the call came with, so its other fields, `installId` among them,
    // survive the `Put`, which replaces everything.
    Json device = call.device;
    device["pushEnabled"] = facts.value("pushEnabled", true);
    storage.Put("devices", call.exchange.deviceId, device);

    call.exchange.answerHeaders["x-korvane-install-id"] = device["installId"];
    call.result["device"] = device;
}

} // namespace

void AddDevices(Service& service)
{
    service.Endpoint("/devices/v1/create-or-update", [&service](Call& call) { Register(service.storage, call); });
}

} // namespace DevelopmentService
