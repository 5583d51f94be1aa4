#pragma once

#include "engine/types/TypeInfo.h"
#include "runtime/types/BindingFlags.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Views of what the type registry knows: values that are cheap to copy, and equal when they show the same.

namespace KorvaneModules::ReflectionUtilities {

class Type;

/// What all views can tell of their attributes. A class is matched exactly, never by its base.
template <class Self> class AttributeTarget {
public:
    /// One for each attribute, so a class may come twice.
    std::vector<Engine::TypeId> AttributeTypes() const
    {
        std::vector<Engine::TypeId> types;
        for (const std::any* attribute : Target().Attributes())
            types.emplace_back(attribute->type());
        return types;
    }
    template <class A> std::vector<const A*> GetAttributes() const
    {
        std::vector<const A*> found;
        for (const std::any* attribute : Target().Attributes()) {
            if (const A* one = std::any_cast<A>(attribute))
                found.push_back(one);
        }
        return found;
    }
    /// The first; null when there is none.
    template <class A> const A* GetAttribute() const { return std::any_cast<A>(Target().FindAttribute(typeid(A))); }
    bool HasAttribute(Engine::TypeId wanted) const { return Target().FindAttribute(wanted) != nullptr; }

    bool operator==(const AttributeTarget&) const = default;

private:
    const Self& Target() const { return static_cast<const Self&>(*this); }
};

/// A function, property or field, together with the class that declares it.
template <class Entity> class MemberView : public AttributeTarget<MemberView<Entity>> {
public:
    MemberView(const Engine::TypeInfo& owner, const Entity& entity)
        : owner(&owner)
        , entity(&entity)
    {
    }

    const Entity& Info() const { return *entity; }
    const std::string& Name() const { return entity->name; }
    std::vector<const std::any*> Attributes() const
    {
        std::vector<const std::any*> attributes;
        for (const std::any& attribute : entity->attributes)
            attributes.push_back(&attribute);
        return attributes;
    }
    /// The first of that class, or null.
    const std::any* FindAttribute(Engine::TypeId wanted) const
    {
        for (const std::any& attribute : entity->attributes) {
            if (attribute.type() == wanted)
                return &attribute;
        }
        return nullptr;
    }

    size_t GetHashCode() const { return std::hash<const Entity*>()(entity); }
    bool operator==(const MemberView& other) const { return entity == other.entity; }

protected:
    const Engine::TypeInfo& Owner() const { return *owner; }

private:
    const Engine::TypeInfo* owner;
    const Entity* entity;
};

/// A function that may be called by name.
class Method final : public MemberView<Engine::TypeInfo::Function> {
public:
    using MemberView::MemberView;

    /// The class that declares it.
    Type GetType() const;
    const Engine::TypeInfo::Function& MethodInfo() const { return Info(); }
    bool IsStatic() const { return Info().isStatic; }
    const std::vector<Engine::TypeInfo::Parameter>& Parameters() const { return Info().parameters; }

    /// `obj` is none for a static one. Gives none when it returns nothing. Throws when the object or the arguments
    /// don't fit.
    Engine::AnyRef Invoke(const Engine::AnyRef& obj, const std::vector<Engine::AnyRef>& parameters = {}) const;
    /// "int Add(int, int)"
    std::string ToString() const;
};

/// What properties and fields share. Both operations throw when `obj` is not of the class that has the member.
class DataMember : public MemberView<Engine::TypeInfo::Member> {
public:
    using MemberView::MemberView;

    /// A copy of the value; of a `Ref`, the object that it refers to.
    Engine::AnyRef GetValue(const Engine::AnyRef& obj) const;
    /// None empties the member. Throws, and changes nothing, when the value is of another type.
    void SetValue(const Engine::AnyRef& obj, const Engine::AnyRef& value) const;
    /// "int count"
    std::string ToString() const;
};

/// A member that a record stores as JSON, named by its key.
class Property final : public DataMember {
public:
    using DataMember::DataMember;
    const Engine::TypeInfo::Member& PropertyInfo() const { return Info(); }
};

/// A member that authored content sets.
class Field final : public DataMember {
public:
    using DataMember::DataMember;
    const Engine::TypeInfo::Member& FieldInfo() const { return Info(); }
};

/// The types of one package, or of the game itself.
class Assembly {
public:
    explicit Assembly(const Engine::TypeModule& module)
        : module(&module)
    {
    }

    /// The full one: the module's name, a comma and its version.
    std::string Name() const;
    std::vector<Type> Types() const;
    std::vector<const Engine::TypeInfo*> RealTypes() const;
    const Engine::TypeModule& GetAssembly() const { return *module; }

    bool operator==(const Assembly& other) const = default;

private:
    const Engine::TypeModule* module;
};

/// A registered type and what it is made of.
class Type : public AttributeTarget<Type> {
public:
    static constexpr int32_t BindingFlags = Binding::All;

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
    /// Own ones first, then those of the bases.
    std::vector<const std::any*> Attributes() const;
    /// The first of that class, or null.
    const std::any* FindAttribute(Engine::TypeId wanted) const;

    // Own members; the bases have theirs.
    std::vector<Method> Methods(int32_t bindingFlags = BindingFlags) const;
    std::vector<Property> Properties(int32_t bindingFlags = BindingFlags) const;
    std::vector<Field> Fields(int32_t bindingFlags = BindingFlags) const;
    // None when there is no such member. They throw when there are several.
    std::optional<Method> GetMethod(std::string_view name, int32_t bindingFlags = BindingFlags) const;
    std::optional<Property> GetProperty(std::string_view name, int32_t bindingFlags = BindingFlags) const;
    std::optional<Field> GetField(std::string_view name, int32_t bindingFlags = BindingFlags) const;

    bool IsEqual(const Type& otherType) const { return *this == otherType; }
    size_t GetHashCode() const { return info->id.hash_code(); }
    /// The full name.
    const std::string& ToString() const { return info->fullName; }
    bool operator==(const Type& other) const = default;

private:
    const Engine::TypeInfo* info;
};

// There is one kind of each view, so each is its own interface.
using IType = Type;
using IMethod = Method;
using IProperty = Property;
using IField = Field;
using IAssembly = Assembly;

} // namespace KorvaneModules::ReflectionUtilities
