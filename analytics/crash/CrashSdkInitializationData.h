#pragma once

#include <string>

namespace KorvaneModules::CrashSdk {

/// What the upload of crash attachments needs.
struct CrashSdkInitializationData {
    std::string GameId;
    std::string CrashAttachmentUrl;
    std::string HmacSignatureSecret;

    bool IsEmpty() const { return GameId.empty() || CrashAttachmentUrl.empty() || HmacSignatureSecret.empty(); }
};

} // namespace KorvaneModules::CrashSdk
