#pragma once

#include <string>

namespace KorvaneModules::CrashSdk::CrashAttachments {

/// Where the team can read an attachment once it has been uploaded.
class CrashAttachmentUrlFactory {
public:
    CrashAttachmentUrlFactory(std::string fileHost, std::string gameName);

    std::string Create(const std::string& id) const;

private:
    std::string fileHost;
    std::string gameName;
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
