#pragma once

#include "runtime/json/JsonValue.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::KorvaneCloud {

/// Keeps what signing keys are made of out of logs and events, at any depth of a document.
class SecretFields {
public:
    explicit SecretFields(std::vector<std::string> keys);

    /// Gives the text with "***" in place of the secret values. It may be broken off, or no JSON at all.
    std::string Mask(std::string text) const;
    JsonValue Remove(JsonValue document) const;

private:
    const std::vector<std::string> keys;
};

} // namespace KorvaneModules::KorvaneCloud
