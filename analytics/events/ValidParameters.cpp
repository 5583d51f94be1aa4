#include "analytics/events/ValidParameters.h"

#include "analytics/events/Constants.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

struct NameRange {
    ParameterValueType type;
    std::string_view prefix;
    int count;
};

constexpr NameRange NameRanges[] = {
    {ParameterValueType::Int32, "i_param", 100},
    {ParameterValueType::Double, "f_param", 50},
    {ParameterValueType::Boolean, "b_param", 50},
    {ParameterValueType::DateTime, "ts_param", 50},
    {ParameterValueType::String, "s_param", 100},
};

} // namespace

const std::vector<std::string>& ValidEncodedParameterRepository::GetValidEncodedNames()
{
    static const std::vector<std::string> names = [] {
        std::vector<std::string> all;
        for (const NameRange& range : NameRanges) {
            for (int number = 1; number <= range.count; ++number)
                all.push_back(fmt::format("{}{}", range.prefix, number));
        }
        return all;
    }();
    return names;
}

std::string_view ValidEncodedParameterRepository::PrefixOf(ParameterValueType type)
{
    if (type == ParameterValueType::Int64)
        type = ParameterValueType::Int32;
    return std::ranges::find(NameRanges, type, &NameRange::type)->prefix;
}

const std::vector<std::string>& ValidDefaultParameterRepository::GetDefaultParameterNamesForNormalEvent()
{
    static const std::vector<std::string> names = {Constants::DEFAULT_EVENT_PARAMETER_EVENT_NAME,
        Constants::DEFAULT_EVENT_PARAMETER_EVENT_TIMESTAMP, Constants::DEFAULT_EVENT_PARAMETER_EVENT_SCHEMA_HASH,
        Constants::DEFAULT_EVENT_PARAMETER_SESSION_ID};
    return names;
}

const std::vector<std::string>& ValidDefaultParameterRepository::GetDefaultParameterNamesForUnregisteredDeviceEvent()
{
    return GetDefaultParameterNamesForNormalEvent();
}

const std::vector<std::string>& ValidDefaultParameterRepository::GetDefaultParameterNamesForGlobalStateEvent()
{
    static const std::vector<std::string> names = {Constants::GLOBAL_STATE_ID_PARAMETER_NAME,
        Constants::DEFAULT_EVENT_PARAMETER_EVENT_NAME, Constants::DEFAULT_EVENT_PARAMETER_EVENT_TIMESTAMP,
        Constants::DEFAULT_EVENT_PARAMETER_EVENT_SCHEMA_HASH};
    return names;
}

std::vector<std::string> ValidDefaultParameterRepository::GetAllValidDefaultParameterNames()
{
    std::vector<std::string> all = GetDefaultParameterNamesForNormalEvent();
    std::ranges::copy(GetDefaultParameterNamesForUnregisteredDeviceEvent(), std::back_inserter(all));
    std::ranges::copy(GetDefaultParameterNamesForGlobalStateEvent(), std::back_inserter(all));
    return all;
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
