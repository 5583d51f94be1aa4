#pragma once

#include "analytics/crash/ICrashAttachmentDataProvider.h"

namespace KorvaneModules::CrashReporting {

/// Asks the providers for their parts. A provider that throws has the exception as its part.
class CrashAttachmentsGenerator {
public:
    using Parts = OrderedMap<std::string, std::string>;

    explicit CrashAttachmentsGenerator(Ref<ICrashAttachmentDataProviderRegistry> registry);

    /// A JSON object of texts, or a sentence that says why there is none.
    std::string SerializeAttachments() const;
    /// A provider that can't even say its name is called "brokenAttachment".
    Parts SerializeAttachmentsInParts() const;

private:
    ICrashAttachmentDataProviderRegistry::Providers Providers() const;

    Ref<ICrashAttachmentDataProviderRegistry> registry;
};

/// Type, message and stack of the exception that is being handled.
std::string CurrentExceptionText();

} // namespace KorvaneModules::CrashReporting
