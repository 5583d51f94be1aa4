/*
 * Makes the constants of the build available by name. The attribute lets ConstantsTypeIterator
 * find the class, and ConstantsProvider then copies each constant described here into its map
 * under the quoted text.
 */
#include "runtime/constants/Constants.h"

#include "engine/types/TypeDescription.h"
#include "runtime/constants/ConstantsTypeAttribute.h"

// The quoted text, not the C++ identifier, is the key for lookups, and a constant that isn't
// listed here can't be found by name. Each text must be unique, as AddConstantRepository throws on
// a second one. That function reads all values at once, so a required setting that the settings
// file lacks fails there, not when somebody asks for it.
void Constants::Describe(Engine::TypeDescription<Constants>& type)
{
    type.Static()
        .Attribute(KorvaneModules::Foundation::ConstantsTypeAttribute())
        .Constant<&SHARED_GAME_SECRET>("SHARED_GAME_SECRET")
        .Constant<&APS_ENVIRONMENT>("APS_ENVIRONMENT")
        .Constant<&AUTOMATIC_ASSETBUNDLES_GAME_NAME>("AUTOMATIC_ASSETBUNDLES_GAME_NAME")
        .Constant<&AUTOMATIC_ASSETBUNDLES_HOST>("AUTOMATIC_ASSETBUNDLES_HOST")
        .Constant<&CLOUD_URL>("CLOUD_URL")
        .Constant<&GLOBAL_SFX_AUDIO>("GLOBAL_SFX_AUDIO")
        .Constant<&GAME_ID>("GAME_ID")
        .Constant<&CRASH_ATTACHMENTS_URL>("CRASH_ATTACHMENTS_URL")
        .Constant<&CRASH_FILES_URL>("CRASH_FILES_URL")
        .Constant<&HMAC_SIGNATURE_SECRET>("HMAC_SIGNATURE_SECRET")
        .Constant<&ATTRIBUTION_DEV_KEY>("ATTRIBUTION_DEV_KEY")
        .Constant<&ATTRIBUTION_APP_ID>("ATTRIBUTION_APP_ID")
        .Constant<&APP_ID>("APP_ID")
        .Constant<&CRASH_REPORTER_APP_ID>("CRASH_REPORTER_APP_ID")
        .Constant<&CRASH_REPORTER_URL>("CRASH_REPORTER_URL")
        .Constant<&CRASH_REPORTER_SYMBOL_UPLOAD_TOKEN>("CRASH_REPORTER_SYMBOL_UPLOAD_TOKEN")
        .Constant<&GAME_URL_SCHEME>("GAME_URL_SCHEME")
        .Constant<&ANDROID_MIN_SDK>("ANDROID_MIN_SDK")
        .Constant<&ANDROID_TARGET_SDK>("ANDROID_TARGET_SDK")
        .Constant<&ANDROID_COMPILE_SDK>("ANDROID_COMPILE_SDK")
        .Constant<&ANDROID_BUILD_TOOLS>("ANDROID_BUILD_TOOLS")
        .Constant<&APP_CENTER_APP_SECRET>("APP_CENTER_APP_SECRET")
        .Constant<&GOOGLE_GAMES_ID>("GOOGLE_GAMES_ID");
}
