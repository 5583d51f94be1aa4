/*
 * Offers the database directly or through a routine; both share what the first successful load has
 * kept.
 */
#pragma once

#include "level/world/IElementsDatabase.h"

namespace Client::Quarlow {

/// Loads the one database at the first question, whatever its id.
class ElementsDatabaseLoader final : public KorvaneModules::Quarlow::IElementsDatabaseLoader {
public:
    static constexpr const char* DATABASE_PATH = "HoleObjectsDatabase";

    Ref<KorvaneModules::Quarlow::IElementsDatabase> Load(std::string_view databaseId) override;
    // The id comes by value, since a coroutine may run on after the caller's text is gone.
    Fibers::Routine LoadAsync(std::string databaseId,
        Ref<Fibers::EnumeratorResult<Ref<KorvaneModules::Quarlow::IElementsDatabase>>> result) override;

    static void Describe(TypeDescription<ElementsDatabaseLoader>& type);

private:
    // Empty until a load has succeeded.
    Ref<KorvaneModules::Quarlow::IElementsDatabase> mainDatabase;
};

} // namespace Client::Quarlow
