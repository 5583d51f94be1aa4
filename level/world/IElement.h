#pragma once

#include "foundation/EngineNames.h"
#include "level/world/ElementComponent.h"

#include <stdexcept>
#include <string>

namespace KorvaneModules::Quarlow {

/// What listeners of collections see of an element.
class IElement {
public:
    virtual ~IElement() = default;

    virtual const std::string& Id() const = 0;
    /// The scene object's name without the marks of templates and copies.
    virtual std::string CleanName() const = 0;
    virtual SceneObject& GetSceneObject() const = 0;
    /// Decides how many points it is worth.
    virtual float SizeMagnitude() const = 0;
    virtual bool UseCustomSizePoints() const = 0;
    virtual int CustomSizePoints() const = 0;

    /// By exact class, or by an interface that a component implements. None when there is none.
    template <class T> Handle<T> TryGetElementComponent() const { return Cast<T>(FindElementComponent(typeid(T))); }
    template <class T> Handle<T> TryGetElementComponentByInterface() const { return TryGetElementComponent<T>(); }
    template <class T> bool HasElementComponent() const { return static_cast<bool>(FindElementComponent(typeid(T))); }
    template <class T> T& GetElementComponent() const
    {
        if (const Handle<T> component = TryGetElementComponent<T>())
            return *component;
        throw std::out_of_range("Element " + Id() + " has no component " + Engine::TypeName(typeid(T)));
    }

protected:
    virtual Handle<::Code::Client::Quarlow::ElementComponent> FindElementComponent(Engine::TypeId type) const = 0;
};

} // namespace KorvaneModules::Quarlow
