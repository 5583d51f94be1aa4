#pragma once

#include "engine/types/AnyRef.h"
#include "engine/types/ValueType.h"
#include "runtime/json/JsonAttributes.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"

#include <string>
#include <string_view>

namespace Engine {
struct Color;
class DateTime;
} // namespace Engine
namespace KorvaneModules::JSON {
class IOverrideMethodsContainer;
}

/// Turns records into JSON text and back. A record names its keys in its `Describe`:
///
///     type.Json<&Purchase::Id>("id").Json<&Purchase::Price>("price").JsonType("purchase");
///
/// Members may be numbers, texts, enumerations, `std::optional` of them, lists, dictionaries by text, other records
/// (as values, or as `Ref` where they may be none or of a derived class), dates, colours and free-form `JsonTable`s.
/// Keys without a member are ignored, members without a key keep what the constructor gave them. Any thread may use it.
class JsonSerializer {
public:
    template <class T> static std::string Encode(const T& object, bool prettyPrint = false, int indent = 0)
    {
        return JsonText::Write(EncodeTop(Whole(object)), prettyPrint, indent);
    }
    template <class T> static std::string Encode(const Engine::Ref<T>& object, bool prettyPrint = false, int indent = 0)
    {
        return object ? Encode(*object, prettyPrint, indent) : "null";
    }
    /// Of an object whose type is only known at run time: a registered class or enumeration, a number, a text, a date,
    /// a colour or a table. For lists and dictionaries there is `JsonField`.
    static std::string Encode(const Engine::AnyRef& object, bool prettyPrint = false, int indent = 0);

    /// None when the text holds null or is broken. Throws `KorvaneModules::JSON::DataError` when it holds a value of
    /// the wrong kind or a malformed number.
    template <class T> static Engine::Ref<T> Decode(std::string_view text)
    {
        return HashtableToObject<T>(JsonText::Read(text));
    }
    /// Of a type that is only known at run time, as `Encode` takes them.
    static Engine::AnyRef Decode(Engine::TypeId type, std::string_view text);

    /// The same without the step through text.
    template <class T> static Engine::Ref<T> HashtableToObject(const JsonValue& node)
    {
        return DecodeNew(Engine::ValueTypeOf<T>(), node).template As<T>();
    }
    static Engine::AnyRef HashtableToObject(Engine::TypeId type, const JsonValue& node);
    /// Sets the members that the table has keys for.
    template <class T> static T& ApplyHashtableToObject(T& object, const JsonTable& table)
    {
        Apply(Whole(object), table);
        return object;
    }
    /// A `JsonTable` for a record, which doesn't say its class; a `JsonValue` for lists and all else.
    template <class T> static auto ObjectToHashtable(const T& object)
    {
        if constexpr (IsRecord<T>)
            return AsTable(EncodePlain(Whole(object)));
        else
            return EncodePlain(Whole(object));
    }
    /// Throws for none.
    template <class T> static auto ObjectToHashtable(const Engine::Ref<T>& object)
    {
        return ObjectToHashtable(*object);
    }
    static JsonTable ObjectToHashtable(const Engine::AnyRef& object);
    template <class T> [[deprecated("Use Encode")]] static auto SerializeProperty(const T& object)
    {
        return ObjectToHashtable(object);
    }
    template <class T> static JsonList GenericListToArrayList(const std::vector<T>& list)
    {
        return AsList(EncodePlain(Whole(list)));
    }
    template <class T> static std::vector<T> ArrayListToGenericList(const JsonValue& list)
    {
        const Engine::Ref<std::vector<T>> made = HashtableToObject<std::vector<T>>(list);
        return made ? std::move(*made) : std::vector<T>();
    }

    /// In place of those registered before; none takes them all away.
    static void RegisterOverrideEncoders(Engine::Ref<const KorvaneModules::JSON::IOverrideMethodsContainer> container);
    static void SetMainThreadId(std::thread::id thread) { JsonText::SetMainThreadId(thread); }

private:
    template <class T, class... Others> static constexpr bool IsOneOf = (std::is_same_v<T, Others> || ...);
    template <class T>
    static constexpr bool IsRecord = std::is_class_v<T> && !requires { typename T::value_type; }
        && !IsOneOf<T, Engine::Color, Engine::DateTime, JsonValue, RawJsonValue>;

    struct Object {
        void* address;
        const Engine::ValueType* type; // as declared; null for a record that came without one
        Engine::TypeId exactType;
    };
    template <class T> static Object Whole(const T& object)
    {
        const Engine::ValueType& type = Engine::ValueTypeOf<T>();
        if constexpr (std::is_polymorphic_v<T>)
            return {const_cast<void*>(dynamic_cast<const void*>(&object)), &type, typeid(object)};
        else
            return {const_cast<T*>(&object), &type, type.id};
    }
    static Object WholeOfAny(const Engine::AnyRef& object);

    static JsonValue EncodeTop(const Object& object);
    static JsonValue EncodePlain(const Object& object);
    static JsonTable AsTable(JsonValue value);
    static JsonList AsList(JsonValue value);
    static void Apply(const Object& object, const JsonTable& table);
    static Engine::AnyRef DecodeNew(const Engine::ValueType& type, const JsonValue& node);
};

/// The value of a `RawJsonValue` as a list: a table counts as a list of one. None when it holds neither.
template <class T> std::optional<std::vector<Engine::Ref<T>>> GetValuesAsIEnumerable(const RawJsonValue& raw)
{
    if (raw.IncomingValue.As<JsonList>())
        return JsonSerializer::ArrayListToGenericList<Engine::Ref<T>>(raw.IncomingValue);
    if (raw.IncomingValue.As<JsonTable>())
        return std::vector{JsonSerializer::HashtableToObject<T>(raw.IncomingValue)};
    return std::nullopt;
}
