/*
 * Builds the address of an attachment from the file host, the game's name and the attachment's id.
 */
#include "analytics/crash/internal/CrashAttachmentUrlFactory.h"

#include "engine/net/Network.h"
#include "engine/net/WebAddress.h"

#include <fmt/format.h>

namespace KorvaneModules::CrashSdk::CrashAttachments {

CrashAttachmentUrlFactory::CrashAttachmentUrlFactory(std::string fileHost, std::string gameName)
    : fileHost(std::move(fileHost))
    , gameName(std::move(gameName))
{
}

std::string CrashAttachmentUrlFactory::Create(const std::string& id) const
{
    using Engine::WebAddress;
    const std::string host = Engine::Network::Locate(fileHost, "/crash-files/");
    // With a located host of "files" or "files/", the game "demo" and the id "a1", the result is
    // "files/demo/crash-attachments/production/a1.json". The ending matches
    // `CrashAttachment::FileEnding`.
    return fmt::format("{}{}{}/crash-attachments/production/{}.json", host, host.ends_with('/') ? "" : "/",
        WebAddress::Escape(gameName), WebAddress::Escape(id));
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
