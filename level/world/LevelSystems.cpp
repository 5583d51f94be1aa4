/*
 * Keeps objects of differing types in one map, with their type erased on the way in and restored
 * by the templates in the header.
 */
#include "level/world/LevelSystems.h"

namespace KorvaneModules::Quarlow {

namespace {

std::string SystemOfType(Engine::TypeId type)
{
    return "System of type " + Engine::SimpleTypeName(type);
}

} // namespace

// The key is the type named when adding: an object added as its base class isn't found under its
// own.
void LevelSystems::Add(Engine::TypeId type, std::shared_ptr<void> system)
{
    if (!systems.TryAdd(type, std::move(system)))
        throw std::logic_error(SystemOfType(type) + " already exists in LevelSystems.");
}

std::shared_ptr<void> LevelSystems::Get(Engine::TypeId type) const
{
    const std::shared_ptr<void>* const found = systems.Find(type);
    if (!found)
        throw std::out_of_range(SystemOfType(type) + " not found in LevelSystems.");
    return *found;
}

} // namespace KorvaneModules::Quarlow
