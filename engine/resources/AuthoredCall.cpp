/*
 * Binds an operation of a component, named in content, to one constant read from text. The
 * constructor looks the operation up in the component's type information and turns the text into a
 * value of the type that the operation takes, so wrong names and texts fail there and not at the
 * call. The call operator then hands the stored constant to the operation, as often as it is
 * invoked.
 */
#include "engine/resources/AuthoredCall.h"

#include "engine/resources/Resources.h"
#include "engine/types/Types.h"

#include <charconv>
#include <fmt/format.h>
#include <stdexcept>

namespace Engine {

namespace {

template <class T> bool ReadNumber(const std::string& text, void* value)
{
    // The whole text has to be the number: "12" passes, while "12px" leaves a rest, "" holds no
    // number and "5000000000" is out of range for int32_t. On failure the value stays untouched.
    const char* const end = text.data() + text.size();
    T number = {};
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || rest != end)
        return false;
    *static_cast<T*>(value) = number;
    return true;
}

/// A constant as what its operation takes. False when the text doesn't fit.
bool ReadConstant(const ValueType& type, const std::string& text, void* value)
{
    switch (type.kind) {
    case ValueKind::Text:
        *static_cast<std::string*>(value) = text;
        return true;
    case ValueKind::Bool:
        *static_cast<bool*>(value) = text == "true";
        return text == "true" || text == "false";
    case ValueKind::Int32:
        return ReadNumber<int32_t>(text, value);
    case ValueKind::UInt32:
        return ReadNumber<uint32_t>(text, value);
    case ValueKind::Int64:
        return ReadNumber<int64_t>(text, value);
    case ValueKind::Float:
        return ReadNumber<float>(text, value);
    case ValueKind::Double:
        return ReadNumber<double>(text, value);
    case ValueKind::Enumeration: {
        const TypeInfo* const info = Types::Find(type.id);
        const TypeInfo::EnumerationValue* const named = info ? info->FindValue(text) : nullptr;
        if (named)
            type.setNumber(value, named->number);
        return named;
    }
    case ValueKind::Reference: {
        const AnyRef asset = text.starts_with('@') ? Resources::LoadAny(text.substr(1)) : nullptr;
        return asset && type.setReference(value, asset);
    }
    default:
        return false;
    }
}

} // namespace

AuthoredCall::AuthoredCall(Component& target, std::string operation, const std::string& argument)
    : target(target)
    , operation(std::move(operation))
{
    const TypeInfo& info = target.Class();
    // The parameter of the same name has been moved from, hence `this->operation` here and in the
    // messages.
    const TypeInfo::Operation* const found = info.FindOperation(this->operation);
    if (!found)
        throw std::invalid_argument(fmt::format("{} has no operation \"{}\"", info.fullName, this->operation));
    // Without an argument the constant stays null, and the text isn't looked at.
    if (!found->argument)
        return;
    constant = found->argument->create();
    if (!ReadConstant(*found->argument, argument, constant.get())) {
        throw std::invalid_argument(
            fmt::format("\"{}\" is nothing that {}.{} takes", argument, info.fullName, this->operation));
    }
}

void AuthoredCall::operator()() const
{
    // The cast gives the address of the whole object, which can differ from that of its
    // `Component` part under multiple inheritance.
    if (target)
        target->Class().Call(operation, dynamic_cast<void*>(target.Get()), constant.get());
}

} // namespace Engine
