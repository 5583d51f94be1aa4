#pragma once

#include <string>
#include <string_view>

namespace KorvaneModules::Foundation::Editor {

/// The constants of the build by name, for tools that have no container.
class EditorConstantsProvider {
public:
    /// Throws when no class of constants has it.
    static const std::string& GetConstantValue(std::string_view constantName);
};

} // namespace KorvaneModules::Foundation::Editor
