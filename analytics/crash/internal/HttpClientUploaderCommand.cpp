/*
 * Posts one crash attachment as JSON to the service and remembers whether it was accepted. The
 * factory joins the settings, the file and a fresh description of the device and install into a
 * command. Run then signs, sends and waits, and Success has its answer only when Run has ended;
 * until then it is false.
 */
#include "analytics/crash/internal/HttpClientUploaderCommand.h"

#include "engine/net/Network.h"
#include "engine/net/WebRequest.h"
#include "engine/text/Hashes.h"
#include "engine/text/NumberText.h"
#include "fibers/FiberHelper.h"
#include "runtime/json/JsonSerializer.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

HttpClientUploaderCommand::HttpClientUploaderCommand(RequestBody body, std::string url, std::string signatureKey)
    : body(std::move(body))
    , url(std::move(url))
    , signatureKey(std::move(signatureKey))
{
}

Fibers::Routine HttpClientUploaderCommand::Run()
{
    // The signed text is the game id, an underscore and the file name: "puzzle" and "a1.txt" give
    // "puzzle_a1.txt".
    const std::string signature =
        Engine::Hashes::Hmac(Engine::HashKind::Sha256, signatureKey, body.Game + "_" + body.FileName);
    Engine::WebRequest request({.address = Engine::Network::Locate(url, "/crash-attachments"),
        .method = "POST",
        .body = JsonSerializer::Encode(body),
        .headers = {{"x-korvane-crash-signature", signature}, {"Content-Type", "application/json; charset=utf-8"}},
        .sizeLimit = Engine::WebMessage::LargestReceipt});
    request.Send();
    // Ends when the request is done or the time is up, whichever comes first. The condition may
    // refer to the request because it lives in this routine's frame, which lasts across the wait.
    co_yield FiberHelper::WaitUntil([&request] { return request.IsDone(); }, TimeLimit);
    // The integer division leaves the hundreds: 204 gives 2 and is a success, 302 gives 3 and is
    // not.
    success = request.Status() / 100 == 2; // 0 without an answer
}

ContextDataFactory::ContextDataFactory(
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<InstallIdentification::IInstallId> installId)
    : systemInfo(std::move(systemInfo))
    , installId(std::move(installId))
{
}

ContextData ContextDataFactory::Create() const
{
    // A version code that doesn't parse as a 32-bit number becomes 0, and a missing install id an
    // empty text, so neither stops the upload.
    return {
        .PackageName = systemInfo->GetPackageName(),
        .VersionCode = Engine::NumberText::ParseInt32(systemInfo->GetVersionCode()).value_or(0),
        .VersionName = systemInfo->GetVersionName(),
        .DeviceUid = systemInfo->GetDeviceId(),
        .DeviceType = systemInfo->GetDeviceType(),
        .InstallId = installId->Get().value_or(""),
    };
}

HttpClientUploaderCommandFactory::HttpClientUploaderCommandFactory(
    CrashSdkInitializationData settings, ContextDataFactory contextDataFactory)
    : settings(std::move(settings))
    , contextDataFactory(std::move(contextDataFactory))
{
}

HttpClientUploaderCommand HttpClientUploaderCommandFactory::Create(std::string fileName, std::string fileContent) const
{
    // The inner braces fill the request body by position, so their order has to follow that of its
    // members.
    return {{settings.GameId, std::move(fileName), std::move(fileContent), contextDataFactory.Create()},
        settings.CrashAttachmentUrl, settings.HmacSignatureSecret};
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
