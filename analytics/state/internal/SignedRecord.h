#pragma once

#include "runtime/preferences/LocalStorageObject.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The place of a record among the signed preferences.
template <class T> KorvanePrefs::LocalStorageJSONObject<T> SignedRecord(std::string_view domain, std::string_view key)
{
    return KorvanePrefs::LocalStorageJSONObject<T>(Engine::MakeRef<KorvanePrefs::PlayerPrefsSignedString>(domain, key));
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
