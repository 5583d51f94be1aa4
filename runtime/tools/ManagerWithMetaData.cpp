/*
 * Splits a folder's path in two: the whole is kept for messages and the part below Resources/ is
 * what assets are loaded by. A lookup without a result is logged with the whole path.
 */
#include "runtime/tools/ManagerWithMetaData.h"

#include "foundation/logging/Log.h"
#include "runtime/tools/LogCategory.h"

#include <fmt/format.h>
#include <stdexcept>

namespace Korvane {

MetaDataFolder::MetaDataFolder(std::string path)
    : projectPath(std::move(path))
{
    constexpr std::string_view Root = "Resources/";
    const size_t start = projectPath.find(Root);
    if (start == std::string::npos)
        throw std::invalid_argument("A folder of meta data has to lie below Resources/: " + projectPath);
    // The first "Resources/" counts: "Assets/Resources/Meta/Items" gives "Meta/Items".
    resourcePath = projectPath.substr(start + Root.size());
}

void MetaDataFolder::ReportMissing(const std::string& key) const
{
    KorvaneModules::KorvaneLogging::Log::Error(KorvaneModules::RuntimeTools::LogCategory::Instance(),
        [&] { return fmt::format("No meta data asset found for '{}' in folder '{}'", key, projectPath); });
}

} // namespace Korvane
