#pragma once

#include "engine/types/AnyRef.h"
#include "runtime/json/JsonValue.h"

#include <string>
#include <string_view>

namespace Engine {
template <class T> class TypeDescription;
}

namespace KorvaneModules::Configuration {

struct ConfigurationVersion {
    int32_t Version = 0;

    static void Describe(Engine::TypeDescription<ConfigurationVersion>& type);
};

/// A configuration document as the game reads it.
class ConfigurationData {
public:
    /// Throws when the version can't be read.
    explicit ConfigurationData(const JsonTable& rawConfiguration);

    /// 0 for a document without one.
    int32_t Version() const { return configurationVersion.Version; }
    const JsonTable& RawConfiguration() const { return rawConfiguration; }
    /// The module of that name as a new object; none when the document has no such module. Throws a
    /// `ConfigurationDeserializeException` when it can't be read.
    Engine::AnyRef GetJsonObject(std::string_view key, Engine::TypeId type) const;

    /// The modules of `newer` in place of those of `older`, whole; nothing is ever removed.
    static JsonTable Merge(const JsonTable& newer, JsonTable older);
    /// Why a document can't be used at all, or empty.
    static std::string FindFault(const JsonTable& rawConfiguration);

private:
    const JsonTable& rawConfiguration;
    ConfigurationVersion configurationVersion;
};

} // namespace KorvaneModules::Configuration
