#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class JsonValue;

using JsonList = std::vector<JsonValue>;

/// A JSON object: values by key, in the order in which the keys came. A copy is a copy.
class JsonTable {
public:
    struct Entry;

    JsonTable() noexcept;
    JsonTable(std::initializer_list<Entry> entries);
    /// Of a repeated key the last value counts, at the place of the first.
    explicit JsonTable(std::vector<Entry> entries);
    JsonTable(const JsonTable& other);
    JsonTable(JsonTable&& other) noexcept;
    JsonTable& operator=(const JsonTable& other);
    JsonTable& operator=(JsonTable&& other) noexcept;
    ~JsonTable();

    /// The value under `key`, or null. Good until the table changes.
    const JsonValue* Find(std::string_view key) const;
    JsonValue* Find(std::string_view key);
    bool Contains(std::string_view key) const { return Find(key) != nullptr; }
    /// The value under `key`; a JSON null when there is none.
    const JsonValue& operator[](std::string_view key) const;

    /// Adds or replaces; a replaced value keeps its place.
    void Set(std::string_view key, JsonValue value);
    bool Remove(std::string_view key);
    void Clear();

    size_t Count() const;
    bool IsEmpty() const { return Count() == 0; }
    const Entry* begin() const;
    const Entry* end() const;

    /// The same values under the same keys, in any order.
    bool operator==(const JsonTable& other) const;

private:
    using Positions = std::vector<uint32_t>;

    /// The place in `positions` of `key`, or where it belongs.
    Positions::const_iterator Place(std::string_view key) const;
    void SortIfLarge();

    std::vector<Entry> entries;
    /// Positions of the entries in the order of their keys; none while the table is small. Sorted rather than hashed:
    /// no choice of keys by a stranger makes it slow.
    std::unique_ptr<Positions> positions;
};

/// A piece of a JSON document: null, boolean, number, text, list or table.
class JsonValue {
public:
    JsonValue() = default;
    JsonValue(std::nullptr_t) { }
    JsonValue(float number)
        : value(number)
    {
    }
    JsonValue(double number)
        : value(number)
    {
    }
    /// Signed 64-bit numbers keep all their digits, all others become a double.
    template <std::integral T> JsonValue(T number)
    {
        if constexpr (std::same_as<T, bool>)
            value = number;
        else if constexpr (std::signed_integral<T> && sizeof(T) == sizeof(int64_t))
            value = static_cast<int64_t>(number);
        else
            value = static_cast<double>(number);
    }
    JsonValue(char character)
        : value(std::string(1, character))
    {
    }
    JsonValue(std::string text)
        : value(std::move(text))
    {
    }
    JsonValue(std::string_view text)
        : value(std::string(text))
    {
    }
    JsonValue(const char* text)
        : value(std::string(text))
    {
    }
    JsonValue(JsonList list)
        : value(std::move(list))
    {
    }
    JsonValue(JsonTable table)
        : value(std::move(table))
    {
    }

    bool IsNull() const { return value.index() == 0; }
    /// The content, when it is a `T`: bool, float, double, int64_t, std::string, JsonList or JsonTable. Else null.
    template <class T> const T* As() const { return std::get_if<T>(&value); }
    template <class T> T* As() { return std::get_if<T>(&value); }
    /// A number of any kind.
    std::optional<double> Number() const;
    /// The value as plain text: "5", "True"; empty for null. Lists and tables as JSON.
    std::string ToText() const;

    bool operator==(const JsonValue& other) const = default;

private:
    std::variant<std::monostate, bool, double, std::string, JsonTable, JsonList, int64_t, float> value;
};

struct JsonTable::Entry {
    std::string key;
    JsonValue value;
};
