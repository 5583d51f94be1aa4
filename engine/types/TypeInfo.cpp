/*
 * Answers questions about one registered type by walking its direct bases and looking each one up
 * by id in the `Types` registry, so a base that is not registered ends its branch of the walk.
 * Where an object goes along, `base.cast` moves its pointer at each step, so that it fits the
 * class whose function is called or whose part is returned. Calls by name, messages and the bare
 * lookup of an operation share one depth-first search.
 */
#include "engine/types/TypeInfo.h"

#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {

namespace {

/// The operation of that name on the class or its bases, with the part of the object that it belongs to.
struct FoundOperation {
    const TypeInfo::Operation* operation = nullptr;
    void* object = nullptr;
};

// `list` selects the operations or the messages. Own entries are searched before the bases, so a
// class hides an entry of the same name in a base, and between two bases the one named first wins.
FoundOperation FindIn(
    std::vector<TypeInfo::Operation> TypeInfo::* list, const TypeInfo& info, std::string_view name, void* object)
{
    for (const TypeInfo::Operation& operation : info.*list) {
        if (operation.name == name)
            return {&operation, object};
    }
    for (const TypeInfo::Base& base : info.bases) {
        if (const TypeInfo* baseInfo = Types::Find(base.type)) {
            // A null object stays null and is never cast, which allows a search for the
            // description alone.
            if (const FoundOperation found = FindIn(list, *baseInfo, name, object ? base.cast(object) : nullptr);
                found.operation)
                return found;
        }
    }
    return {};
}

void AddOnce(std::vector<TypeId>& list, TypeId type)
{
    if (std::find(list.begin(), list.end(), type) == list.end())
        list.push_back(type);
}

} // namespace

AnyRef TypeInfo::Constant::ReadAs(TypeId wanted) const
{
    AnyRef value = read();
    // The template overload dereferences the result without a test of its own and relies on this
    // throw.
    if (!value.As(wanted))
        throw std::invalid_argument("The constant " + name + " is no " + TypeName(wanted));
    return value;
}

const TypeInfo* TypeInfo::Find(TypeId type)
{
    return Types::Find(type);
}

TypeInfo::Parameter& TypeInfo::LastFunctionsParameter(std::string_view parameter)
{
    if (!functions.empty()) {
        for (Parameter& candidate : functions.back().parameters) {
            if (candidate.name == parameter)
                return candidate;
        }
    }
    throw std::invalid_argument("The last function of " + fullName + " has no parameter " + std::string(parameter));
}

bool TypeInfo::IsA(TypeId other) const
{
    return id == other || std::any_of(bases.begin(), bases.end(), [other](const Base& base) {
        const TypeInfo* const info = Find(base.type);
        // The id is compared apart from the lookup, so a direct base counts even when it is not
        // registered itself.
        return base.type == other || (info && info->IsA(other));
    });
}

std::vector<TypeId> TypeInfo::AllBases() const
{
    std::vector<TypeId> all;
    ForEachBase([&all](const Base& base) { AddOnce(all, base.type); });
    return all;
}

std::vector<TypeId> TypeInfo::AllInterfaces() const
{
    std::vector<TypeId> all;
    ForEachBase([&all](const Base& base) {
        if (base.isInterface)
            AddOnce(all, base.type);
    });
    return all;
}

std::vector<TypeInfo::OutputOfObject> TypeInfo::AllOutputs(void* object) const
{
    std::vector<OutputOfObject> all;
    // Two full walks, so a field inherited from a base still comes before an accessor of the class
    // itself.
    AddOutputs(all, object, true);
    AddOutputs(all, object, false);
    return all;
}

void TypeInfo::AddOutputs(std::vector<OutputOfObject>& all, void* object, bool areFields) const
{
    for (const Output& output : outputs) {
        if (output.isField == areFields)
            all.push_back({&output, object});
    }
    for (const Base& base : bases) {
        if (const TypeInfo* const info = Find(base.type))
            info->AddOutputs(all, object ? base.cast(object) : nullptr, areFields);
    }
}

// Null means "not found" here, so `object` must be a real one. The pointer is adjusted once per
// level: from this class to the base, then from that base to its own.
void* TypeInfo::Cast(void* object, TypeId target) const
{
    if (id == target)
        return object;
    for (const Base& base : bases) {
        void* const part = base.cast(object);
        if (base.type == target)
            return part;
        if (const TypeInfo* info = Find(base.type)) {
            if (void* found = info->Cast(part, target))
                return found;
        }
    }
    return nullptr;
}

const TypeInfo::Operation* TypeInfo::FindOperation(std::string_view operation) const
{
    return FindIn(&TypeInfo::operations, *this, operation, nullptr).operation;
}

bool TypeInfo::Call(std::string_view operation, void* object, const void* argument) const
{
    const FoundOperation found = FindIn(&TypeInfo::operations, *this, operation, object);
    if (!found.operation)
        return false;
    // The argument is passed on as it is, so it must point to a value of the type that the
    // operation names.
    found.operation->call(found.object, argument);
    return true;
}

bool TypeInfo::SendMessage(std::string_view message, void* object, const std::string* text) const
{
    const FoundOperation found = FindIn(&TypeInfo::messages, *this, message, object);
    if (!found.operation)
        return false;
    // Stands in for a null text, so that the method gets a string either way. It lives only until
    // this call returns.
    const std::string none;
    found.operation->call(found.object, text ? text : &none);
    return true;
}

const TypeInfo::EnumerationValue* TypeInfo::FindValue(std::string_view valueName) const
{
    const auto found = std::find_if(values.begin(), values.end(), [&](const auto& v) { return v.name == valueName; });
    return found == values.end() ? nullptr : &*found;
}

const TypeInfo::EnumerationValue* TypeInfo::FindValue(int64_t number) const
{
    // The number must match exactly: with values 1 and 2 listed, 3 finds nothing. When two names
    // share a number, the first in the list is returned.
    const auto found = std::find_if(values.begin(), values.end(), [&](const auto& v) { return v.number == number; });
    return found == values.end() ? nullptr : &*found;
}

} // namespace Engine
