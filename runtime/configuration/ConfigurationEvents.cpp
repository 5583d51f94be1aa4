/*
 * Gets at the cause of a conflict by rethrowing the stored exception and then the one nested in
 * it, whose text it returns.
 */
#include "runtime/configuration/ConfigurationEvents.h"

namespace KorvaneModules::Configuration {

std::string ConfigurationConflict::Reason() const
{
    try {
        std::rethrow_exception(Exception);
    } catch (const std::nested_exception& wrapped) {
        try {
            wrapped.rethrow_nested();
        } catch (const std::exception& reason) {
            return reason.what();
        }
    }
}

} // namespace KorvaneModules::Configuration
