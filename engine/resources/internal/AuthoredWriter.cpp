/*
 * Writes a registered record as JSON text, leaving out fields that equal those of a newly created
 * object. WriteAuthored starts with the kind and type, AddFields adds what differs, and Layout
 * breaks the result into lines. Value converts by kind and calls itself for lists, dictionaries
 * and optionals, while Reference and Record go back to AddFields for nested objects. Whatever
 * can't be expressed, such as a scene handle or an unregistered record, throws, so the caller gets
 * no partial text.
 */
#include "engine/resources/internal/AuthoredWriter.h"

#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Gradient.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/math/Vector4.h"
#include "engine/types/Types.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

constexpr std::string_view Indent = "    ";

/// 0.1 stays 0.1 and reads back as the same float.
Json Number(float value)
{
    // Going through the shortest decimal text avoids the widening to double, which would give
    // 0.10000000149011612. NaN and infinity have no JSON form, so parse throws for them.
    return Json::parse(fmt::format("{}", value));
}

template <class... Parts> Json Numbers(Parts... parts)
{
    return Json::array({Number(parts)...});
}

Json ColorText(Color color)
{
    const std::string hex = color.ToHex();
    // Hex is used only if it reads back as exactly this colour; otherwise four numbers keep the
    // precision. With full alpha the first six digits are enough.
    if (Color::FromHex(hex) == color)
        return color.a == 1.0f ? hex.substr(0, 6) : hex;
    return Numbers(color.r, color.g, color.b, color.a);
}

class Writer {
public:
    explicit Writer(const std::function<std::string(const AnyRef&)>& pathOf)
        : pathOf(pathOf)
    {
    }

    static std::string NameOf(const TypeInfo& info)
    {
        // The short name is used only if looking it up leads back to this very type; otherwise the
        // full name tells it apart.
        return Types::FindForContent(info.name) == &info ? info.name : info.fullName;
    }

    /// Adds the fields that a new object has otherwise.
    void AddFields(const TypeInfo& info, void* record, Json& text) const
    {
        // Types that can't be created this way have nothing to compare with, so all their stored
        // fields are written.
        const AnyRef plain = info.createShared ? info.createShared() : nullptr;
        Json usual = Json::object();
        if (plain) {
            info.ForEachStored(plain.Get(), [&](const TypeInfo::Member& member, void* owner) {
                usual[member.name] = Value(*member.type, member.address(owner));
            });
        }
        info.ForEachStored(record, [&](const TypeInfo::Member& member, void* owner) {
            Json value = Value(*member.type, member.address(owner));
            // With a default of 5, a stored 5 is skipped and a 7 is written. The contains check
            // must come first: operator[] would insert a null for a missing name, and a null value
            // would then look like the default and be dropped.
            if (!usual.contains(member.name) || usual[member.name] != value)
                text[member.name] = std::move(value);
        });
    }

private:
    Json Value(const ValueType& type, void* value) const
    {
        switch (type.kind) {
        case ValueKind::Bool:
            return *static_cast<bool*>(value);
        case ValueKind::Int32:
            return *static_cast<int32_t*>(value);
        case ValueKind::UInt32:
            return *static_cast<uint32_t*>(value);
        case ValueKind::Int64:
            return *static_cast<int64_t*>(value);
        case ValueKind::Float:
            return Number(*static_cast<float*>(value));
        case ValueKind::Double:
            return *static_cast<double*>(value);
        case ValueKind::Text:
            return *static_cast<std::string*>(value);
        case ValueKind::Vector2: {
            const auto& vector = *static_cast<Vector2*>(value);
            return Numbers(vector.x, vector.y);
        }
        case ValueKind::Vector3: {
            const auto& vector = *static_cast<Vector3*>(value);
            return Numbers(vector.x, vector.y, vector.z);
        }
        case ValueKind::Quaternion: {
            const Vector3 degrees = static_cast<Quaternion*>(value)->EulerAngles();
            return Numbers(degrees.x, degrees.y, degrees.z);
        }
        case ValueKind::Color:
            return ColorText(*static_cast<Color*>(value));
        case ValueKind::Rect: {
            const auto& rect = *static_cast<Rect*>(value);
            return Numbers(rect.x, rect.y, rect.width, rect.height);
        }
        case ValueKind::Curve: {
            Json keys = Json::array();
            for (const Curve::Key& key : static_cast<Curve*>(value)->Keys())
                keys.push_back(Numbers(key.time, key.value, key.inSlope, key.outSlope));
            return {{"keys", std::move(keys)}};
        }
        case ValueKind::Enumeration:
            return Enumeration(type, value);
        case ValueKind::Optional:
            // An empty optional becomes an explicit null, which AddFields still writes when a new
            // object has a value there.
            return type.count(value) == 0 ? Json() : Value(type.inner(), type.at(value, 0));
        case ValueKind::List: {
            Json list = Json::array();
            for (size_t i = 0; i < type.count(value); ++i)
                list.push_back(Value(type.inner(), type.at(value, i)));
            return list;
        }
        case ValueKind::Dictionary: {
            Json dictionary = Json::object();
            for (size_t i = 0; i < type.count(value); ++i) {
                // JSON keys are strings, so a key that isn't one is dumped as text: the number 7
                // becomes "7". The cast only fits the pointer to Value's parameter.
                const Json key = Value(type.key(), const_cast<void*>(type.keyAt(value, i)));
                dictionary[key.is_string() ? key.get<std::string>() : key.dump()] =
                    Value(type.inner(), type.at(value, i));
            }
            return dictionary;
        }
        case ValueKind::Reference:
            return Reference(type.reference(value));
        case ValueKind::Handle:
            throw std::invalid_argument("Data can't refer to objects of the scene");
        case ValueKind::Record:
            return Record(type, value);
        }
        return nullptr;
    }

    static Json Enumeration(const ValueType& type, void* value)
    {
        const int64_t number = type.number(value);
        const TypeInfo* const info = Types::Find(type.id);
        if (!info)
            return number;
        // An exact match comes before any splitting, so a named zero or a named combination is
        // written as a single name.
        if (const TypeInfo::EnumerationValue* const named = info->FindValue(number))
            return named->name;
        Json names = Json::array();
        int64_t rest = number;
        for (const TypeInfo::EnumerationValue& flag : info->values) {
            // With flags A = 1, B = 2 and C = 4, the number 5 takes A, leaving 4, skips B and
            // takes C, which gives ["A","C"]. Bits already taken are gone from the rest, so a
            // later flag that needs them isn't listed. Zero is passed over because its test would
            // hold for every number.
            if (info->isFlags && flag.number != 0 && (rest & flag.number) == flag.number) {
                names.push_back(flag.name);
                rest &= ~flag.number;
            }
        }
        // Bits without a name would be lost in a list, so 9 with the flags above stays the number
        // 9.
        return rest == 0 && info->isFlags ? names : Json(number);
    }

    Json Reference(const AnyRef& asset) const
    {
        if (!asset)
            return nullptr;
        // An empty path means the asset has no file to point to, so its fields are written in
        // place below.
        if (const std::string path = pathOf(asset); !path.empty())
            return "@" + path;
        const TypeInfo* const info = Types::Find(asset.Type());
        if (!info || !info->createShared)
            throw std::invalid_argument("Neither a content file nor a registered record: " + TypeName(asset.Type()));
        // The type comes from the object itself and is written along with the fields, unlike in
        // Record, where the field's declared type settles it.
        Json text = {{"type", NameOf(*info)}};
        AddFields(*info, asset.Get(), text);
        return text;
    }

    Json Record(const ValueType& type, void* value) const
    {
        // These two have compact array forms and are handled before the lookup, so they need no
        // registration here.
        if (type.id == typeid(Vector4)) {
            const auto& vector = *static_cast<Vector4*>(value);
            return Numbers(vector.x, vector.y, vector.z, vector.w);
        }
        if (type.id == typeid(Gradient)) {
            Json keys = Json::array();
            for (const Gradient::Key& key : static_cast<Gradient*>(value)->keys)
                keys.push_back(Json::array({Number(key.time), ColorText(key.color)}));
            return keys;
        }
        const TypeInfo* const info = Types::Find(type.id);
        if (!info)
            throw std::invalid_argument("Not a registered record: " + TypeName(type.id));
        Json text = Json::object();
        AddFields(*info, value, text);
        return text;
    }

    // Only a reference is kept, so the function must outlive the writer.
    const std::function<std::string(const AnyRef&)>& pathOf;
};

/// A field a line, and an element a line in lists of records, so that changes are easy to see.
std::string Layout(const Json& content)
{
    std::string text = "{";
    const char* separator = "\n";
    for (const auto& [key, value] : content.items()) {
        text += fmt::format("{}{}{}: ", std::exchange(separator, ",\n"), Indent, Json(key).dump());
        // The first element decides for the whole list: [1,2] stays on one line, while a list of
        // objects or arrays is split. The test for empty must precede front(), which is undefined
        // on an empty array.
        if (!value.is_array() || value.empty() || !value.front().is_structured()) {
            text += value.dump();
            continue;
        }
        const char* elementSeparator = "[\n";
        for (const Json& element : value) {
            text += fmt::format("{}{}{}{}", std::exchange(elementSeparator, ",\n"), Indent, Indent, element.dump());
        }
        text += fmt::format("\n{}]", Indent);
    }
    return text + "\n}\n";
}

} // namespace

std::string WriteAuthored(
    const TypeInfo& info, void* record, const std::function<std::string(const AnyRef& asset)>& pathOf)
{
    // Both entries go in before the fields because the ordered JSON type keeps insertion order,
    // which puts them at the top of the file.
    Json content = {{"kind", "data"}, {"type", Writer::NameOf(info)}};
    Writer(pathOf).AddFields(info, record, content);
    return Layout(content);
}

} // namespace Engine
