/*
 * Stores conditions, models, data providers and view event handlers under the id that their class
 * carries as an attribute. The add methods share `AddUnderItsId`, which throws for a missing or
 * repeated id, and the lookups share `EntryOrNone`, which gives null for an unknown one. So a
 * mistake in registering shows up at once, while callers of a lookup must check the result.
 */
#include "presentation/tutorials/views/internal/TutorialRegistries.h"

#include "engine/types/Types.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::ViewTutorials {

namespace {

template <class IdAttribute, class T>
void AddUnderItsId(
    OrderedMap<std::string, Ref<T>>& entries, const Ref<T>& entry, const char* idName, const char* registryName)
{
    // `entry` must not be null, as it is dereferenced here. `typeid` on the reference then gives
    // the class of the object itself, so the attribute is taken from the implementation and not
    // from the interface `T`.
    const T& object = *entry;
    const Engine::TypeInfo* const info = Engine::Types::Find(typeid(object));
    const IdAttribute* const id = info ? info->Attribute<IdAttribute>() : nullptr;
    if (!id) {
        throw std::invalid_argument(
            fmt::format("Could not get {} attribute from {}", idName, Engine::TypeName(typeid(object))));
    }
    // With two conditions that both have the id `level`, the second call throws "level already
    // added to TutorialConditionRegistry".
    if (!entries.TryAdd(id->Identifier, entry))
        throw std::invalid_argument(fmt::format("{} already added to {}", id->Identifier, registryName));
}

template <class T> Ref<T> EntryOrNone(const OrderedMap<std::string, Ref<T>>& entries, const std::string& id)
{
    const Ref<T>* const entry = entries.Find(id);
    return entry ? *entry : nullptr;
}

} // namespace

void TutorialConditionRegistry::AddCondition(Ref<ITutorialCondition> condition)
{
    AddUnderItsId<TutorialConditionIdAttribute>(conditions, condition, "conditionId", "TutorialConditionRegistry");
}

Ref<ITutorialCondition> TutorialConditionRegistry::GetConditionById(const std::string& conditionId) const
{
    return EntryOrNone(conditions, conditionId);
}

void TutorialModelRegistry::AddModel(Ref<ITutorialModel> model)
{
    AddUnderItsId<TutorialModelIdAttribute>(models, model, "modelId", "TutorialModelRegistry");
}

Ref<ITutorialModel> TutorialModelRegistry::GetModelById(const std::string& modelId) const
{
    return EntryOrNone(models, modelId);
}

void TutorialDataProviderRegistry::AddDataProvider(Ref<ITutorialDataProvider> dataProvider)
{
    AddUnderItsId<TutorialDataProviderIdAttribute>(
        dataProviders, dataProvider, "dataProviderId", "TutorialDataProviderRegistry");
}

Ref<ITutorialDataProvider> TutorialDataProviderRegistry::GetDataProviderById(const std::string& dataProviderId) const
{
    return EntryOrNone(dataProviders, dataProviderId);
}

void TutorialViewEventHandlerRegistry::AddEventHandler(Ref<ITutorialViewEventHandler> eventHandler)
{
    AddUnderItsId<TutorialEventHandlerIdAttribute>(
        eventHandlers, eventHandler, "eventHandlerId", "TutorialViewEventHandlerRegistry");
}

Ref<ITutorialViewEventHandler> TutorialViewEventHandlerRegistry::GetEventHandlerById(
    const std::string& eventHandlerId) const
{
    // An empty id gives null without a lookup.
    return eventHandlerId.empty() ? nullptr : EntryOrNone(eventHandlers, eventHandlerId);
}

} // namespace KorvaneModules::ViewTutorials
