#pragma once

#include "engine/core/Handle.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"
#include "engine/types/AnyRef.h"

#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

namespace Engine {

struct Vector2;
struct Vector3;
struct Quaternion;
struct Color;
struct Rect;
class Curve;

enum class ValueKind {
    Bool,
    Int32,
    UInt32,
    Int64,
    Float,
    Double,
    Text,
    Vector2,
    Vector3,
    Quaternion,
    Color,
    Rect,
    Curve,
    Enumeration,
    Optional,
    List,
    Dictionary,
    Reference, // Ref<T>: an asset, a service or an owned record
    Handle, // Handle<T>: a scene object, a component
    Record, // any other class, held by value; the type registry may know its fields
};

/// What is known at run time of the type of a field: how to read, write and take apart the value at an address.
/// One constant per type, made by `ValueTypeOf<T>()`; operations that a kind doesn't have are null.
struct ValueType {
    TypeId id;
    ValueKind kind;
    /// Of a reference or handle: the class that it points to. Else the type itself.
    TypeId target;

    void (*assign)(void* to, const void* from) = nullptr;
    /// A new value with its default, owned by what is returned.
    std::shared_ptr<void> (*create)() = nullptr;
    /// Gives the value at an address its default again.
    void (*reset)(void* value) = nullptr;

    /// Optional, list, dictionary: the type inside. An optional behaves as a list of none or one.
    const ValueType& (*inner)() = nullptr;
    size_t (*count)(const void* container) = nullptr;
    void* (*at)(void* container, size_t position) = nullptr;
    void (*clear)(void* container) = nullptr;
    /// Adds an element with its default and gives its address. Not for dictionaries.
    void* (*append)(void* container) = nullptr;

    /// Dictionary: keys are of this type.
    const ValueType& (*key)() = nullptr;
    const void* (*keyAt)(const void* dictionary, size_t position) = nullptr;
    /// The value under the key, added with its default when absent.
    void* (*insert)(void* dictionary, const void* key) = nullptr;

    int64_t (*number)(const void* enumeration) = nullptr;
    void (*setNumber)(void* enumeration, int64_t number) = nullptr;

    AnyRef (*reference)(const void* value) = nullptr;
    /// False, and nothing changed, when the object is not of the class. None is always taken.
    bool (*setReference)(void* value, const AnyRef& object) = nullptr;

    HandleTarget* (*handle)(const void* value) = nullptr;
    /// False, and nothing changed, when the target is not of the class. Null is always taken.
    bool (*setHandle)(void* value, HandleTarget* target) = nullptr;
};

template <class T> const ValueType& ValueTypeOf();

namespace Details {

template <class T> struct ValueTraits {
    static constexpr ValueKind Kind = std::is_enum_v<T> ? ValueKind::Enumeration
        : std::is_same_v<T, bool>                       ? ValueKind::Bool
        : std::is_same_v<T, int32_t>                    ? ValueKind::Int32
        : std::is_same_v<T, uint32_t>                   ? ValueKind::UInt32
        : std::is_same_v<T, int64_t>                    ? ValueKind::Int64
        : std::is_same_v<T, float>                      ? ValueKind::Float
        : std::is_same_v<T, double>                     ? ValueKind::Double
        : std::is_same_v<T, std::string>                ? ValueKind::Text
        : std::is_same_v<T, Vector2>                    ? ValueKind::Vector2
        : std::is_same_v<T, Vector3>                    ? ValueKind::Vector3
        : std::is_same_v<T, Quaternion>                 ? ValueKind::Quaternion
        : std::is_same_v<T, Color>                      ? ValueKind::Color
        : std::is_same_v<T, Rect>                       ? ValueKind::Rect
        : std::is_same_v<T, Curve>                      ? ValueKind::Curve
                                                        : ValueKind::Record;
    static_assert(std::is_class_v<T> || Kind != ValueKind::Record, "No field may have this type");

    static void Fill(ValueType& type)
    {
        if constexpr (std::is_enum_v<T>) {
            type.number = [](const void* value) { return static_cast<int64_t>(*static_cast<const T*>(value)); };
            type.setNumber = [](void* value, int64_t number) { *static_cast<T*>(value) = static_cast<T>(number); };
        }
    }
};

template <class Element> struct ValueTraits<std::vector<Element>> {
    static_assert(!std::is_same_v<Element, bool>, "The elements of a list need addresses");
    using List = std::vector<Element>;
    static constexpr ValueKind Kind = ValueKind::List;
    static void Fill(ValueType& type)
    {
        type.inner = &ValueTypeOf<Element>;
        type.count = [](const void* list) { return static_cast<const List*>(list)->size(); };
        type.at = [](void* list, size_t position) -> void* { return &(*static_cast<List*>(list))[position]; };
        type.clear = [](void* list) { static_cast<List*>(list)->clear(); };
        type.append = [](void* list) -> void* { return &static_cast<List*>(list)->emplace_back(); };
    }
};

template <class Element> struct ValueTraits<std::optional<Element>> {
    using Optional = std::optional<Element>;
    static constexpr ValueKind Kind = ValueKind::Optional;
    static void Fill(ValueType& type)
    {
        type.inner = &ValueTypeOf<Element>;
        type.count = [](const void* value) -> size_t { return static_cast<const Optional*>(value)->has_value(); };
        type.at = [](void* value, size_t) -> void* { return &**static_cast<Optional*>(value); };
        type.clear = [](void* value) { static_cast<Optional*>(value)->reset(); };
        type.append = [](void* value) -> void* { return &static_cast<Optional*>(value)->emplace(); };
    }
};

template <class Key, class Value> struct ValueTraits<OrderedMap<Key, Value>> {
    using Map = OrderedMap<Key, Value>;
    static constexpr ValueKind Kind = ValueKind::Dictionary;
    static void Fill(ValueType& type)
    {
        type.inner = &ValueTypeOf<Value>;
        type.key = &ValueTypeOf<Key>;
        type.count = [](const void* map) { return static_cast<const Map*>(map)->Count(); };
        type.at = [](void* map, size_t position) -> void* {
            return &(static_cast<Map*>(map)->begin() + static_cast<std::ptrdiff_t>(position))->second;
        };
        type.keyAt = [](const void* map, size_t position) -> const void* {
            return &(static_cast<const Map*>(map)->begin() + static_cast<std::ptrdiff_t>(position))->first;
        };
        type.clear = [](void* map) { static_cast<Map*>(map)->Clear(); };
        type.insert = [](void* map, const void* key) -> void* {
            return &(*static_cast<Map*>(map))[*static_cast<const Key*>(key)];
        };
    }
};

template <class T> struct ValueTraits<Ref<T>> {
    static constexpr ValueKind Kind = ValueKind::Reference;
    static void Fill(ValueType& type)
    {
        type.target = typeid(T);
        type.reference = [](const void* value) { return AnyRef(*static_cast<const Ref<T>*>(value)); };
        type.setReference = [](void* value, const AnyRef& object) {
            Ref<T> ref = object.As<T>();
            if (object && !ref)
                return false;
            *static_cast<Ref<T>*>(value) = std::move(ref);
            return true;
        };
    }
};

template <class T> struct ValueTraits<Handle<T>> {
    static constexpr ValueKind Kind = ValueKind::Handle;
    static void Fill(ValueType& type)
    {
        type.target = typeid(T);
        type.handle = [](const void* value) {
            return dynamic_cast<HandleTarget*>(static_cast<const Handle<T>*>(value)->Get());
        };
        type.setHandle = [](void* value, HandleTarget* target) {
            T* const object = dynamic_cast<T*>(target);
            if (target && !object)
                return false;
            *static_cast<Handle<T>*>(value) = object ? Handle<T>(*object) : Handle<T>();
            return true;
        };
    }
};

} // namespace Details

template <class T> const ValueType& ValueTypeOf()
{
    static const ValueType type = [] {
        ValueType result{typeid(T), Details::ValueTraits<T>::Kind, typeid(T)};
        if constexpr (std::is_copy_assignable_v<T>)
            result.assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
        if constexpr (std::is_default_constructible_v<T>)
            result.create = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
        if constexpr (std::is_default_constructible_v<T> && std::is_move_assignable_v<T>)
            result.reset = [](void* value) { *static_cast<T*>(value) = T(); };
        Details::ValueTraits<T>::Fill(result);
        return result;
    }();
    return type;
}

} // namespace Engine
