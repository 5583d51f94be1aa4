/*
 * Two stores for one text each in the player preferences, which differ in whether the text is
 * signed. Saving and deleting change the preferences first and then ask for a save, which is
 * carried out later.
 */
#include "runtime/preferences/PlayerPrefsStrings.h"

#include "runtime/preferences/KorvanePlayerPrefs.h"

namespace KorvaneModules::KorvanePrefs {

// Nothing separates the parts: "ab" with "c" and "a" with "bc" both give "abc" and would share one
// entry.
PlayerPrefsSignedString::PlayerPrefsSignedString(std::string_view domainNamespace, std::string_view key)
    : key(std::string(domainNamespace) + std::string(key))
{
}

void PlayerPrefsSignedString::Save(const std::string& data)
{
    KorvanePlayerPrefs::SetSecuredString(key, data);
    KorvanePlayerPrefs::Save();
}

std::string PlayerPrefsSignedString::Load()
{
    // Reading can delete: after a wrong signature the entry is gone, and `Exists` turns from true
    // to false.
    return KorvanePlayerPrefs::GetSecuredString(key);
}

bool PlayerPrefsSignedString::Exists()
{
    return KorvanePlayerPrefs::HasKey(key);
}

void PlayerPrefsSignedString::Delete()
{
    KorvanePlayerPrefs::DeleteKey(key);
    KorvanePlayerPrefs::Save();
}

PlayerPrefsUnsignedString::PlayerPrefsUnsignedString(std::string_view domainNamespace, std::string_view key)
    : key(std::string(domainNamespace) + std::string(key))
{
}

void PlayerPrefsUnsignedString::Save(const std::string& data)
{
    KorvanePlayerPrefs::SetString(key, data);
    KorvanePlayerPrefs::Save();
}

std::string PlayerPrefsUnsignedString::Load()
{
    return KorvanePlayerPrefs::GetString(key);
}

bool PlayerPrefsUnsignedString::Exists()
{
    return KorvanePlayerPrefs::HasKey(key);
}

void PlayerPrefsUnsignedString::Delete()
{
    KorvanePlayerPrefs::DeleteKey(key);
    KorvanePlayerPrefs::Save();
}

} // namespace KorvaneModules::KorvanePrefs
