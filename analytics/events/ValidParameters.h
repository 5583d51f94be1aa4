#pragma once

#include "analytics/events/ParameterValue.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The names that parameters have on the wire: a prefix for the type, and a number from 1.
class ValidEncodedParameterRepository {
public:
    static const std::vector<std::string>& GetValidEncodedNames();
    /// "i_param" for both kinds of integers.
    static std::string_view PrefixOf(ParameterValueType type);
};

/// The parameters that every event of a kind has.
class ValidDefaultParameterRepository {
public:
    static const std::vector<std::string>& GetDefaultParameterNamesForNormalEvent();
    static const std::vector<std::string>& GetDefaultParameterNamesForUnregisteredDeviceEvent();
    static const std::vector<std::string>& GetDefaultParameterNamesForGlobalStateEvent();
    /// The three lists one after the other, with their repeats.
    static std::vector<std::string> GetAllValidDefaultParameterNames();
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
