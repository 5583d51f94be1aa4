/*
 * Implements the views as lookups in the type registry. A view holds only pointers to registry
 * entries, so those have to outlive it. Calls and access to members first find the part of the
 * object that belongs to the declaring class, then check that the values fit, and work through the
 * functions that the registry keeps for the type.
 */
#include "runtime/types/Type.h"

#include "engine/text/Text.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::ReflectionUtilities {

using Engine::AnyRef;
using Engine::TypeInfo;
using Engine::ValueKind;
using Engine::ValueType;

namespace {

// Data members count as instance ones, so Public and Instance both have to be asked for: 20 (16 +
// 4) lists them all, 24 (16 + 8) none.
template <class View>
std::vector<View> DataViews(const TypeInfo& owner, const std::vector<TypeInfo::Member>& members, int32_t bindingFlags)
{
    std::vector<View> views;
    if (Binding::Lists(bindingFlags, false)) {
        for (const TypeInfo::Member& member : members)
            views.emplace_back(owner, member);
    }
    return views;
}

template <class View> std::optional<View> TheOneCalled(std::string_view name, std::vector<View> views, const Type& type)
{
    std::erase_if(views, [name](const View& view) { return view.Name() != name; });
    if (views.size() > 1)
        throw std::runtime_error(fmt::format("{} has more than one member called {}", type.ToString(), name));
    return views.empty() ? std::nullopt : std::optional(views.front());
}

/// The type itself, then its registered bases.
std::vector<const TypeInfo*> WithBases(const TypeInfo& info)
{
    // The type goes first, which puts its own attributes ahead of inherited ones in Attributes.
    std::vector<const TypeInfo*> all = {&info};
    for (const Engine::TypeId base : info.AllBases()) {
        if (const TypeInfo* baseInfo = Engine::Types::Find(base))
            all.push_back(baseInfo);
    }
    return all;
}

/// The part of the object that has the member.
void* PartWith(const std::string& member, const TypeInfo& owner, const AnyRef& object)
{
    // The pointer goes on without a type to the registry's functions, so it has to be the owner's
    // part and not the start of a derived object, which may lie elsewhere.
    void* const part = object.As(owner.id);
    if (!part)
        throw std::invalid_argument(fmt::format("{} needs an object of {}", member, owner.fullName));
    return part;
}

/// Only a reference may be none.
bool FitsParameter(const AnyRef& argument, const ValueType& type)
{
    // A reference is checked against the class it points to, any other value against the
    // parameter's own type.
    return type.kind == ValueKind::Reference ? !argument || argument.As(type.target) : argument.As(type.id) != nullptr;
}

std::string NameOf(const ValueType& type)
{
    return type.kind == ValueKind::Text ? "string" : Engine::TypeName(type.target);
}

} // namespace

Type Method::GetType() const
{
    return Type(Owner());
}

AnyRef Method::Invoke(const AnyRef& obj, const std::vector<AnyRef>& parameters) const
{
    // Has to come before the loop, which takes a parameter for each argument given.
    if (parameters.size() != Parameters().size())
        throw std::invalid_argument("Wrong number of arguments for " + Name());
    for (size_t i = 0; i < parameters.size(); ++i) {
        const TypeInfo::Parameter& wanted = Parameters()[i];
        if (!FitsParameter(parameters[i], *wanted.type))
            throw std::invalid_argument(fmt::format("{} of {} is no {}", wanted.name, Name(), NameOf(*wanted.type)));
    }
    // All arguments have been checked by now, so the function never starts with a wrong one. For a
    // static function, obj isn't looked at.
    return Info().call(IsStatic() ? nullptr : PartWith(Name(), Owner(), obj), parameters);
}

std::string Method::ToString() const
{
    std::vector<std::string> types;
    for (const TypeInfo::Parameter& parameter : Parameters())
        types.push_back(NameOf(*parameter.type));
    const std::string result = Info().result ? NameOf(*Info().result) : "void";
    return fmt::format("{} {}({})", result, Name(), Engine::Text::Join(types, ", "));
}

AnyRef DataMember::GetValue(const AnyRef& obj) const
{
    const ValueType& type = *Info().type;
    const void* const member = Info().address(PartWith(Name(), Owner(), obj));
    // A reference isn't copied: changes to the object that comes back are seen by its owner too.
    if (type.kind == ValueKind::Reference)
        return type.reference(member);
    if (!type.create || !type.assign)
        throw std::logic_error(ToString() + " can't be copied");
    // create makes a new value and assign fills it, so the result doesn't point into obj and may
    // outlive it.
    const std::shared_ptr<void> copy = type.create();
    type.assign(copy.get(), member);
    return {copy, type.id};
}

void DataMember::SetValue(const AnyRef& obj, const AnyRef& value) const
{
    const ValueType& type = *Info().type;
    void* const member = Info().address(PartWith(Name(), Owner(), obj));
    // The order counts: none empties the member if it can be reset, a value of the very same type
    // is assigned, and the rest is tried as a reference. There setReference itself tells whether
    // the value fits, and its false leads to the exception.
    if (!value && type.reset)
        type.reset(member);
    else if (const void* const same = value.As(type.id); same && type.assign)
        type.assign(member, same);
    else if (!type.setReference || !type.setReference(member, value))
        throw std::invalid_argument(fmt::format("{} can't be set to a {}", ToString(), Engine::TypeName(value.Type())));
}

std::string DataMember::ToString() const
{
    return NameOf(*Info().type) + " " + Name();
}

// The comma matters: AssemblyTypeDeterminer takes what stands before it as the module's name.
// Module "a.b.c" gives "a.b.c, Version=1".
std::string Assembly::Name() const
{
    return module->Name() + ", Version=1"; // All modules are built together, and none has a version of its own.
}

std::vector<Type> Assembly::Types() const
{
    std::vector<Type> types;
    for (const auto& info : module->Classes())
        types.emplace_back(*info);
    return types;
}

std::vector<const TypeInfo*> Assembly::RealTypes() const
{
    std::vector<const TypeInfo*> types;
    for (const auto& info : module->Classes())
        types.push_back(info.get());
    return types;
}

std::optional<Type> Type::Parent() const
{
    // Only direct bases are looked at. Interfaces and unregistered bases are passed over, and of
    // several classes the first counts.
    for (const TypeInfo::Base& base : info->bases) {
        const TypeInfo* const found = Engine::Types::Find(base.type);
        if (found && found->kind == Engine::TypeKind::Class)
            return Type(*found);
    }
    return std::nullopt;
}

std::vector<Type> Type::ImplementedInterfaces() const
{
    std::vector<Type> interfaces;
    for (const TypeInfo* type : WithBases(*info)) {
        // The list from WithBases has the type itself in it, which must not count when it is an
        // interface.
        if (type != info && type->kind == Engine::TypeKind::Interface)
            interfaces.emplace_back(*type);
    }
    return interfaces;
}

std::vector<const std::any*> Type::Attributes() const
{
    std::vector<const std::any*> attributes;
    for (const TypeInfo* type : WithBases(*info)) {
        for (const std::any& attribute : type->attributes)
            attributes.push_back(&attribute);
    }
    return attributes;
}

const std::any* Type::FindAttribute(Engine::TypeId wanted) const
{
    for (const std::any& attribute : info->attributes) {
        if (attribute.type() == wanted)
            return &attribute;
    }
    // Goes depth first: the first base and all above it are searched before the second. An
    // unregistered base ends its branch, but not the search.
    for (const TypeInfo::Base& base : info->bases) {
        const TypeInfo* const baseInfo = Engine::Types::Find(base.type);
        if (const std::any* const found = baseInfo ? Type(*baseInfo).FindAttribute(wanted) : nullptr)
            return found;
    }
    return nullptr;
}

std::vector<Method> Type::Methods(int32_t bindingFlags) const
{
    std::vector<Method> methods;
    for (const TypeInfo::Function& function : info->functions) {
        // Each function is judged by its own kind: 20 (Public and Instance) leaves static ones
        // out, and without Public nothing is listed.
        if (Binding::Lists(bindingFlags, function.isStatic))
            methods.emplace_back(*info, function);
    }
    return methods;
}

std::vector<Property> Type::Properties(int32_t bindingFlags) const
{
    return DataViews<Property>(*info, info->json, bindingFlags);
}

std::vector<Field> Type::Fields(int32_t bindingFlags) const
{
    return DataViews<Field>(*info, info->stored, bindingFlags);
}

std::optional<Method> Type::GetMethod(std::string_view name, int32_t bindingFlags) const
{
    // The flags narrow the list before names are counted. Of a static and an instance function
    // called alike, 24 (Public and Static) picks the static one, while the default flags make it
    // throw.
    return TheOneCalled(name, Methods(bindingFlags), *this);
}

std::optional<Property> Type::GetProperty(std::string_view name, int32_t bindingFlags) const
{
    return TheOneCalled(name, Properties(bindingFlags), *this);
}

std::optional<Field> Type::GetField(std::string_view name, int32_t bindingFlags) const
{
    return TheOneCalled(name, Fields(bindingFlags), *this);
}

} // namespace KorvaneModules::ReflectionUtilities
