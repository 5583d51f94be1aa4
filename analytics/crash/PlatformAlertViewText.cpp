/*
 * Holds three text functions and calls them only when the dialog's texts are wanted.
 */
#include "analytics/crash/PlatformAlertViewText.h"

#include <utility>

namespace KorvaneModules::CrashReporting {

PlatformAlertViewText::PlatformAlertViewText(TextFunction title, TextFunction description, TextFunction confirm)
    : title(std::move(title))
    , description(std::move(description))
    , confirm(std::move(confirm))
{
}

DisplayText PlatformAlertViewText::GetDisplayTexts() const
{
    // One `try` around all three keeps translated and fallback texts from mixing. An empty
    // `std::function` throws too, and so gets the same fallback.
    try {
        return {title(), description(), confirm()};
    } catch (...) {
        return {UnexpectedErrorTitle, UnexpectedErrorDescription, "OK"};
    }
}

} // namespace KorvaneModules::CrashReporting
