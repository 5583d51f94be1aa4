/*
 * Gathers the crash attachment, puts its parts and its future address into the session, stores it
 * and asks for the upload. `ProcessAndUploadAttachments` runs these steps with one id, which goes
 * into both the storage and the URL. Failures that are caught on the way are logged as breadcrumbs
 * in the session.
 */
#include "analytics/crash/internal/CrashAttachmentsService.h"

#include "engine/storage/Files.h"
#include "engine/text/Guid.h"
#include "engine/text/Text.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

namespace {

// 255 units pass and 256 don't. A character outside the basic plane counts as two, so 127 of them
// (254 units) fit and 128 (256 units) don't.
bool IsValidSessionProperty(const std::string& value)
{
    constexpr size_t TooLong = 256; // UTF-16 units
    return Engine::Text::Utf16Length(value) < TooLong;
}

} // namespace

CrashAttachmentsService::CrashAttachmentsService(CrashReporting::CrashAttachmentsGenerator generator,
    Ref<ICrashAttachmentsStorage> storage, CrashAttachmentUrlFactory urlFactory, Ref<ICrashSdk> crashSdk)
    : generator(std::move(generator))
    , storage(std::move(storage))
    , urlFactory(std::move(urlFactory))
    , crashSdk(std::move(crashSdk))
{
}

void CrashAttachmentsService::ProcessAndUploadAttachments()
{
    const std::optional<CrashAttachment> attachment = GetCrashAttachments();
    if (!attachment)
        return;
    TryAttachAttachmentsToSession();
    // The id is known before the upload, so the session can carry the address even if storing or
    // sending fails.
    crashSdk->SetSessionProperty("CRASH_ATTACHMENT_URL", urlFactory.Create(attachment->Id));
    TryStoreCrashAttachment(*attachment);
    TryUploadAttachments();
}

std::optional<CrashAttachment> CrashAttachmentsService::GetCrashAttachments()
try {
    return CrashAttachment{Engine::Guid::New(), {generator.SerializeAttachments()}};
} catch (...) {
    LeaveBreadcrumb("GetCrashAttachments failed to generate crash attachments: ");
    return std::nullopt;
}

void CrashAttachmentsService::TryAttachAttachmentsToSession()
try {
    for (const auto& [name, data] : generator.SerializeAttachmentsInParts()) {
        // A part that is too long is left out of the session, but it still belongs to the
        // attachment.
        if (IsValidSessionProperty(data))
            crashSdk->SetSessionProperty(name, data);
    }
} catch (...) {
    LeaveBreadcrumb("TryAttachAttachmentsToSession failed: ");
}

void CrashAttachmentsService::TryStoreCrashAttachment(const CrashAttachment& attachment)
try {
    storage->Store(attachment.Data, attachment.Id);
} catch (const Engine::FileAccessDenied&) {
    // Denied access is only noted; the direct upload is kept for other file errors.
    LeaveBreadcrumb("TryStoreCrashAttachment failed: ");
} catch (const Engine::FileError&) {
    // First: the upload may throw and catch errors of its own, and the stack is that of the last throw.
    LeaveBreadcrumb("TryStoreCrashAttachment IOException ocurred. Sending attachments without storing them on disk: ");
    uploader->UploadAttachments(attachment);
} catch (...) {
    LeaveBreadcrumb("TryStoreCrashAttachment failed: ");
}

void CrashAttachmentsService::TryUploadAttachments()
try {
    uploader->UploadStoredAttachments();
} catch (...) {
    LeaveBreadcrumb("TryUploadAttachments failed: ");
}

// To be called inside a `catch`, as the text ends with the exception being handled.
void CrashAttachmentsService::LeaveBreadcrumb(const std::string& what)
{
    crashSdk->LogBreadcrumb("CrashAttachmentsService/" + what + CrashReporting::CurrentExceptionText());
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
