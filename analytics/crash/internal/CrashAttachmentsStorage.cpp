/*
 * Keeps each crash attachment in a file of its own, found by its id, and reads them back lazily.
 * GetAll lists the ids once and then loads a file only when the next attachment is asked for, so
 * one that vanishes or fails to read in the meantime is skipped and doesn't end the walk.
 */
#include "analytics/crash/internal/CrashAttachmentsStorage.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

namespace {

std::optional<CrashAttachment> ReadIfAble(const LocalStorageObjectFactory& factory, const std::string& id)
try {
    const auto file = factory.Create(id);
    if (!file->Exists())
        return std::nullopt;
    return CrashAttachment{id, *file->Load()};
} catch (const Engine::FileError& error) {
    Engine::Log::Warning("A crash attachment is passed over: {}", error.what());
    return std::nullopt;
}

} // namespace

CrashAttachmentsStorage::CrashAttachmentsStorage(LocalStorageObjectFactory factory)
    : factory(std::move(factory))
{
}

void CrashAttachmentsStorage::Store(const CrashAttachmentData& data, const std::string& id)
{
    factory.Create(id)->Save(data);
}

void CrashAttachmentsStorage::Delete(const CrashAttachment& attachment)
{
    factory.Create(attachment.Id)->Delete();
}

ICrashAttachmentsStorage::Sequence CrashAttachmentsStorage::GetAll() const
{
    // The lambda owns copies of the factory and the ids, so the sequence doesn't need this storage
    // to stay alive.
    return [factory = factory, ids = factory.ListIds(), next = size_t(0)]() mutable {
        std::optional<CrashAttachment> attachment;
        // With ids a, b and c, of which b can't be read, the calls give a, then c, then none.
        while (!attachment && next < ids.size())
            attachment = ReadIfAble(factory, ids[next++]);
        return attachment;
    };
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
