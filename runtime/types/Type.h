#pragma once

#include "engine/types/TypeInfo.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::ReflectionUtilities {

class Type;

/// A view of one entity of the type registry: cheap to copy, equal when it shows the same.
template <class Entity> class View {
public:
    explicit View(const Entity& entity)
        : entity(&entity)
    {
    }

    const Entity& Info() const { return *entity; }
    const std::string& Name() const { return entity->name; }
    template <class A> const A* GetAttribute() const { return entity->template Attribute<A>(); }
    bool HasAttribute(Engine::TypeId attribute) const
    {
        for (const std::any& own : entity->attributes) {
            if (own.type() == attribute)
                return true;
        }
        return false;
    }
    bool operator==(const View& other) const { return entity == other.entity; }

private:
    const Entity* entity;
};

/// A method that may be called by name.
class Method final : public View<Engine::TypeInfo::Function> {
public:
    using View::View;

    bool IsStatic() const { return Info().isStatic; }
    const std::vector<Engine::TypeInfo::Parameter>& Parameters() const { return Info().parameters; }
    /// `object` is of the class that has the method, null for a static one. None when it returns nothing. Throws
    /// unless there is one argument for each parameter.
    Engine::AnyRef Invoke(void* object, const std::vector<Engine::AnyRef>& arguments = {}) const;
};

/// A field that authored content sets, or a property that a record stores.
class Member final : public View<Engine::TypeInfo::Member> {
public:
    using View::View;

    /// Null when it is of another type. `object` is of the class that has the member.
    template <class T> T* Value(void* object) const
    {
        return Info().type->id == typeid(T) ? static_cast<T*>(Info().address(object)) : nullptr;
    }
};
using Field = Member;
using Property = Member;

/// The types of one package, or of the game itself.
class Assembly {
public:
    explicit Assembly(const Engine::TypeModule& module)
        : module(&module)
    {
    }

    const std::string& Name() const;
    std::vector<Type> Types() const;
    bool operator==(const Assembly& other) const = default;

private:
    const Engine::TypeModule* module;
};

/// A registered type and what it is made of.
class Type {
public:
    explicit Type(const Engine::TypeInfo& info)
        : info(&info)
    {
    }

    const Engine::TypeInfo& Info() const { return *info; }
    const std::string& Name() const { return info->name; }
    /// None when no base is registered.
    std::optional<Type> Parent() const;
    /// Those of the bases too, each once.
    std::vector<Type> ImplementedInterfaces() const;
    ReflectionUtilities::Assembly GetAssembly() const { return ReflectionUtilities::Assembly(*info->module); }

    // Own members; the bases have theirs.
    std::vector<Method> Methods() const;
    std::vector<Property> Properties() const;
    std::vector<Field> Fields() const;
    std::optional<Method> GetMethod(std::string_view name) const;
    std::optional<Property> GetProperty(std::string_view name) const;
    std::optional<Field> GetField(std::string_view name) const;

    /// All attributes of exactly the class `A`, those of the bases included.
    template <class A> std::vector<const A*> GetAttributes() const
    {
        std::vector<const A*> found;
        for (const std::any* attribute : Attributes()) {
            if (const A* a = std::any_cast<A>(attribute))
                found.push_back(a);
        }
        return found;
    }
    /// Own ones first.
    std::vector<const std::any*> Attributes() const;
    bool HasAttribute(Engine::TypeId attribute) const;

    bool operator==(const Type& other) const = default;

private:
    const Engine::TypeInfo* info;
};

} // namespace KorvaneModules::ReflectionUtilities
