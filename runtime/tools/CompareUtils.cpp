#include "runtime/tools/CompareUtils.h"

#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/text/DateTime.h"
#include "engine/text/Text.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonAttributes.h"

#include <cmath>
#include <set>
#include <stdexcept>
#include <utility>

namespace KorvaneModules::RuntimeTools {

namespace {

using Engine::TypeInfo;
using Engine::ValueKind;
using Engine::ValueType;

/// One comparison, from the top down. It changes nothing; the registry has one set of functions for reading and
/// writing, hence the addresses that aren't const.
class DeepComparison {
public:
    bool Values(const ValueType& type, void* a, void* b)
    {
        switch (type.kind) {
        case ValueKind::Bool:
            return Same<bool>(a, b);
        case ValueKind::Int32:
            return Same<int32_t>(a, b);
        case ValueKind::UInt32:
            return Same<uint32_t>(a, b);
        case ValueKind::Int64:
            return Same<int64_t>(a, b);
        case ValueKind::Float:
            return SameNumber<float>(a, b);
        case ValueKind::Double:
            return SameNumber<double>(a, b);
        case ValueKind::Text:
            return Engine::Text::AreEqualIgnoringCase(*static_cast<std::string*>(a), *static_cast<std::string*>(b));
        case ValueKind::Vector2:
            return Same<Engine::Vector2>(a, b);
        case ValueKind::Vector3:
            return Same<Engine::Vector3>(a, b);
        case ValueKind::Quaternion:
            return Same<Engine::Quaternion>(a, b);
        case ValueKind::Color:
            return Same<Engine::Color>(a, b);
        case ValueKind::Rect:
            return Same<Engine::Rect>(a, b);
        case ValueKind::Curve:
            return Same<Engine::Curve>(a, b);
        case ValueKind::Enumeration:
            return type.number(a) == type.number(b);
        case ValueKind::Optional:
            return type.count(a) > 0 && Elements(type, a, b);
        case ValueKind::List:
        case ValueKind::Dictionary:
            return Elements(type, a, b);
        case ValueKind::Reference:
            return Referred(type.reference(a), type.reference(b));
        case ValueKind::Handle: // What lives in a scene equals only itself.
            return type.handle(a) && type.handle(a) == type.handle(b);
        case ValueKind::Record:
            return Records(type.id, a, b);
        }
        return false;
    }

    bool Records(Engine::TypeId type, void* a, void* b)
    {
        if (type == typeid(Engine::DateTime))
            return Same<Engine::DateTime>(a, b);
        if (type == typeid(JsonTable))
            return Same<JsonTable>(a, b);
        if (type == typeid(JsonValue))
            return Same<JsonValue>(a, b);
        if (type == typeid(RawJsonValue))
            return static_cast<RawJsonValue*>(a)->IncomingValue == static_cast<RawJsonValue*>(b)->IncomingValue;

        const TypeInfo* const info = Engine::Types::Find(type);
        if (!info)
            throw std::invalid_argument("Only registered classes can be compared: " + Engine::TypeName(type));
        const Members first = MembersOf(*info, a);
        const Members second = MembersOf(*info, b);
        for (size_t i = 0; i < first.size(); ++i) {
            if (!Values(*first[i].first, first[i].second, second[i].second))
                return false;
        }
        return true;
    }

private:
    using Members = std::vector<std::pair<const ValueType*, void*>>;

    template <class T> static bool Same(void* a, void* b) { return *static_cast<T*>(a) == *static_cast<T*>(b); }
    template <class T> static bool SameNumber(void* a, void* b)
    {
        return Same<T>(a, b) || (std::isnan(*static_cast<T*>(a)) && std::isnan(*static_cast<T*>(b)));
    }

    static Members MembersOf(const TypeInfo& type, void* object)
    {
        // Some records fill a member only when it is about to be read.
        if (void* const callback = type.Cast(object, typeid(JSON::IJsonSerializationCallback)))
            static_cast<JSON::IJsonSerializationCallback*>(callback)->PreSerialize();
        Members members;
        const auto add = [&members](const TypeInfo::Member& member, void* owner) {
            members.emplace_back(member.type, member.address(owner));
        };
        type.ForEachJson(object, add);
        type.ForEachStored(object, add);
        return members;
    }

    bool Elements(const ValueType& type, void* a, void* b)
    {
        if (type.count(a) != type.count(b))
            return false;
        for (size_t i = 0; i < type.count(a); ++i) {
            const auto keyOf = [&](void* dictionary) { return const_cast<void*>(type.keyAt(dictionary, i)); };
            if (type.key && !Values(type.key(), keyOf(a), keyOf(b)))
                return false;
            if (!Values(type.inner(), type.at(a, i), type.at(b, i)))
                return false;
        }
        return true;
    }

    bool Referred(const Engine::AnyRef& a, const Engine::AnyRef& b)
    {
        if (!a || !b || a.Type() != b.Type())
            return false;
        // A pair that comes up again is in a circle of references, or was found equal before.
        return !visited.emplace(a.Get(), b.Get()).second || Records(a.Type(), a.Get(), b.Get());
    }

    std::set<std::pair<void*, void*>> visited;
};

} // namespace

bool CompareUtils::AreValuesEqual(const ValueType& type, const void* first, const void* second)
{
    return DeepComparison().Values(type, const_cast<void*>(first), const_cast<void*>(second));
}

bool CompareUtils::AreRecordsEqual(Engine::TypeId type, const void* first, const void* second)
{
    return DeepComparison().Records(type, const_cast<void*>(first), const_cast<void*>(second));
}

} // namespace KorvaneModules::RuntimeTools
