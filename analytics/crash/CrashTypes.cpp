/*
 * Adds the crash types to the module it is given: the system and its builder, what the crash
 * repository stores, and the records of attachments and uploads.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/crash/CrashSdkSystemBuilder.h"
#include "analytics/crash/internal/ConsoleCommands.h"
#include "analytics/crash/internal/CrashAttachment.h"
#include "analytics/crash/internal/CrashRepository.h"
#include "analytics/crash/internal/UploadRecords.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::CrashSdk {

void RegisterCrashTypes(Engine::TypeModule& module)
{
    module.Add<CrashSdkSystemBuilder::System, CrashSdkSystemBuilder, StorageContainer>();
    module.Add<CrashAttachments::CrashAttachmentData, CrashAttachments::ContextData, CrashAttachments::RequestBody>();
#if QUARLOW_DEVELOPMENT
    // Behind the same switch as the class's function bodies; without it, a build that lacks them
    // wouldn't link.
    module.Add<CrashReporting::ConsoleCommands>();
#endif
}

} // namespace KorvaneModules::CrashSdk
