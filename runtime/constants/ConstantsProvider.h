/*
 * Declares the provider that keeps constants in a map, and the helper that finds the classes to
 * fill it from.
 */
#pragma once

#include "foundation/EngineNames.h"
#include "runtime/constants/IConstantsProvider.h"

#include <functional>
#include <map>

namespace KorvaneModules::Foundation {

class ConstantsProvider final : public IConstantsProvider {
public:
    const std::string& GetConstantValue(std::string_view constantName) const override;
    void AddConstantRepository(Engine::TypeId type) override;
    void AddConstantRepositories(const std::vector<Engine::TypeId>& types) override;

    static void Describe(TypeDescription<ConstantsProvider>& type);

private:
    // Names are unique across all added classes. The std::less<> lets find take a std::string_view
    // without building a std::string.
    std::map<std::string, std::string, std::less<>> constants;
};

/// Finds the classes that are marked with `ConstantsTypeAttribute`.
class ConstantsTypeIterator {
public:
    std::vector<Engine::TypeId> GetConstantsTypes() const;
};

} // namespace KorvaneModules::Foundation
