#pragma once

#include "engine/types/TypeInfo.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class TypeModule;

/// The one registry of the types that are known by name. Complete before the first scene, then only read, from any
/// thread.
class Types {
public:
    /// Names of packages begin with this.
    static constexpr std::string_view PackagePrefix = "com.vudaradidave.";
    /// The game's own module, and that of the tools which edit the game.
    static constexpr std::string_view GameModule = "Game";
    static constexpr std::string_view GameEditorModule = "Game-Editor";

    /// "Engine" for the engine layer, one of the game's two, else a package. Any other name, and a second module of
    /// the same name, is refused with an error that names it.
    static TypeModule& AddModule(std::string name);
    static const std::vector<std::unique_ptr<TypeModule>>& Modules();

    /// Null when nobody registered it; never an error by itself.
    static const TypeInfo* Find(TypeId type);
    static const TypeInfo* Find(std::string_view fullName);
    /// By full name or, when only one class has it, by simple name: what content files may write.
    static const TypeInfo* FindForContent(std::string_view name);

    /// How to make and fill a list of the type; null when nothing that is registered takes one.
    static const ValueType* FindList(TypeId type);

    /// The part of an object of exactly the class `from` that is a `to`; null when it is not one.
    static void* Cast(void* object, TypeId from, TypeId to);

private:
    friend class TypeModule;
    static void Add(const TypeInfo& info);
    static void AddLists(const std::vector<TypeInfo::Parameter>& parameters);
};

} // namespace Engine
