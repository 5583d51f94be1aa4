#pragma once

#include "runtime/constants/BuildConstant.h"

#include <map>
#include <string>
#include <string_view>

class URLHelper {
public:
    /// In the browser, or in the app for its scheme; `Engine::AddressOpener` tells which are refused.
    static void OpenURL(const std::string& url);
    /// The app's web page: `pattern` with the id in place of "{0}".
    static void OpenFacebookApp(std::string_view facebookAppId,
        const std::string& pattern = BuildConstant::OptionalSetting("FACEBOOK_APP_URL"));

    /// "+" is a blank, and "%2B" a plus. A "%" without two digits stays.
    static std::string UrlDecode(std::string_view s);
    /// Of what follows the first "?", or of all the text. Throws `std::invalid_argument` for a key that comes twice,
    /// be it the empty one.
    static std::map<std::string, std::string> ParseQueryParams(std::string_view s);
};
