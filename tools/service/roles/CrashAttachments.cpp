/*
 * Takes signed crash attachments by POST and gives their content back by GET. Both meet on the
 * shelf "crash-attachments", whose key is what follows `AttachmentFilesPath` in the address, so
 * the key built on upload and the one cut from the path must keep the same form.
 */
#include "tools/service/Secrets.h"
#include "tools/service/Service.h"

#include <fmt/format.h>
#include <openssl/crypto.h>

namespace DevelopmentService {

namespace {

constexpr std::string_view AttachmentFilesPath = "/crash-files/";

bool IsSignedUpload(const Service& service, const Exchange& exchange, const std::string& signedText)
{
    const std::string wanted = ToHex(Hmac("SHA256", service.Setting("HMAC_SIGNATURE_SECRET"), signedText));
    const std::string given = exchange.Header("x-korvane-crash-signature");
    // CRYPTO_memcmp reads as many bytes as it is told, so the sizes are compared first. It takes
    // equally long wherever the two differ.
    return given.size() == wanted.size() && CRYPTO_memcmp(given.data(), wanted.data(), wanted.size()) == 0;
}

std::string NamesOfParts(const std::string& content)
{
    // The content is JSON within a JSON string. With `false`, unreadable text gives a discarded
    // value instead of an exception, so it is noted as "no parts" and the upload still counts.
    const Json parts = Json::parse(content, nullptr, false);
    if (!parts.is_object())
        return "no parts";
    Words names;
    for (const auto& part : parts.items())
        names.push_back(part.key());
    return fmt::format("{}", fmt::join(names, ", "));
}

void TakeAttachment(Service& service, Exchange& exchange)
try {
    const Json upload = Json::parse(exchange.body);
    const std::string game = upload.at("game");
    const std::string fileName = upload.at("fileName");
    const std::string content = upload.at("content");
    // Set before the signature is checked, so that a refused upload also carries its device.
    exchange.deviceId = upload.at("context").at("deviceUid");
    if (!IsSignedUpload(service, exchange, game + "_" + fileName)) {
        exchange.status = 403;
        exchange.notes.push_back("wrong signature");
        return;
    }
    // Game "g" and file "a.json" give the key "g/crash-attachments/production/a.json"; the same
    // name sent again replaces the upload.
    service.storage.Put("crash-attachments", game + "/crash-attachments/production/" + fileName, upload);
    exchange.notes.push_back(fmt::format("signed {} with {}", fileName, NamesOfParts(content)));
} catch (const Json::exception&) {
    exchange.status = 400;
    exchange.notes.push_back("no attachment");
}

void ServeAttachment(Storage& storage, Exchange& exchange)
{
    const std::string key = exchange.path.substr(AttachmentFilesPath.size());
    if (const std::optional<Json> upload = storage.Find("crash-attachments", key))
        exchange.answer = upload->at("content");
    else
        exchange.status = 404;
}

} // namespace

void AddCrashAttachments(Service& service)
{
    service.Route("POST", "/crash-attachments", [&service](Exchange& exchange) { TakeAttachment(service, exchange); });
    service.Route("GET", std::string(AttachmentFilesPath),
        [&service](Exchange& exchange) { ServeAttachment(service.storage, exchange); });
}

} // namespace DevelopmentService
