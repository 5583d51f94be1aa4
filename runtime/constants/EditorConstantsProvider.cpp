/*
 * Answers lookups from one shared provider, filled on the first call from the marked classes; if
 * filling throws, the next call starts anew.
 */
#include "runtime/constants/EditorConstantsProvider.h"

#include "runtime/constants/ConstantsProvider.h"

namespace KorvaneModules::Foundation::Editor {

const std::string& EditorConstantsProvider::GetConstantValue(std::string_view constantName)
{
    static const ConstantsProvider provider = [] {
        ConstantsProvider filled;
        filled.AddConstantRepositories(ConstantsTypeIterator().GetConstantsTypes());
        return filled;
    }();
    return provider.GetConstantValue(constantName);
}

} // namespace KorvaneModules::Foundation::Editor
