#pragma once

#include "runtime/constants/BuildConstant.h"

namespace Engine {
template <class T> class TypeDescription;
}

/// What differs between builds of the game or is known by name outside of it. Anybody may ask `IConstantsProvider` for
/// one by its name. Nothing lists or logs the values: there are secrets among them.
class Constants : public BuildKinds {
public:
    Constants() = delete;

    /// Shared with the web service; stored state is signed with it, so a new one forgets all of it.
    static constexpr BuildConstant SHARED_GAME_SECRET = BuildConstant::FromSettings("SHARED_GAME_SECRET");
    static constexpr BuildConstant APS_ENVIRONMENT = BuildConstant::Fixed("prod");
    static constexpr BuildConstant AUTOMATIC_ASSETBUNDLES_GAME_NAME = BuildConstant::Fixed("quar-low");
    static constexpr BuildConstant AUTOMATIC_ASSETBUNDLES_HOST =
        BuildConstant::FromSettings("AUTOMATIC_ASSETBUNDLES_HOST");
    static constexpr BuildConstant CLOUD_URL = BuildConstant::FromSettings("CLOUD_URL");
    static constexpr BuildConstant GLOBAL_SFX_AUDIO = BuildConstant::Fixed("0.5");
    static constexpr BuildConstant GAME_ID = BuildConstant::Fixed("quar-low");
    static constexpr BuildConstant CRASH_ATTACHMENTS_URL = StagedSetting("CRASH_ATTACHMENTS_URL");
    /// Where uploaded attachments can be read; ends in "/".
    static constexpr BuildConstant CRASH_FILES_URL = BuildConstant::FromSettings("CRASH_FILES_URL");
    static constexpr BuildConstant HMAC_SIGNATURE_SECRET = StagedSetting("HMAC_SIGNATURE_SECRET");
    static constexpr BuildConstant ATTRIBUTION_DEV_KEY = BuildConstant::FromSettings("ATTRIBUTION_DEV_KEY");
    static constexpr BuildConstant ATTRIBUTION_APP_ID = BuildConstant::FromSettings("ATTRIBUTION_APP_ID");
    static constexpr BuildConstant APP_ID = BuildConstant::Fixed("quarlow");
    static constexpr BuildConstant CRASH_REPORTER_APP_ID = StagedSetting("CRASH_REPORTER_APP_ID");
    /// Without it no crash report is sent.
    static constexpr BuildConstant CRASH_REPORTER_URL = BuildConstant::OptionalSetting("CRASH_REPORTER_URL");
    /// Empty: only whoever uploads the symbols of a build needs it, and players must not get it.
    static constexpr BuildConstant CRASH_REPORTER_SYMBOL_UPLOAD_TOKEN = BuildConstant::Fixed("");
    static constexpr BuildConstant GAME_URL_SCHEME = BuildConstant::Fixed("korvanequarlowtemplate");
    static constexpr BuildConstant ANDROID_MIN_SDK = BuildConstant::Fixed("22");
    static constexpr BuildConstant ANDROID_TARGET_SDK = BuildConstant::Fixed("35");
    static constexpr BuildConstant ANDROID_COMPILE_SDK = BuildConstant::Fixed("35");
    static constexpr BuildConstant ANDROID_BUILD_TOOLS = BuildConstant::Fixed("30.0.2");
    static constexpr BuildConstant APP_CENTER_APP_SECRET = BuildConstant::Fixed("");
    static constexpr BuildConstant GOOGLE_GAMES_ID = BuildConstant::Fixed("");

    static void Describe(Engine::TypeDescription<Constants>& type);
};
