/*
 * Converts between text and boxed values by switching on the kind of the ValueType. Read returns a
 * null AnyRef when the text doesn't parse, which TextConsole::Prepare turns into an error. Write
 * expects a non-null value of the C++ type that belongs to the kind, since it dereferences what As
 * gives.
 */
#include "runtime/console/internal/ValueText.h"

#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "engine/types/Types.h"

namespace KorvaneModules::RuntimeConsole {

using namespace Engine;

namespace {

// A null AnyRef means that nothing was parsed, so a parsed false or 0 still has to come back as a
// non-null box.
template <class T> AnyRef Boxed(const std::optional<T>& value)
{
    return value ? AnyRef(MakeRef<T>(*value)) : AnyRef();
}

std::optional<bool> ParseBool(std::string_view text)
{
    const bool isTrue = Text::AreEqualIgnoringCase(text, "true");
    // The || binds tighter than the ?:, so "TRUE" gives true, "False" gives false and "yes" gives
    // nullopt.
    return isTrue || Text::AreEqualIgnoringCase(text, "false") ? std::optional(isTrue) : std::nullopt;
}

AnyRef ReadEnumeration(const ValueType& type, std::string_view text)
{
    const TypeInfo* const info = Types::Find(type.id);
    if (!info)
        return nullptr;
    for (const TypeInfo::EnumerationValue& value : info->values) {
        if (Text::AreEqualIgnoringCase(value.name, text)) {
            // The C++ type of the enumeration isn't known here, so the box is made and filled
            // through the functions of its ValueType.
            const std::shared_ptr<void> box = type.create();
            type.setNumber(box.get(), value.number);
            return AnyRef(box, type.id);
        }
    }
    return nullptr;
}

std::string WriteEnumeration(const ValueType& type, int64_t number)
{
    const TypeInfo* const info = Types::Find(type.id);
    // An unregistered enumeration or a number without a name is written as digits, for instance 7
    // as "7". ReadEnumeration compares names only, so it doesn't take the number back.
    const TypeInfo::EnumerationValue* const value = info ? info->FindValue(number) : nullptr;
    return value ? value->name : std::to_string(number);
}

} // namespace

AnyRef ValueText::Read(const ValueType& type, const std::string& text)
{
    switch (type.kind) {
    case ValueKind::Text:
        return MakeRef<std::string>(text);
    case ValueKind::Bool:
        return Boxed(ParseBool(text));
    case ValueKind::Int32:
        return Boxed(NumberText::ParseInt32(text));
    case ValueKind::Int64:
        return Boxed(NumberText::ParseInt64(text));
    case ValueKind::Float:
        return Boxed(NumberText::ParseFloat(text));
    case ValueKind::Double:
        return Boxed(NumberText::ParseDouble(text));
    case ValueKind::Enumeration:
        return ReadEnumeration(type, text);
    default:
        return nullptr;
    }
}

std::string ValueText::Write(const ValueType& type, const AnyRef& value)
{
    switch (type.kind) {
    case ValueKind::Text:
        return *value.As<std::string>();
    case ValueKind::Bool:
        return *value.As<bool>() ? "True" : "False";
    case ValueKind::Int32:
        return std::to_string(*value.As<int32_t>());
    case ValueKind::Int64:
        return std::to_string(*value.As<int64_t>());
    case ValueKind::Float:
        return NumberText::Shortest(*value.As<float>());
    case ValueKind::Double:
        return NumberText::Shortest(*value.As<double>());
    case ValueKind::Enumeration:
        return WriteEnumeration(type, type.number(value.Get()));
    default:
        return TypeName(value.Type());
    }
}

} // namespace KorvaneModules::RuntimeConsole
