#include "runtime/types/Type.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::ReflectionUtilities {

namespace {

template <class View, class Entity> std::vector<View> Views(const std::vector<Entity>& entities)
{
    std::vector<View> views;
    for (const Entity& entity : entities)
        views.push_back(View(entity));
    return views;
}

template <class View, class Entity>
std::optional<View> FindView(const std::vector<Entity>& entities, std::string_view name)
{
    for (const Entity& entity : entities) {
        if (entity.name == name)
            return View(entity);
    }
    return std::nullopt;
}

/// The type itself, then its registered bases.
std::vector<const Engine::TypeInfo*> WithBases(const Engine::TypeInfo& info)
{
    std::vector<const Engine::TypeInfo*> all = {&info};
    for (const Engine::TypeId base : info.AllBases()) {
        if (const Engine::TypeInfo* baseInfo = Engine::Types::Find(base))
            all.push_back(baseInfo);
    }
    return all;
}

} // namespace

Engine::AnyRef Method::Invoke(void* object, const std::vector<Engine::AnyRef>& arguments) const
{
    if (arguments.size() != Parameters().size())
        throw std::invalid_argument("Wrong number of arguments for " + Name());
    if (!object && !IsStatic())
        throw std::invalid_argument(Name() + " needs an object");
    return Info().call(object, arguments);
}

const std::string& Assembly::Name() const
{
    return module->Name();
}

std::vector<Type> Assembly::Types() const
{
    std::vector<Type> types;
    for (const auto& info : module->Classes())
        types.push_back(Type(*info));
    return types;
}

std::optional<Type> Type::Parent() const
{
    for (const Engine::TypeInfo::Base& base : info->bases) {
        const Engine::TypeInfo* const found = Engine::Types::Find(base.type);
        if (found && found->kind == Engine::TypeKind::Class)
            return Type(*found);
    }
    return std::nullopt;
}

std::vector<Type> Type::ImplementedInterfaces() const
{
    std::vector<Type> interfaces;
    for (const Engine::TypeInfo* type : WithBases(*info)) {
        if (type != info && type->kind == Engine::TypeKind::Interface)
            interfaces.push_back(Type(*type));
    }
    return interfaces;
}

std::vector<Method> Type::Methods() const
{
    return Views<Method>(info->functions);
}

std::vector<Property> Type::Properties() const
{
    return Views<Property>(info->json);
}

std::vector<Field> Type::Fields() const
{
    return Views<Field>(info->stored);
}

std::optional<Method> Type::GetMethod(std::string_view name) const
{
    return FindView<Method>(info->functions, name);
}

std::optional<Property> Type::GetProperty(std::string_view name) const
{
    return FindView<Property>(info->json, name);
}

std::optional<Field> Type::GetField(std::string_view name) const
{
    return FindView<Field>(info->stored, name);
}

std::vector<const std::any*> Type::Attributes() const
{
    std::vector<const std::any*> attributes;
    for (const Engine::TypeInfo* type : WithBases(*info)) {
        for (const std::any& attribute : type->attributes)
            attributes.push_back(&attribute);
    }
    return attributes;
}

bool Type::HasAttribute(Engine::TypeId attribute) const
{
    const std::vector<const std::any*> attributes = Attributes();
    return std::any_of(attributes.begin(), attributes.end(),
        [attribute](const std::any* present) { return present->type() == attribute; });
}

} // namespace KorvaneModules::ReflectionUtilities
