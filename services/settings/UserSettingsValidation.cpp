#include "services/settings/UserSettingsValidation.h"

#include "runtime/json/JsonValue.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <vector>

namespace KorvaneModules::UserSettings::Validation {

namespace {

void CollectInvalidKeys(const JsonTable& table, std::vector<std::string>& invalidKeys)
{
    for (const auto& [key, value] : table) {
        if (key.find_first_of(".$") != std::string::npos)
            invalidKeys.push_back(key);
        if (const JsonTable* const inner = value.As<JsonTable>())
            CollectInvalidKeys(*inner, invalidKeys);
    }
}

} // namespace

void DevelopmentUserSettingsValidation::Validate(const JsonTable& table) const
{
    std::vector<std::string> invalidKeys;
    CollectInvalidKeys(table, invalidKeys);
    if (!invalidKeys.empty())
        throw InvalidKeyException(fmt::format("Invalid key found in patch data: {}.", fmt::join(invalidKeys, ", ")));
}

} // namespace KorvaneModules::UserSettings::Validation
