/*
 * Converts objects of a registered class to JSON tables and back, guided by their `TypeInfo`. The
 * first use makes a description, which lists the properties with their encoders and is then shared
 * by all threads. `Encode` walks that list in order, while `Apply` finds properties by the keys of
 * the table. `Decode` settles the concrete type first, perhaps passing to the encoder of another
 * type, and then `Make` creates the object and lets `Apply` fill it.
 */
#include "runtime/json/internal/ObjectEncoder.h"

#include "engine/types/Types.h"
#include "runtime/json/JsonAttributes.h"
#include "runtime/json/JsonException.h"

#include <fmt/format.h>

namespace KorvaneModules::JSON {

using Engine::TypeInfo;
using Engine::ValueKind;
using Engine::ValueType;

namespace {

bool OmitsNull(const TypeInfo::Member& member)
{
    // An explicit option decides alone; `DefaultBehavior` counts as none.
    const NullOmissionOption* const option = member.Attribute<NullOmissionOption>();
    if (option && *option != NullOmissionOption::DefaultBehavior)
        return *option == NullOmissionOption::AlwaysOmitNull;
    // Nullable numbers are left out, lists that may be absent are not.
    const ValueType& type = *member.type;
    // Looks through one optional, so an absent list is written as null while an absent number is
    // left out.
    const ValueKind kind = type.kind == ValueKind::Optional ? type.inner().kind : type.kind;
    return kind != ValueKind::List && kind != ValueKind::Dictionary;
}

} // namespace

// Fetches no encoders of members. That waits for `Describe`, so making this encoder doesn't ask
// the repository for others.
ObjectEncoder::ObjectEncoder(const TypeInfo& type, EncoderRepository& repository)
    : type(type)
    , typeId(TypeInfoCache::GetTypeIdFromType(type))
    , hasCallback(type.IsA(typeid(IJsonSerializationCallback)))
    , repository(repository)
{
}

IJsonSerializationCallback* ObjectEncoder::Callback(void* object) const
{
    // The interface may lie at an offset within the object, so `type.Cast` has to adjust the
    // address before the pointer is used as one.
    return hasCallback ? static_cast<IJsonSerializationCallback*>(type.Cast(object, typeid(IJsonSerializationCallback)))
                       : nullptr;
}

const ObjectEncoder::Description& ObjectEncoder::Describe() const
{
    // Pairs with the release below: whoever sees the pointer also sees the finished description,
    // without taking the lock.
    if (const Description* made = description.load(std::memory_order_acquire))
        return *made;
    const Engine::Lock lock(describing);
    // Another thread may have made it while this one waited. If `MakeDescription` throws, this
    // stays empty and the next call tries again.
    if (!ownedDescription) {
        ownedDescription = MakeDescription();
        description.store(ownedDescription.get(), std::memory_order_release);
    }
    return *ownedDescription;
}

std::unique_ptr<ObjectEncoder::Description> ObjectEncoder::MakeDescription() const
{
    auto made = std::make_unique<Description>();
    std::vector<void* (*)(void*)> casts;
    AddProperties(type, casts, *made);
    return made;
}

void ObjectEncoder::AddProperties(const TypeInfo& owner, std::vector<void* (*)(void*)>& casts, Description& to) const
{
    // Bases come first, so their members precede those of the class itself. A base that
    // `Types::Find` doesn't know is skipped with all its members.
    for (const TypeInfo::Base& base : owner.bases) {
        if (const TypeInfo* info = Engine::Types::Find(base.type)) {
            // `casts` is the path from the encoded type to the current base. Each property copies
            // it, and the pop keeps it from leaking into the next base.
            casts.push_back(base.cast);
            AddProperties(*info, casts, to);
            casts.pop_back();
        }
    }
    for (const TypeInfo::Member& member : owner.json) {
        // The index is taken before the push below, so it is that of the new property. A name that
        // a base already uses throws as well.
        if (!to.byName.emplace(member.name, to.properties.size()).second) {
            throw DuplicateSerializableNameException(
                fmt::format("Type: {} contains duplicate keys for: {}", type.fullName, member.name));
        }
        to.properties.push_back({&member, casts, OmitsNull(member), &repository.Get(*member.type)});
    }
}

JsonValue ObjectEncoder::Encode(void* object, const std::string* declaredId) const
{
    // Comes before any member is read, so changes made by the callback get into the table.
    if (IJsonSerializationCallback* callback = Callback(object))
        callback->PreSerialize();

    const Description& description = Describe();
    std::vector<JsonTable::Entry> entries;
    entries.reserve(description.properties.size() + 1);
    // The id is left out when the declared type already implies it. Without a `declaredId` it is
    // written for any type that has one.
    if (typeId && !(declaredId && *declaredId == *typeId)) {
        if (description.byName.contains(PolymorphismTypeKey))
            throw JsonException(fmt::format("A member of {} has the key of its type id", type.fullName));
        entries.push_back({std::string(PolymorphismTypeKey), *typeId});
    }
    for (const PropertyMetadata& property : description.properties) {
        JsonValue value = property.encoder->Encode(property.Address(object));
        // What counts is the encoded value: a member whose encoder returns null is left out too.
        if (!value.IsNull() || !property.omitIfNull)
            entries.push_back({property.member->name, std::move(value)});
    }
    return JsonTable(std::move(entries));
}

Engine::AnyRef ObjectEncoder::Decode(const JsonValue& node) const
{
    if (node.IsNull())
        return {};
    const JsonTable* const table = node.As<JsonTable>();
    if (!table)
        throw DataError("The value is no table");

    // The deprecated key wins when a table has both.
    const JsonValue* id = table->Find(DeprecatedPolymorphismTypeKey);
    if (!id)
        id = table->Find(PolymorphismTypeKey);
    if (id) {
        const std::string* const name = id->As<std::string>();
        const TypeInfo* const wanted = name ? repository.GetTypeInfoCache().GetType(*name, type.id) : nullptr;
        // An id that is no string or finds no type gives an empty reference, not an error.
        if (!wanted)
            return {};
        // Calls `Make` rather than `Decode`, so the id isn't resolved a second time.
        if (wanted != &type)
            return repository.GetObjectEncoder(wanted->id).Make(*table);
    }
    return Make(*table);
}

Engine::AnyRef ObjectEncoder::Make(const JsonTable& table) const
{
    if (type.isAbstract) // The document's fault, not the class's.
        throw DataError("The table doesn't say which kind of " + type.name + " it is");
    if (!type.createShared)
        throw JsonException("Class has no constructor without arguments: " + type.fullName);
    Engine::AnyRef object = type.createShared();
    Apply(table, object.Get());
    return object;
}

void ObjectEncoder::Apply(const JsonTable& table, void* object) const
{
    const Description& description = Describe();
    // With members a, b, c and keys a, c, the first matches at 0, then c differs from b and the
    // lookup sets `next` to 2.
    size_t next = 0; // Most documents have the keys in the order of the members.
    for (const auto& [key, value] : table) {
        if (next >= description.properties.size() || description.properties[next].member->name != key) {
            const auto found = description.byName.find(key);
            // Unknown keys are ignored and leave `next` alone. Members without a key keep what the
            // constructor gave them, and of a repeated key the last value stays.
            if (found == description.byName.end())
                continue;
            next = found->second;
        }
        const PropertyMetadata& property = description.properties[next++];
        try {
            property.encoder->Decode(value, property.Address(object));
        } catch (DataError& error) {
            // Each level adds its key while the same error passes outwards, so the innermost key
            // comes first.
            error.Within(key);
            throw;
        }
    }
    // Reached only when every value was decoded; after an exception the callback doesn't run.
    if (IJsonSerializationCallback* callback = Callback(object))
        callback->PostDeserialize();
}

} // namespace KorvaneModules::JSON
