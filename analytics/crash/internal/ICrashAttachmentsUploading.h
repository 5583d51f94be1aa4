#pragma once

#include "analytics/crash/internal/CrashAttachment.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

/// One upload at a time: while one runs, both calls do nothing.
class ICrashAttachmentsUploading {
public:
    virtual ~ICrashAttachmentsUploading() = default;

    /// One after another. A file stays until the service has taken it.
    virtual void UploadStoredAttachments() = 0;
    /// For one that couldn't be stored; it is lost if this fails.
    virtual void UploadAttachments(const CrashAttachment& attachment) = 0;
};

/// Until the container is built.
class CrashAttachmentsUploadingNullImplementation final : public ICrashAttachmentsUploading {
public:
    void UploadStoredAttachments() override { }
    void UploadAttachments(const CrashAttachment&) override { }
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
