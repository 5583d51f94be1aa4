#pragma once

#include "assets/localization/L.h"

#include <functional>
#include <string>

namespace KorvaneModules::CrashReporting {

struct DisplayText {
    std::string Title;
    std::string Description;
    std::string Confirm;
};

/// What the crash dialog says. Asked for only when it is shown: at the start there are no translations yet.
class PlatformAlertViewText {
public:
    using TextFunction = std::function<std::string()>;

    // For when the game has no words of its own.
    static constexpr const char* UnexpectedErrorTitle = L::Source("Unexpected Error");
    static constexpr const char* UnexpectedErrorDescription = L::Source(
        "Unfortunately an unexpected error occurred. The developers have been notified of the error. The game will now "
        "quit.");

    PlatformAlertViewText(TextFunction title, TextFunction description, TextFunction confirm);

    /// Plain English ones for all three when any of the functions throws.
    DisplayText GetDisplayTexts() const;

private:
    TextFunction title;
    TextFunction description;
    TextFunction confirm;
};

} // namespace KorvaneModules::CrashReporting
