#pragma once

#include "analytics/crash/internal/CrashAttachment.h"
#include "analytics/crash/internal/LocalStorageObjectFactory.h"

#include <functional>

namespace KorvaneModules::CrashSdk::CrashAttachments {

class ICrashAttachmentsStorage {
public:
    /// Each call gives the next one, and none after the last.
    using Sequence = std::function<std::optional<CrashAttachment>()>;

    virtual ~ICrashAttachmentsStorage() = default;

    // These two throw `Engine::FileError`.
    virtual void Store(const CrashAttachmentData& data, const std::string& id) = 0;
    virtual void Delete(const CrashAttachment& attachment) = 0;
    /// Those that are there now, each read when its turn comes. One that can't be read is passed over.
    virtual Sequence GetAll() const = 0;
};

class CrashAttachmentsStorage final : public ICrashAttachmentsStorage {
public:
    explicit CrashAttachmentsStorage(LocalStorageObjectFactory factory);

    void Store(const CrashAttachmentData& data, const std::string& id) override;
    void Delete(const CrashAttachment& attachment) override;
    Sequence GetAll() const override;

private:
    const LocalStorageObjectFactory factory;
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
