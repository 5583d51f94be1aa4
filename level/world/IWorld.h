#pragma once

#include "foundation/EngineNames.h"
#include "level/records/Coord.h"
#include "level/world/WorldSystem.h"

#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace KorvaneModules::PersistentObjectPooling {
class IPersistentObjectPool;
}

namespace KorvaneModules::Quarlow {

class Element;
class IElements;

/// The world of the level being played: its map, its elements, its systems.
class IWorld {
public:
    virtual ~IWorld() = default;

    virtual Transform& WorldRoot() = 0;
    virtual Transform& ElementsRoot() = 0;
    virtual IElements& Elements() = 0;
    virtual PersistentObjectPooling::IPersistentObjectPool& WorldPool() = 0;
    /// The cells of the playable ground, in the level's order.
    virtual const std::vector<Coord>& WorldCoords() const = 0;
    virtual int Width() const = 0;
    virtual int Height() const = 0;
    /// Whether there is ground of the level under all of a straight way and so much to both sides of it. Where the way
    /// begins isn't looked at.
    virtual bool IsWayOnMap(Vector3 from, Vector3 to, float elbowroom = 0.0f) const = 0;

    /// Raised before the element leaves the registry.
    virtual Event<Element&>& ElementCollected() = 0;
    virtual void CollectElement(Element& element) = 0;
    /// Takes it out of the registry only; whoever removes an element disposes of its object.
    virtual void RemoveElement(Element& element) = 0;
    /// Throws for an id without a template.
    virtual Element& CreateElement(std::string_view id, Vector3 position, Vector3 eulerAngles) = 0;
    /// From a template, without services: callers inject them.
    virtual Element& CreateElement(const Ref<Element>& elementTemplate, Vector3 position, Vector3 eulerAngles) = 0;

    virtual void StartSystems() = 0;
    virtual void StopSystems() = 0;
    virtual void TickSystems() = 0;
    /// One system of each class, whatever it is handed in as: a second one is dropped and the first one answered.
    template <class T> T& AddSystem(std::unique_ptr<T> system)
    {
        return static_cast<T&>(KeepSystem(std::move(system)));
    }
    /// By exact class; null when there is none.
    template <class T> T* GetSystem() const { return static_cast<T*>(FindSystem(typeid(T))); }
    /// Null when the world is not one.
    template <class T> T* GetWorldAs() { return dynamic_cast<T*>(this); }

protected:
    virtual WorldSystem& KeepSystem(std::unique_ptr<WorldSystem> system) = 0;
    virtual WorldSystem* FindSystem(Engine::TypeId type) const = 0;
};

} // namespace KorvaneModules::Quarlow
