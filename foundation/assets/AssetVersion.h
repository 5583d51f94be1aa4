#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::EditorTools {

/// Tells tools which version of an example a template was made from. The game doesn't read it.
class AssetVersion final : public Component {
public:
    int32_t version = 0;
    std::string exampleAssetGuid;

    int32_t Version() const { return version; }
    void SetVersion(int32_t value) { version = value; }
    const std::string& ExampleAssetGuid() const { return exampleAssetGuid; }
    void SetExampleAssetGuid(std::string value) { exampleAssetGuid = std::move(value); }

    static void Describe(TypeDescription<AssetVersion>& type);
};

} // namespace KorvaneModules::EditorTools
