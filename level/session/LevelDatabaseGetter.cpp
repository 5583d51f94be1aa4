/*
 * Keeps level databases in the order of registration and looks them up by id, one after the other.
 */
#include "level/session/LevelDatabaseGetter.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::LevelAbstractions {

// Gives null for an unknown id: Get turns that into an exception, while Register takes it as leave
// to add.
Ref<ILevelDatabase> LevelDatabaseGetter::Find(std::string_view id) const
{
    const auto found = std::find_if(databases.begin(), databases.end(), [id](const auto& d) { return d->Id() == id; });
    return found == databases.end() ? nullptr : *found;
}

Ref<ILevelDatabase> LevelDatabaseGetter::Get(std::string_view levelDatabaseId)
{
    const Ref<ILevelDatabase> found = Find(levelDatabaseId);
    if (!found)
        throw std::invalid_argument("No level database found for id: " + std::string(levelDatabaseId));
    return found;
}

void LevelDatabaseGetter::Register(Ref<ILevelDatabase> levelDatabase)
{
    // The first database under an id stays, so a repeated registration can't swap it.
    if (!Find(levelDatabase->Id()))
        databases.push_back(std::move(levelDatabase));
}

} // namespace KorvaneModules::LevelAbstractions
