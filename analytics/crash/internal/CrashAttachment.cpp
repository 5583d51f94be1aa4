/*
 * Ties the `Data` of an attachment to the JSON key "Data", which writing and reading a file share.
 */
#include "analytics/crash/internal/CrashAttachment.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

void CrashAttachmentData::Describe(TypeDescription<CrashAttachmentData>& type)
{
    type.Json<&CrashAttachmentData::Data>("Data");
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
