#pragma once

#include "runtime/schema/SchemaAttributes.h"

#include <string>
#include <utility>
#include <vector>

/// The older names of the schema attributes, which some classes still carry. New classes take those of
/// `KorvaneModules::JsonSchemaGeneration`. An attribute is found by its exact class, so a tool asks for both.
namespace ConfigSchema {

namespace Newer = KorvaneModules::JsonSchemaGeneration;

struct DateAttribute : Newer::DateAttribute { };
struct IgnorePropertyAttribute : Newer::IgnorePropertyAttribute { };
struct RequireAllAttribute : Newer::RequireAllAttribute { };
struct RequiredAttribute : Newer::RequiredAttribute { };

struct ArrayFormatAttribute : Newer::ArrayFormatAttribute {
    explicit ArrayFormatAttribute(ArrayFormat arrayFormat)
        : Newer::ArrayFormatAttribute{arrayFormat}
    {
    }
};

struct DefaultValueAttribute : Newer::DefaultValueAttribute {
    explicit DefaultValueAttribute(JsonValue value)
        : Newer::DefaultValueAttribute{std::move(value)}
    {
    }
};

struct DescriptionAttribute : Newer::DescriptionAttribute {
    explicit DescriptionAttribute(std::string description)
        : Newer::DescriptionAttribute{std::move(description)}
    {
    }
};

struct DevelopmentStateAttribute : Newer::DevelopmentStateAttribute {
    using Newer::DevelopmentStateAttribute::DevelopmentStateAttribute;
};

struct GridColumnsAttribute : Newer::GridColumnsAttribute {
    explicit GridColumnsAttribute(ElementWidth value)
        : Newer::GridColumnsAttribute{value}
    {
    }
};

struct HeaderTemplateAttribute : Newer::HeaderTemplateAttribute {
    explicit HeaderTemplateAttribute(std::string header)
        : Newer::HeaderTemplateAttribute{std::move(header)}
    {
    }
};

struct PartialStructEnumAttribute : Newer::PartialStructEnumAttribute {
    explicit PartialStructEnumAttribute(Engine::TypeId type)
        : Newer::PartialStructEnumAttribute{type}
    {
    }
};

struct PlatformAttribute : Newer::PlatformAttribute {
    using Newer::PlatformAttribute::PlatformAttribute;
};

struct PolymorphismEnabledAttribute : Newer::PolymorphismEnabledAttribute {
    explicit PolymorphismEnabledAttribute(Engine::TypeId type)
        : Newer::PolymorphismEnabledAttribute{type}
    {
    }

    /// The classes below `type` that have a JSON type id, in the order of registration.
    std::vector<Engine::TypeId> GetChildTypes() const;
    /// Their simple names.
    std::vector<std::string> GetChildTypesAsStrings() const;
};

/// Without autocompletion.
struct SchemaEnumAttribute : Newer::SchemaEnumAttribute {
    explicit SchemaEnumAttribute(std::string enumIdentifier)
        : Newer::SchemaEnumAttribute{std::move(enumIdentifier), false}
    {
    }
};

struct StringEnumAttribute : Newer::StringEnumAttribute {
    using Newer::StringEnumAttribute::StringEnumAttribute;
};

struct TitleAttribute : Newer::TitleAttribute {
    explicit TitleAttribute(std::string title)
        : Newer::TitleAttribute{std::move(title)}
    {
    }
};

/// Marks a class that knows inventory items.
struct InventoryItemProviderAttribute { };

/// Marks a class that knows the values of a named list.
class ICustomSchemaEnumValuesProvider {
public:
    virtual ~ICustomSchemaEnumValuesProvider() = default;
};

} // namespace ConfigSchema
