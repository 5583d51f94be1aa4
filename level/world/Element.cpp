/*
 * Ties an element to the components on and below it. CacheAndGetComponents looks up the active
 * ones afresh at each call and fills an index by class and interface, from which
 * FindElementComponent answers. Services and level data are handed on to the components in the
 * order of that list, and writing a level gathers their records again. The size of hole that an
 * element needs is worked out from its authored bounds and circle.
 */
#include "level/world/Element.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"
#include "level/records/LevelObjectsData.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

namespace KorvaneModules::Quarlow {

using ::Code::Client::Quarlow::ElementComponent;

namespace {

void RemoveAll(std::string& text, std::string_view part)
{
    // The search goes on where the part was cut out, so that the text which moved up is looked at
    // too: "(Clone)(Clone)" loses both.
    for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at))
        text.erase(at, part.size());
}

/// What the class and its bases implement beside being components, each once.
void CollectInterfaces(const Engine::TypeInfo& type, OrderedSet<Engine::TypeId>& interfaces)
{
    for (const Engine::TypeInfo::Base& base : type.bases) {
        const Engine::TypeInfo* const info = Engine::Types::Find(base.type);
        // A base that is a component itself is no interface, but its own bases are still searched
        // below. A base without type information is taken as an interface and not followed
        // further.
        if (!info || !info->IsA(typeid(Component)))
            interfaces.Add(base.type);
        if (info)
            CollectInterfaces(*info, interfaces);
    }
}

} // namespace

void SphericalBounds::Describe(TypeDescription<SphericalBounds>& type)
{
    type.Stored<&SphericalBounds::center>("center").Stored<&SphericalBounds::radius>("radius");
}

std::string Element::CleanName() const
{
    // A copy, so the object keeps its name.
    std::string name = GetSceneObject().Name();
    RemoveAll(name, "QL__");
    RemoveAll(name, "(Clone)");
    return name;
}

float Element::SmallestHole() const
{
    const Vector3 size = bounds.Size();
    std::array sides = {size.x, size.y, size.z};
    // Taken before the sorting, after which the places no longer stand for x and z.
    const float lying = std::max(sides[0], sides[2]);
    std::sort(sides.begin(), sides.end());
    // It goes in with its smallest face first; the longest side must tip over the edge, which takes half a hole.
    // Corners are rounded, so not all of the diagonal counts.
    // What lies longer than the hole is wide bridges it.
    const float tipping = std::max({0.92f * std::hypot(sides[0], sides[1]), 0.65f * sides[2], 0.95f * lying});
    // What is round drops in as it stands, however tall it is.
    const float upright = 2.0f * xzBoundingCircle.radius + 0.06f;
    // A box of 1 by 2 on the ground and 3 high gives about 2.06, 1.95 and 1.9, so tipping is 2.06.
    // With a circle of radius 1.12, upright is 2.3 and 2.06 is returned; with a radius of 0.5,
    // upright is 1.06 and wins.
    return std::min(tipping, upright);
}

void Element::InjectLevelPlayServices(const Ref<ILevelPlayServices>& services)
{
    levelPlayServices = services;
    if (!services) { // It lies in its pool, switched off.
        // The search takes in what is inactive, since the usual one would miss components that are
        // switched off. Null makes them let go of the services without being initialised.
        for (const auto& component : GetSceneObject().FindAllBelow<ElementComponent>(Engine::Search::All))
            component->InjectService(nullptr);
        return;
    }
    for (const Handle<ElementComponent>& component : CacheAndGetComponents()) {
        // Tested only when its turn comes, because the hooks of the components before it have run
        // in between.
        if (component)
            component->InjectService(services);
    }
}

void Element::InitializeFromLevelData(const LevelObjectData& record)
{
    for (const Handle<ElementComponent>& component : CacheAndGetComponents()) {
        if (component)
            component->InitializeFromLevelData(record);
    }
}

std::vector<Handle<ElementComponent>> Element::CacheAndGetComponents()
{
    std::vector<Handle<ElementComponent>> components = GetSceneObject().FindAllBelow<ElementComponent>();
    if (!cachedComponents.IsEmpty())
        return components;
    for (const Handle<ElementComponent>& component : components) {
        const Engine::TypeInfo& type = component->Class();
        // Of several components of one class, the first in the hierarchy is the one found by
        // class. If that class implements an interface, the second one makes the check below
        // throw.
        cachedComponents.TryAdd(type.id, component);
        OrderedSet<Engine::TypeId> interfaces;
        CollectInterfaces(type, interfaces);
        for (const Engine::TypeId interfaceType : interfaces) {
            if (!cachedComponents.TryAdd(interfaceType, component)) {
                throw std::logic_error("Element " + GetSceneObject().Name() + " already have an interface of type "
                    + Engine::SimpleTypeName(interfaceType) + " on a ElementComponent");
            }
        }
    }
    return components;
}

Handle<ElementComponent> Element::FindElementComponent(Engine::TypeId type) const
{
    // Knows exact classes and interfaces only; asking for a component class that others merely
    // derive from finds nothing.
    const Handle<ElementComponent>* const found = cachedComponents.Find(type);
    return found ? *found : nullptr;
}

LevelObjectData Element::SerializeToLevelData()
{
    LevelObjectData record;
    record.Id = id;
    record.Position = SerializableVector3(GetTransform().Position());
    record.EulerRotation = SerializableVector3(GetTransform().EulerAngles());
    for (const Handle<ElementComponent>& component : GetSceneObject().FindAllBelow<ElementComponent>())
        component->SerializeToLevelData(record);
    return record;
}

void Element::Describe(TypeDescription<Element>& type)
{
    type.Is<Component, IElement>()
        .Stored<&Element::id>("id")
        .Stored<&Element::usePooling>("usePooling")
        .Stored<&Element::bounds>("bounds")
        .Stored<&Element::xzBoundingCircle>("xzBoundingCircle")
        .Stored<&Element::sizeMagnitude>("sizeMagnitude")
        .Stored<&Element::useCustomBounds>("useCustomBounds")
        .Stored<&Element::useCustomSizePoints>("useCustomSizePoints")
        .Stored<&Element::customSizePoints>("customSizePoints");
}

} // namespace KorvaneModules::Quarlow
