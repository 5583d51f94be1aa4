/*
 * Loads the element database once and hands the same one to all who ask, directly or through a
 * routine.
 */
#include "level/world/ElementsDatabaseLoader.h"

#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "level/world/HoleObjectsDatabase.h"

#include <stdexcept>

namespace Client::Quarlow {

using KorvaneModules::Quarlow::IElementsDatabase;

Ref<IElementsDatabase> ElementsDatabaseLoader::Load(std::string_view)
{
    // A failed load leaves this empty, so the next call tries again before it throws.
    if (!mainDatabase) {
        mainDatabase = Engine::Resources::Load<KorvaneModules::Quarlow::HoleObjectsDatabase>(DATABASE_PATH);
        if (!mainDatabase)
            throw std::runtime_error(std::string("The element database is missing: ") + DATABASE_PATH);
    }
    return mainDatabase;
}

Fibers::Routine ElementsDatabaseLoader::LoadAsync(
    std::string databaseId, Ref<Fibers::EnumeratorResult<Ref<IElementsDatabase>>> result)
{
    // Loads in one go, without waiting in between; the result is set before the routine ends.
    result->value = Load(databaseId);
    co_return;
}

void ElementsDatabaseLoader::Describe(TypeDescription<ElementsDatabaseLoader>& type)
{
    type.Is<KorvaneModules::Quarlow::IElementsDatabaseLoader>();
}

} // namespace Client::Quarlow
