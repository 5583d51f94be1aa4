/*
 * Keeps event definitions by name in an ordered map and moves the whole map to and from one JSON
 * file. The build fills an instance through `AddSchema` and stores it with `WriteToDisk`; the
 * running program gets its instance from `Create` and looks definitions up. Both sides take the
 * path from `FilePath`, so the reader finds what the writer left.
 */
#include "analytics/events/EventDefinitionRepository.h"

#include "analytics/events/Constants.h"
#include "analytics/events/internal/LogCategory.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"
#include "foundation/logging/Log.h"
#include "runtime/json/JsonSerializer.h"

#include <stdexcept>

using Engine::Files;
using Engine::Paths;

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

std::string FilePath()
{
    return Paths::Combine(Engine::Folders::Application(), Constants::EVENT_DEFINITIONS_LOCATION_PROJECT_PATH);
}

} // namespace

void EventDefinitionRepository::Container::Describe(TypeDescription<Container>& type)
{
    type.Json<&Container::Map>("map");
}

Ref<EventDefinitionRepository> EventDefinitionRepository::Create()
{
    const auto repository = MakeRef<EventDefinitionRepository>();
    const std::string text = Files::Exists(FilePath()) ? Files::ReadText(FilePath()) : "";
    // Blank text never reaches the decoder. A missing file, a blank one and a decode that gives
    // null all end in the warning below and an empty repository.
    const Ref<Container> loaded = Engine::Text::Trim(text).empty() ? nullptr : JsonSerializer::Decode<Container>(text);
    if (loaded)
        repository->container = std::move(*loaded);
    else
        KorvaneLogging::Log::Warning(LogCategory::Instance(), [] { return "Failed to load event map"; });
    return repository;
}

// The result is shared with the map, so a change made through it shows in later lookups and in
// what `WriteToDisk` writes.
Ref<EventDefinition> EventDefinitionRepository::GetEventDefinition(const std::string& eventName) const
{
    const Ref<EventDefinition>* const definition = container.Map.Find(eventName);
    if (!definition)
        throw std::runtime_error("No event definition for " + eventName);
    return *definition;
}

std::vector<Ref<EventDefinition>> EventDefinitionRepository::GetAll() const
{
    std::vector<Ref<EventDefinition>> all;
    for (const auto& [name, definition] : container.Map)
        all.push_back(definition);
    return all;
}

void EventDefinitionRepository::AddSchema(EventDefinition definition)
{
    // Copied first, because the next statement moves from `definition` and the message still needs
    // the name.
    const std::string name = definition.EventName;
    if (!container.Map.TryAdd(name, MakeRef<EventDefinition>(std::move(definition))))
        throw std::invalid_argument("There is already an event definition for " + name);
}

void EventDefinitionRepository::WriteToDisk() const
{
    // The folder comes first: `Delete` removes it along with the file, so it may not be there.
    Files::CreateFolder(Paths::Parent(FilePath()), Files::Readers::AsUsual);
    Files::WriteText(FilePath(), JsonSerializer::Encode(container));
}

void EventDefinitionRepository::Delete()
{
    Files::DeleteFolder(Paths::Parent(FilePath()));
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
