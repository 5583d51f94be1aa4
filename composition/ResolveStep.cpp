/*
 * Gathers the errors of one step from its construction, its match and its listeners, in that
 * order, into a new list that leaves the step unchanged.
 */
#include "composition/ResolveStep.h"

#include "composition/Errors.h"

namespace KorvaneModules::DI {

std::vector<Ref<const Error>> ResolveStep::EnumerateErrors() const
{
    std::vector<Ref<const Error>> errors;
    if (Construction)
        errors = Construction->errors;
    if (Match && Match->Error)
        errors.push_back(Match->Error);
    errors.insert(errors.end(), ExternalErrors.begin(), ExternalErrors.end());
    return errors;
}

} // namespace KorvaneModules::DI
