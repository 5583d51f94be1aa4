/*
 * Sends attachments to the service from one fiber, either the stored files in turn or a single one
 * from memory. Both entry points look whether the fiber has terminated, so a request made while
 * another runs is dropped, not queued. Only the walk over stored files deletes anything.
 */
#include "analytics/crash/internal/CrashAttachmentsUploading.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

CrashAttachmentsUploading::CrashAttachmentsUploading(
    Ref<ICrashAttachmentsStorage> storage, HttpClientUploaderCommandFactory commandFactory)
    : storage(std::move(storage))
    , commandFactory(std::move(commandFactory))
{
}

void CrashAttachmentsUploading::UploadStoredAttachments()
{
    if (fiber.IsTerminated())
        fiber.Start(UploadAll());
}

void CrashAttachmentsUploading::UploadAttachments(const CrashAttachment& attachment)
{
    if (fiber.IsTerminated())
        fiber.Start(UploadSingle(attachment));
}

Fibers::Routine CrashAttachmentsUploading::UploadAll()
{
    const ICrashAttachmentsStorage::Sequence next = storage->GetAll();
    while (const std::optional<CrashAttachment> attachment = next()) {
        // An invalid attachment is deleted without being sent. A valid one is deleted only after
        // success, so a failed upload leaves its file for a later walk.
        if (attachment->IsValid()) {
            HttpClientUploaderCommand command = CommandFor(*attachment);
            co_yield command.Run();
            if (!command.Success())
                continue;
        }
        DeleteIfAble(*attachment);
    }
}

// Taken by value: the routine outlives the call that starts it, and a reference to the caller's
// attachment could dangle across the wait.
Fibers::Routine CrashAttachmentsUploading::UploadSingle(CrashAttachment attachment)
{
    HttpClientUploaderCommand command = CommandFor(attachment);
    co_yield command.Run();
}

HttpClientUploaderCommand CrashAttachmentsUploading::CommandFor(const CrashAttachment& attachment) const
{
    return commandFactory.Create(attachment.GetFileName(), attachment.Data.Data.value_or(""));
}

// The error ends here so that the walk goes on to the next file.
void CrashAttachmentsUploading::DeleteIfAble(const CrashAttachment& attachment)
try {
    storage->Delete(attachment);
} catch (const Engine::FileError& error) {
    Engine::Log::Warning("A crash attachment can't be deleted: {}", error.what());
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
