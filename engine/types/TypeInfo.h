#pragma once

#include "engine/core/TypeId.h"
#include "engine/types/AnyRef.h"
#include "engine/types/ValueType.h"

#include <any>
#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class TypeModule;
template <class T> class TypeDescription;

enum class TypeKind { Class, Interface, Enumeration };

/// What `JsonType` leaves among the attributes of a class, so that it can be searched for like any other.
struct JsonTypeAttribute {
    std::string Id;
};

/// Everything the game can ask about one of its types at run time. Filled by `TypeDescription` before the first
/// scene, only read afterwards, from any thread. `object` in the functions is always of exactly this class.
class TypeInfo {
public:
    struct Base {
        TypeId type;
        void* (*cast)(void* object);
        bool isInterface;
    };
    /// A field or record member that is reached by name.
    struct Member {
        std::string name;
        const ValueType* type;
        void* (*address)(void* object);
        bool optional = false;
        std::vector<std::any> attributes;

        template <class A> const A* Attribute() const { return FindAttribute<A>(attributes); }
    };
    struct Parameter {
        std::string name;
        const ValueType* type; // Ref<T> for a service: `target` is then what is asked for.
        std::vector<std::any> attributes = {};

        template <class A> const A* Attribute() const { return FindAttribute<A>(attributes); }
    };
    struct Constructor {
        std::vector<Parameter> parameters;
        /// One argument per parameter, none where there is none. A constructor that needs one throws.
        AnyRef (*make)(std::span<const AnyRef> arguments);
    };
    /// What a system hands to others.
    struct Output {
        std::string name;
        TypeId type;
        AnyRef (*read)(void* object);
        bool isField; // else an accessor
    };
    /// An output together with the part of an object that has it.
    struct OutputOfObject {
        const Output* output;
        void* object;
    };
    /// A function of the class that is called by name, static or not.
    struct Function {
        std::string name;
        std::vector<Parameter> parameters;
        /// Null when it returns nothing.
        const ValueType* result;
        bool isStatic;
        /// `object` is null for a static one. One argument per parameter, none where there is none.
        AnyRef (*call)(void* object, std::span<const AnyRef> arguments);
        std::vector<std::any> attributes = {};

        template <class A> const A* Attribute() const { return FindAttribute<A>(attributes); }
    };
    /// A method that content or native messages may call, with at most one argument.
    struct Operation {
        std::string name;
        const ValueType* argument; // null: takes none
        void (*call)(void* object, const void* argument);
    };
    /// A value of the class that never changes while the game runs. Some are secret: never listed or logged.
    struct Constant {
        std::string name;
        /// Whatever reads as a text comes as a `std::string`.
        std::function<AnyRef()> read;
        /// An object that is made when the program runs, and not a literal.
        bool isReadOnlyField = false;

        /// Throws when it is no `wanted`.
        AnyRef ReadAs(TypeId wanted) const;
        template <class T> T ReadAs() const { return *ReadAs(typeid(T)).template As<T>(); }
    };
    /// The method that gets services each time a view is shown.
    struct Injection {
        std::vector<TypeId> parameters;
        /// One argument per parameter, each of its type.
        void (*call)(void* object, std::span<const AnyRef> arguments);
    };
    struct EnumerationValue {
        std::string name;
        int64_t number;
    };

    TypeId id = typeid(void);
    std::string name;
    std::string nameSpace;
    std::string fullName;
    TypeKind kind = TypeKind::Class;
    bool isAbstract = false;
    bool isStatic = false; // holds constants and functions, there are no objects
    const TypeModule* module = nullptr;
    /// Of a class made from a template: the template's full name, and what it was made with.
    std::string genericName;
    std::vector<TypeId> genericArguments;

    std::vector<Base> bases; // direct ones, in the order named
    /// A new object as if by `new`, null when there is no constructor without arguments. Whoever asks for it casts
    /// to a base with a virtual destructor and owns it.
    void* (*create)() = nullptr;
    AnyRef (*createShared)() = nullptr;

    std::vector<Member> stored; // own ones; bases have theirs
    std::vector<Member> json;
    std::optional<std::string> jsonTypeId;
    std::optional<Constructor> constructor;
    std::vector<Output> outputs; // own ones; see `AllOutputs`
    std::vector<Function> functions;
    std::vector<Operation> operations;
    std::vector<Operation> messages;
    std::optional<Injection> injection; // own one only, bases are not asked
    std::vector<Constant> constants;
    std::vector<EnumerationValue> values;
    bool isFlags = false;
    const ValueType* valueType = nullptr; // of an enumeration only
    std::vector<std::any> attributes;

    // Components.
    std::vector<TypeId> companions;
    int32_t executionOrder = 0;
    uint32_t callbacks = 0; // see `Component`

    template <class A> const A* Attribute() const { return FindAttribute<A>(attributes); }
    /// All of that record type, in the order of registration.
    template <class A> std::vector<const A*> Attributes() const
    {
        std::vector<const A*> found;
        for (const std::any& attribute : attributes) {
            if (const A* one = std::any_cast<A>(&attribute))
                found.push_back(one);
        }
        return found;
    }

    /// The parameter of that name of the function that was registered last. Throws when it has none.
    Parameter& LastFunctionsParameter(std::string_view parameter);

    bool IsA(TypeId other) const;
    /// Every base and interface, inherited ones too, each once: a base before what it inherits.
    std::vector<TypeId> AllBases() const;
    /// The interfaces among them.
    std::vector<TypeId> AllInterfaces() const;
    /// Fields before accessors, own ones before those of the bases.
    std::vector<OutputOfObject> AllOutputs(void* object = nullptr) const;
    /// The part of `object` that is a `target`; null when it is not one.
    void* Cast(void* object, TypeId target) const;

    /// Visits the members of the bases first: `visit(member, object as the class that has it)`.
    template <class Visit> void ForEachStored(void* object, const Visit& visit) const
    {
        ForEachMember(&TypeInfo::stored, object, visit);
    }
    template <class Visit> void ForEachJson(void* object, const Visit& visit) const
    {
        ForEachMember(&TypeInfo::json, object, visit);
    }
    /// Own operations and those of the bases; calls it with the right part of `object`. False when there is none.
    bool Call(std::string_view operation, void* object, const void* argument) const;
    const Operation* FindOperation(std::string_view operation) const;
    /// Calls a method that is registered for messages. False when there is none.
    bool SendMessage(std::string_view message, void* object, const std::string* text) const;

    const EnumerationValue* FindValue(std::string_view valueName) const;
    const EnumerationValue* FindValue(int64_t number) const;

private:
    template <class A> static const A* FindAttribute(const std::vector<std::any>& attributes)
    {
        for (const std::any& attribute : attributes) {
            if (const A* found = std::any_cast<A>(&attribute))
                return found;
        }
        return nullptr;
    }
    static const TypeInfo* Find(TypeId type);
    /// Calls `visit(base)` for every base, inherited ones too, a base before what it inherits.
    template <class Visit> void ForEachBase(const Visit& visit) const
    {
        for (const Base& base : bases) {
            visit(base);
            if (const TypeInfo* info = Find(base.type))
                info->ForEachBase(visit);
        }
    }
    void AddOutputs(std::vector<OutputOfObject>& all, void* object, bool areFields) const;

    template <class Visit>
    void ForEachMember(std::vector<Member> TypeInfo::* members, void* object, const Visit& visit) const
    {
        for (const Base& base : bases) {
            if (const TypeInfo* info = Find(base.type))
                info->ForEachMember(members, object ? base.cast(object) : nullptr, visit);
        }
        for (const Member& member : this->*members)
            visit(member, object);
    }
};

} // namespace Engine
