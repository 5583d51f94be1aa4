/*
 * Keeps what a level consists of while it is played: its cells, its elements and the systems that
 * run on them. Inject has to come first, because templates, the pool and the theme factory are
 * reached through what it stores. Derived classes can then set the size and add cells; BuildWorld
 * as it stands here only raises the event for listeners. Elements enter through CreateElement, as
 * copies or from the pool, and leave the list through RemoveElement. Systems are kept one per
 * class and are started and stopped together.
 */
#include "level/world/BaseWorld.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "assets/objects/PersistentPooledObject.h"
#include "content/ground/IVisualLevelThemeFactory.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/databases/QuarlowLevel.h"
#include "level/world/Element.h"
#include "level/world/IElementsDatabase.h"

#include <limits>
#include <stdexcept>

namespace KorvaneModules::Quarlow {

using PersistentObjectPooling::PersistentPooledObjectFactory;

Ref<PersistentObjectPooling::IPersistentObjectPool> BaseWorld::GetOrCreateWorldPool(
    PersistentObjectPooling::IPersistentObjectPoolsCache& poolsCache)
{
    return poolsCache.GetOrCreate(
        WORLD_POOL_ID, MakeRef<PersistentPooledObjectFactory>(std::numeric_limits<int>::max()));
}

void BaseWorld::Inject(Ref<IElementsDatabase> database,
    const Ref<PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache,
    Ref<::Client::Quarlow::IVisualLevelThemeFactory> themeFactory)
{
    elementsDatabase = std::move(database);
    visualLevelThemeFactory = std::move(themeFactory);
    worldPool = GetOrCreateWorldPool(*poolsCache);
}

void BaseWorld::BuildWorld(const Ref<QuarlowLevel>&, const Ref<ILevelPlayServices>&)
{
    worldBuilt.Raise();
}

void BaseWorld::SetSize(int newWidth, int newHeight)
{
    width = newWidth;
    height = newHeight;
}

void BaseWorld::AddCell(Coord cell)
{
    // The vector keeps the order of adding, the set answers quickly whether a cell is there. A
    // cell added twice stands twice in the vector.
    worldCoords.push_back(cell);
    cells.Add(cell);
}

bool BaseWorld::IsOnMap(Vector3 point) const
{
    // Rounds down rather than towards zero: x = -0.3 belongs to cell -1, not to cell 0.
    return IsCoordinateInWorld({Engine::FloorToInt(point.x), Engine::FloorToInt(point.z)});
}

bool BaseWorld::IsWayOnMap(Vector3 from, Vector3 to, float elbowroom) const
{
    constexpr float looksPerCell = 4.0f;
    const Vector3 way = {to.x - from.x, 0.0f, to.z - from.z};
    const Vector3 aside = Vector3{way.z, 0.0f, -way.x}.Normalized() * elbowroom;
    // A way of 2.1 gives 8.4, so 9 looks. At least one is taken, which also keeps the division
    // below from dividing by zero. The start itself is not looked at, the end is.
    const int looks = std::max(1, Engine::CeilToInt(way.Length() * looksPerCell));
    for (int look = 1; look <= looks; ++look) {
        const Vector3 place = from + way * (static_cast<float>(look) / static_cast<float>(looks));
        // Both edges of the strip are tested, not its middle. Without elbowroom they coincide, so
        // the second test is left out.
        if (!IsOnMap(place + aside) || (elbowroom > 0.0f && !IsOnMap(place - aside)))
            return false;
    }
    return true;
}

bool BaseWorld::HasTemplate(std::string_view id) const
{
    return static_cast<bool>(elementsDatabase->GetPrefab(id));
}

void BaseWorld::CollectElement(Element& element)
{
    // Listeners hear of it while it is still in the list; the removal comes after them.
    elementCollected.Raise(element);
    RemoveElement(element);
}

void BaseWorld::RemoveElement(Element& element)
{
    elements.Remove(element);
}

Element& BaseWorld::CreateElement(std::string_view id, Vector3 position, Vector3 eulerAngles)
{
    const Ref<Element> elementTemplate = elementsDatabase->GetPrefab(id);
    if (!elementTemplate)
        throw std::invalid_argument("No element template has the id: " + std::string(id));
    return CreateElement(elementTemplate, position, eulerAngles);
}

Element& BaseWorld::CreateElement(const Ref<Element>& elementTemplate, Vector3 position, Vector3 eulerAngles)
{
    SceneObject& parent = elementsRoot->GetSceneObject();
    Element* element = nullptr;
    if (elementTemplate->UsePooling()) {
        const Ref<SceneObject> objectTemplate = PartOf(elementTemplate, elementTemplate->GetSceneObject());
        element = &*worldPool->GetInstance(objectTemplate, -1, &parent.GetTransform())->Find<Element>();
    } else {
        element = &Engine::Scene::Copy(elementTemplate, &parent);
    }
    // The index must be filled and the element placed before it is added to the list, because
    // adding raises ElementAdded at once and listeners may ask for its components or position.
    element->EnsureComponentsAreCached();
    element->GetTransform().SetPosition(position);
    element->GetTransform().SetLocalEulerAngles(eulerAngles);
    elements.Add(*element);
    return *element;
}

WorldSystem& BaseWorld::KeepSystem(std::unique_ptr<WorldSystem> system)
{
    if (!system)
        Engine::ThrowNone<WorldSystem>();
    const WorldSystem& added = *system;
    // Through the reference, typeid gives the class of the object itself, not WorldSystem. A
    // second system of the same class is dropped and the one already kept is returned.
    const Engine::TypeId type = typeid(added);
    if (const std::unique_ptr<WorldSystem>* const present = systems.Find(type))
        return **present;
    // The plain pointer stays good after the move below, since only the ownership changes hands.
    if (auto* const tickable = dynamic_cast<TickableWorldSystem*>(system.get()))
        tickableSystems.push_back(tickable);
    return *systems.Set(type, std::move(system));
}

WorldSystem* BaseWorld::FindSystem(Engine::TypeId type) const
{
    const std::unique_ptr<WorldSystem>* const found = systems.Find(type);
    return found ? found->get() : nullptr;
}

void BaseWorld::StartSystems()
{
    for (const auto& [type, system] : systems)
        system->Start();
}

void BaseWorld::StopSystems()
{
    for (const auto& [type, system] : systems)
        system->Stop();
}

void BaseWorld::TickSystems()
{
    for (TickableWorldSystem* system : tickableSystems)
        system->Tick();
}

void BaseWorld::Describe(TypeDescription<BaseWorld>& type)
{
    type.Is<Component, IWorld>().Stored<&BaseWorld::elementsRoot>("elementsRoot");
}

} // namespace KorvaneModules::Quarlow
