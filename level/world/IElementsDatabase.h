/*
 * Interfaces for finding element templates by id, and for loading the database that holds them,
 * either at once or as a routine that leaves its answer in a result object.
 */
#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {

class Element;

/// Element templates by id.
class IElementsDatabase {
public:
    virtual ~IElementsDatabase() = default;

    virtual const std::string& Id() const = 0;
    /// None when no template has the id.
    virtual Ref<Element> GetPrefab(std::string_view id) = 0;
    virtual const std::vector<Ref<Element>>& AllPrefabs() const = 0;
};

class IElementsDatabaseLoader {
public:
    virtual ~IElementsDatabaseLoader() = default;

    virtual Ref<IElementsDatabase> Load(std::string_view databaseId) = 0;
    // The id comes by value, so a routine that runs on after the call doesn't depend on the
    // caller's string.
    virtual Fibers::Routine LoadAsync(
        std::string databaseId, Ref<Fibers::EnumeratorResult<Ref<IElementsDatabase>>> result) = 0;
};

} // namespace KorvaneModules::Quarlow
