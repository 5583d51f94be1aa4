/*
 * Defines the JSON object that `AuthoredFields` holds behind its pointer.
 */
#pragma once

#include "engine/resources/AuthoredFields.h"

#include <nlohmann/json.hpp>

namespace Engine {

struct AuthoredFields::Text {
    nlohmann::ordered_json fields;
};

} // namespace Engine
