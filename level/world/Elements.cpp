/*
 * Keeps the active elements grouped by id and tells listeners when one comes or goes.
 */
#include "level/world/Elements.h"

#include "level/world/Element.h"

namespace KorvaneModules::Quarlow {

std::vector<Handle<Element>> Elements::IterateElements() const
{
    std::vector<Handle<Element>> all;
    // Goes id by id, so the result doesn't follow the order in which elements of different ids
    // were added.
    for (const auto& [id, elements] : activeElementsById)
        all.insert(all.end(), elements.begin(), elements.end());
    return all;
}

void Elements::Add(Element& element)
{
    activeElementsById[element.Id()].Add(element);
    elementAdded.Raise(element);
}

void Elements::Remove(Element& element)
{
    OrderedSet<Handle<Element>>* const elements = activeElementsById.Find(element.Id());
    if (elements && elements->Remove(element))
        elementRemoved.Raise(element);
}

} // namespace KorvaneModules::Quarlow
