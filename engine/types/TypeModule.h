#pragma once

#include "engine/types/TypeDescription.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

/// The types of one package, in the order in which its one function lists them.
class TypeModule {
public:
    explicit TypeModule(std::string name);
    TypeModule(const TypeModule&) = delete;

    const std::string& Name() const { return name; }
    const std::vector<std::unique_ptr<TypeInfo>>& Classes() const { return types; }

    /// Registers types, each by its static `Describe`, or a free one for enumerations and plain records.
    template <class... T> void Add() { (AddOne<T>(), ...); }

private:
    template <class T> void AddOne()
    {
        TypeInfo& info = Begin(typeid(T),
            std::is_enum_v<T>             ? TypeKind::Enumeration
                : Details::IsInterface<T> ? TypeKind::Interface
                                          : TypeKind::Class,
            std::is_abstract_v<T>);
        TypeDescription<T> description(info);
        if constexpr (requires { T::Describe(description); })
            T::Describe(description);
        else
            Describe(description);
        End(info);
    }
    TypeInfo& Begin(TypeId id, TypeKind kind, bool isAbstract);
    void End(const TypeInfo& info);

    std::string name;
    std::vector<std::unique_ptr<TypeInfo>> types;
};

} // namespace Engine
