/*
 * Signs a text through HmacHasher with the entry's name as the salt and the secret of the build as
 * the key, which is copied into a static at first use.
 */
#include "runtime/preferences/KorvanePrefsExtensions.h"

#include "runtime/constants/Constants.h"
#include "runtime/preferences/HmacHasher.h"

std::string KorvanePrefsExtensions::KorvanePlayerPrefsHash(std::string_view value, std::string_view salt)
{
    return KorvaneModules::KorvanePrefs::HmacHasher::CreateHash(value, salt, GetGameSecret());
}

const std::string& KorvanePrefsExtensions::GetGameSecret()
{
    static const std::string secret = Constants::SHARED_GAME_SECRET;
    return secret;
}
