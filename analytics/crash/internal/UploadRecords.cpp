/*
 * Maps the members of the attachment upload records to JSON keys, so a member can be renamed
 * freely while a changed string changes the JSON.
 */
#include "analytics/crash/internal/UploadRecords.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

void ContextData::Describe(TypeDescription<ContextData>& type)
{
    type.Json<&ContextData::PackageName>("packageName")
        .Json<&ContextData::VersionCode>("versionCode")
        .Json<&ContextData::VersionName>("versionName")
        .Json<&ContextData::DeviceUid>("deviceUid")
        .Json<&ContextData::DeviceType>("deviceType")
        .Json<&ContextData::InstallId>("installId");
}

void RequestBody::Describe(TypeDescription<RequestBody>& type)
{
    // Context is a described type itself, so its keys come from ContextData::Describe and are not
    // listed again here.
    type.Json<&RequestBody::Game>("game")
        .Json<&RequestBody::FileName>("fileName")
        .Json<&RequestBody::Content>("content")
        .Json<&RequestBody::Context>("context");
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
