#pragma once

#include "analytics/crash/ICrashSdk.h"
#include "analytics/crash/internal/CrashAttachmentUrlFactory.h"
#include "analytics/crash/internal/CrashAttachmentsGenerator.h"
#include "analytics/crash/internal/CrashAttachmentsStorage.h"
#include "analytics/crash/internal/ICrashAttachmentsUploading.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

/// Makes the attachment of a crash, ties it to the SDK's report and sends it on its way.
class CrashAttachmentsService {
public:
    CrashAttachmentsService(CrashReporting::CrashAttachmentsGenerator generator, Ref<ICrashAttachmentsStorage> storage,
        CrashAttachmentUrlFactory urlFactory, Ref<ICrashSdk> crashSdk);

    /// A step that fails leaves a breadcrumb; only the SDK's own errors are thrown.
    void ProcessAndUploadAttachments();
    void SetCrashAttachmentsUploader(Ref<ICrashAttachmentsUploading> value) { uploader = std::move(value); }

private:
    std::optional<CrashAttachment> GetCrashAttachments();
    void TryAttachAttachmentsToSession();
    void TryStoreCrashAttachment(const CrashAttachment& attachment);
    void TryUploadAttachments();
    /// While an exception is handled, whose text follows `what`.
    void LeaveBreadcrumb(const std::string& what);

    const CrashReporting::CrashAttachmentsGenerator generator;
    const Ref<ICrashAttachmentsStorage> storage;
    const CrashAttachmentUrlFactory urlFactory;
    const Ref<ICrashSdk> crashSdk;
    Ref<ICrashAttachmentsUploading> uploader = MakeRef<CrashAttachmentsUploadingNullImplementation>();
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
