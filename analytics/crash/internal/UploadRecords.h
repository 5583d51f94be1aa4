#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::CrashSdk::CrashAttachments {

/// Who sends an attachment. The only place in all that a crash sends which names the installation.
struct ContextData {
    std::string PackageName;
    int32_t VersionCode = 0;
    std::string VersionName;
    std::string DeviceUid;
    std::string DeviceType;
    /// Empty until the web service has issued one.
    std::string InstallId;

    static void Describe(TypeDescription<ContextData>& type);
};

struct RequestBody {
    std::string Game;
    std::string FileName;
    std::string Content;
    ContextData Context;

    static void Describe(TypeDescription<RequestBody>& type);
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
