/*
 * Uploads crash attachments on a fiber that runs without the scheduler. Each public call starts
 * one of two routines on it, and both routines get their request from the same command factory.
 */
#pragma once

#include "analytics/crash/internal/CrashAttachmentsStorage.h"
#include "analytics/crash/internal/CrashProofFiber.h"
#include "analytics/crash/internal/HttpClientUploaderCommand.h"
#include "analytics/crash/internal/ICrashAttachmentsUploading.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

class CrashAttachmentsUploading final : public ICrashAttachmentsUploading {
public:
    CrashAttachmentsUploading(Ref<ICrashAttachmentsStorage> storage, HttpClientUploaderCommandFactory commandFactory);

    void UploadStoredAttachments() override;
    void UploadAttachments(const CrashAttachment& attachment) override;

private:
    Fibers::Routine UploadAll();
    Fibers::Routine UploadSingle(CrashAttachment attachment);
    HttpClientUploaderCommand CommandFor(const CrashAttachment& attachment) const;
    void DeleteIfAble(const CrashAttachment& attachment);

    const Ref<ICrashAttachmentsStorage> storage;
    const HttpClientUploaderCommandFactory commandFactory;
    // Declared last, so it is destroyed before the storage and the command factory, which its
    // routines reach through `this`.
    CrashProofFiber fiber;
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
