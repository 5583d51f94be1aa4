#pragma once

#include "engine/core/Awaitable.h"
#include "foundation/EngineNames.h"
#include "runtime/json/JsonValue.h"

namespace KorvaneModules::KorvaneCloud::Api {
struct UserSettingsDTO;
}

// What migrations and the synchronisation with the cloud need of the settings store. Full tables hold
// "_settingsVersion" and the JSON form of every provider under its key.
namespace KorvaneModules::UserSettings {

/// Compares the settings with the copy of what the cloud holds.
class IChangeDetector {
public:
    virtual ~IChangeDetector() = default;

    /// False while there is no copy.
    virtual bool AnyLocalChanges() = 0;
    /// By path: new values, and `true` for what is gone. A changed field is named by itself,
    /// "privateSettings.qllp.mli"; a list changes as a whole, and so does a table with a key that no path can
    /// name. Needs a copy.
    virtual void GetChanges(JsonTable& valuesToSet, JsonTable& valuesToUnset) = 0;
};

/// The document as the cloud was last known to hold it.
class ICloudDataCache {
public:
    virtual ~ICloudDataCache() = default;

    virtual bool HasCachedData() const = 0;
    virtual Ref<const KorvaneCloud::Api::UserSettingsDTO> Get() const = 0;
    /// Stored at once, and whatever was sent before is answered by it; none forgets both.
    virtual void Set(Ref<const KorvaneCloud::Api::UserSettingsDTO> userSettingsDto) = 0;

    /// The local settings, as they are now, are to be sent once the result is done. Then that is safe on the disk: the
    /// answer may get lost, and only this tells what the cloud holds of this device from what another has written. Look
    /// at `IsAnswerMissing` then: when the device has got another user meanwhile, nothing is to be sent any more.
    [[nodiscard]] virtual Ref<Engine::Awaitable> NoteSending() = 0;
    /// The web service has refused what was sent, so the cloud is still as it was known before.
    virtual void ForgetSending() = 0;
    /// Nobody knows whether what was sent has arrived.
    virtual bool IsAnswerMissing() const = 0;
};

class IDataMerger {
public:
    virtual ~IDataMerger() = default;

    /// Each provider takes from the downloaded document what its rule says; one that the document lacks, or that can't
    /// be read from it, stays as it is. What the document still holds of this device's own earlier state doesn't count:
    /// the rules see this device's newer changes there. The document becomes the cached copy.
    virtual void MergeLocalWithData(Ref<const KorvaneCloud::Api::UserSettingsDTO> userSettingsDto) = 0;
};

class ILocalDataCache {
public:
    virtual ~ILocalDataCache() = default;

    virtual JsonTable GetPrivateSettings() const = 0;
    virtual JsonTable GetPublicSettings() const = 0;
    /// Replace all objects of the table; what it lacks or can't be read gets its defaults.
    virtual void SetPrivateSettings(const JsonTable& table) = 0;
    virtual void SetPublicSettings(const JsonTable& table) = 0;
    /// At the end of the frame.
    virtual void Save() = 0;
};

class IUserSettingsSaveAll {
public:
    virtual ~IUserSettingsSaveAll() = default;

    /// Now, whether marked or not.
    virtual void SaveLocalSettingsForAllTypes() = 0;
};

} // namespace KorvaneModules::UserSettings
