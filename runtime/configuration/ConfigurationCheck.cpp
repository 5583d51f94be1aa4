/*
 * Tries out a configuration document and collects what is wrong with it as lines of text.
 * ShapeCheck first compares the document's own keys and values with the described types. The
 * document is then merged over the shipped one and read by the ConfigurationFactory, which adds
 * the modules that can't be read and the slips that were mended. What could be read ends up in a
 * repository of its own, which the caller gets together with the faults.
 */
#include "runtime/configuration/ConfigurationCheck.h"

#include "engine/text/NumberText.h"
#include "engine/types/Types.h"
#include "runtime/configuration/ConfigurationTypesCollector.h"
#include "runtime/configuration/internal/ConfigurationRepository.h"
#include "runtime/configuration/internal/EmbeddedConfiguration.h"
#include "runtime/json/internal/EncoderRepository.h"
#include "runtime/json/internal/ObjectEncoder.h"
#include "runtime/schema/ConfigSchema.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace KorvaneModules::Configuration {

using Engine::TypeInfo;
using Engine::ValueKind;
using Engine::ValueType;

namespace {

/// Finds what the game would read past without a word: a misspelt key counts as an absent one, and a text as 0.
class ShapeCheck {
public:
    // Keeps a reference to the caller's list, which has to outlive the check; faults are added to
    // what is already in it.
    explicit ShapeCheck(std::vector<std::string>& faults)
        : faults(faults)
    {
    }

    void Check(const JsonTable& table, const TypeInfo& declared, const std::string& place)
    {
        // The type that the table names goes before the declared one, as its keys may exist only
        // in the derived class.
        const TypeInfo* const named = NamedType(table, declared.id);
        if (const auto* const kinds = declared.Attribute<ConfigSchema::PolymorphismEnabledAttribute>();
            kinds && !named) {
            // Stops here: without the real type, each key of a derived class would be reported as
            // unknown too.
            faults.push_back(fmt::format("{}: its \"{}\" is none of {}", place,
                JSON::ObjectEncoder::PolymorphismTypeKey, fmt::join(kinds->GetChildTypesAsStrings(), ", ")));
            return;
        }
        const TypeInfo& type = named ? *named : declared;
        for (const auto& [key, value] : table) {
            // The type keys were dealt with by NamedType and are no members, so they would count
            // as unknown keys.
            if (key == JSON::ObjectEncoder::PolymorphismTypeKey
                || key == JSON::ObjectEncoder::DeprecatedPolymorphismTypeKey)
                continue;
            // The place grows with the depth: key "Items" in module "Shop" gives "Shop, Items",
            // its third entry "Shop, Items[2]", and a key "Price" in that "Shop, Items[2], Price".
            if (const TypeInfo::Member* const member = MemberOf(type, key))
                Check(value, *member->type, fmt::format("{}, {}", place, key));
            else
                faults.push_back(fmt::format("{}: unknown key \"{}\"", place, key));
        }
    }

private:
    void Check(const JsonValue& value, const ValueType& type, const std::string& place)
    {
        // An optional is looked through without a change of place. Pairs of value and type that no
        // branch below covers pass without a fault, such as a table where a list is declared.
        if (type.kind == ValueKind::Optional) {
            Check(value, type.inner(), place);
        } else if (const JsonList* const list = value.As<JsonList>(); list && type.kind == ValueKind::List) {
            for (size_t i = 0; i < list->size(); ++i)
                Check((*list)[i], type.inner(), fmt::format("{}[{}]", place, i));
        } else if (const JsonTable* const table = value.As<JsonTable>()) {
            // A target that has no description can't be compared, so its table is passed over.
            const TypeInfo* const record = Engine::Types::Find(type.target);
            if (record && (type.kind == ValueKind::Record || type.kind == ValueKind::Reference))
                Check(*table, *record, place);
        } else if (const std::string* const text = value.As<std::string>(); text && type.kind == ValueKind::Int32) {
            // A text is allowed for an Int32 as long as ParseInt32 can read it.
            if (!Engine::NumberText::ParseInt32(*text))
                faults.push_back(fmt::format("{}: \"{}\" is no number", place, *text));
        }
    }

    static const TypeInfo* NamedType(const JsonTable& table, Engine::TypeId declared)
    {
        // The deprecated key wins when a table has both. If the chosen one holds no text, the
        // result is null, just as for a table that names no type.
        const JsonValue* const older = table.Find(JSON::ObjectEncoder::DeprecatedPolymorphismTypeKey);
        const JsonValue& name = older ? *older : table[JSON::ObjectEncoder::PolymorphismTypeKey];
        const std::string* const text = name.As<std::string>();
        return text ? JSON::EncoderRepository::Shared().GetTypeInfoCache().GetType(*text, declared) : nullptr;
    }
    static const TypeInfo::Member* MemberOf(const TypeInfo& type, std::string_view key)
    {
        // The class's own members come first, then its bases in order, each with its own bases.
        // The first exact match counts, so a member hides one of the same name in a base.
        for (const TypeInfo::Member& member : type.json) {
            if (member.name == key)
                return &member;
        }
        for (const TypeInfo::Base& base : type.bases) {
            const TypeInfo* const info = Engine::Types::Find(base.type);
            if (const TypeInfo::Member* const member = info ? MemberOf(*info, key) : nullptr)
                return member;
        }
        return nullptr;
    }

    std::vector<std::string>& faults;
};

} // namespace

CheckedConfiguration CheckConfiguration(const JsonTable& document)
{
    CheckedConfiguration checked;
    const std::vector<ConfigurationModule> modules = ConfigurationTypesCollector::Collect();
    // Runs over the document before the merge, so that no shape fault can come from a shipped
    // module.
    for (const auto& [name, content] : document) {
        const auto module = std::ranges::find(modules, name, &ConfigurationModule::Name);
        if (module != modules.end()) {
            // A module that is no table has no keys to compare; ConfigurationData::GetJsonObject
            // refuses such a module when it is read.
            if (const JsonTable* const table = content.As<JsonTable>())
                ShapeCheck(checked.Faults).Check(*table, *Engine::Types::Find(module->Type), name);
        } else if (name != "Version") {
            checked.Faults.push_back(fmt::format("the game has no module \"{}\"", name));
        }
    }

    EmbeddedConfigurationRuntimeGetter embedded;
    const ConfigurationData shipped(embedded.Get());
    // Modules that the document leaves out are filled in from the shipped one, so that checks
    // across several modules find them all as a device would.
    const JsonTable merged = ConfigurationData::Merge(document, embedded.Get());
    ConfigurationMapResult result = ConfigurationFactory(modules).GenerateInstances(ConfigurationData(merged), shipped);
    for (const ConfigurationConflict& conflict : result.Conflicts)
        checked.Faults.push_back(
            fmt::format("{}: can't be read: {}", conflict.ConfigurationModule.Name, conflict.Reason()));
    std::ranges::move(result.Slips, std::back_inserter(checked.Faults));

    const auto repository = MakeRef<ConfigurationRepository>();
    // The version is of no account here: callers get only the getter interface, which doesn't
    // offer it.
    repository->Set(0, std::move(result.ConfigurationTypeMap));
    checked.Modules = repository;
    return checked;
}

} // namespace KorvaneModules::Configuration
