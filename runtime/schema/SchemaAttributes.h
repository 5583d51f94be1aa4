#pragma once

#include "engine/core/TypeId.h"
#include "runtime/json/JsonValue.h"

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <vector>

/// What configuration classes tell the tool that edits the live configuration. The game reads none of it, and it
/// changes nothing about how JSON is written or read:
///
///     type.Attribute(TitleAttribute{"Streak"}).Json<&Streak::Level>("level", RequiredAttribute());
namespace KorvaneModules::JsonSchemaGeneration {

// On members and on classes.

struct TitleAttribute {
    std::string Title;
};

struct DescriptionAttribute {
    std::string Description;
};

// On classes.

/// Every key has to be there.
struct RequireAllAttribute { };

/// Objects are written with their type ids below this base.
struct PolymorphismEnabledAttribute {
    Engine::TypeId type;
};

// On members.

struct RequiredAttribute { };
struct DateAttribute { };
struct DatetimeAttribute { };
struct GameItemIdAttribute { };
struct GameItemAmountAttribute { };
struct ImageUrlAttribute { };
/// The schema leaves the member out.
struct IgnorePropertyAttribute { };

/// What the editor proposes. It is not what a missing key reads as: the constructor says that.
struct DefaultValueAttribute {
    JsonValue value;
};

/// How a list is laid out.
struct ArrayFormatAttribute {
    enum class ArrayFormat { tabs = 0, table = 1 };

    ArrayFormat format;
};

/// How wide the field is, in a grid of twelve columns.
struct GridColumnsAttribute {
    enum class ElementWidth : int32_t {
        FULL = 12,
        HALF = 6,
        THIRD = 4,
        QUARTER = 3,
        ONE_TWELFTH = 1,
        TWO_TWELFTH = 2,
        THREE_TWELFTH = 3,
        FOUR_TWELFTH = 4,
        FIVE_TWELFTH = 5,
        SIX_TWELFTH = 6,
        SEVEN_TWELFTH = 7,
        EIGHT_TWELFTH = 8,
        NINE_TWELFTH = 9,
        TEN_TWELFTH = 10,
        ELEVEN_TWELFTH = 11,
        TWELVE_TWELFTH = 12,
    };

    ElementWidth value;
};

/// What stands above each entry of a list.
struct HeaderTemplateAttribute {
    std::string Header;
};

/// The values come from a list that the tool knows by name.
struct SchemaEnumAttribute {
    std::string EnumIdentifier;
    bool Autocomplete = false;
};

/// Gives the tool such a list.
class ICustomSchemaEnumValuesProvider {
public:
    virtual ~ICustomSchemaEnumValuesProvider() = default;

    virtual std::vector<std::string> GetValues() const = 0;
    virtual std::string GetEnumIdentifier() const = 0;
};

/// The texts that are allowed.
class StringEnumAttribute {
public:
    explicit StringEnumAttribute(std::initializer_list<const char*> enums);
    explicit StringEnumAttribute(std::vector<std::string> enums);
    /// The texts that a registered static function returns. It is called when they are asked for: while classes
    /// describe themselves there is no content that it could read.
    StringEnumAttribute(Engine::TypeId type, std::string methodName);

    /// Throws when the class has no such function.
    std::vector<std::string> Enums() const;

private:
    std::vector<std::string> enums;
    std::optional<Engine::TypeId> type;
    std::string methodName;
};

/// The texts that are allowed are the constants of a registered class.
struct PartialStructEnumAttribute {
    Engine::TypeId type;

    /// Without the empty ones.
    std::vector<std::string> Values() const;
};

/// The member applies only on these platforms.
struct PlatformAttribute {
    enum class Platform { Default = 0, ios = 1, android = 2, fireos = 3, webgl = 4, windows = 5, osx = 6 };

    /// Throws when there is none.
    explicit PlatformAttribute(std::vector<Platform> platforms);

    std::vector<Platform> Platforms;
};

/// The member applies only in these states.
struct DevelopmentStateAttribute {
    enum class DevelopmentState { Default = 0, dev = 1, prod = 2 };

    /// Throws when there is none.
    explicit DevelopmentStateAttribute(std::vector<DevelopmentState> developmentState);

    std::vector<DevelopmentState> DevelopmentStates;
};

} // namespace KorvaneModules::JsonSchemaGeneration
