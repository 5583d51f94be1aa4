#pragma once

#include "foundation/EngineNames.h"

#include <optional>
#include <string>

namespace KorvaneModules::CrashSdk::CrashAttachments {

/// What the file of an attachment holds.
struct CrashAttachmentData {
    /// The parts as a JSON object; none when the file can't be decoded.
    std::optional<std::string> Data;

    static void Describe(TypeDescription<CrashAttachmentData>& type);
};

struct CrashAttachment {
    static constexpr const char* FileEnding = ".json";

    std::string Id;
    CrashAttachmentData Data;

    std::string GetFileName() const { return Id + FileEnding; }
    bool IsValid() const { return Data.Data && !Data.Data->empty(); }
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
